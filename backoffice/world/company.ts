export interface Currency {
  id: number;
  name: string;
  symbol: string;
  /** What one unit costs in the base currency. */
  rate: number;
}

export interface Language {
  id: number;
  code: 'en' | 'fr';
  name: string;
  flag: string;
}

export const company = {
  name: 'Velmora',
  address: '7 Marigold Lane, Pune 411001, India',
  phone: '+91 20 5550 0142',
  contact: 'Member care',
  email: 'care@velmora.test',
};

/** The base currency comes first: all sums of the world are in its hundredths. */
export const currencies: [Currency, ...Currency[]] = [
  { id: 1, name: 'Indian rupee', symbol: '₹', rate: 1 },
  { id: 2, name: 'US dollar', symbol: '$', rate: 83.2 },
];

export const languages: [Language, ...Language[]] = [
  { id: 1, code: 'en', name: 'English', flag: 'gb.svg' },
  { id: 2, code: 'fr', name: 'Français', flag: 'fr.svg' },
];

const hundredths = new Intl.NumberFormat('en', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** A sum of the base currency in the hundredths of another. */
export const converted = (sum: number, { rate }: Currency): number => Math.round(sum / rate);

/** Hundredths of a currency as its people read them. */
export const written = (sum: number, { symbol }: Currency): string => (sum < 0 ? '-' : '') + symbol + hundredths.format(Math.abs(sum) / 100);

/** A sum of the base currency as members read it in theirs. */
export const money = (sum: number, currency: Currency): string => written(converted(sum, currency), currency);
