/*
 * Makes up people whose names, phone numbers and cities fit their country. The caller hands in a
 * set of names in use; newPerson adds to it, so one set has to serve a whole population for names
 * to stay unique in it. The country is settled first, because the name, the dialling code and the
 * city all follow from it. Women and men are told apart by the first name alone, through its place
 * in the lists.
 */
import type { Chance } from './chance.ts';
import { countries } from './places.ts';

export interface Person {
  name: string;
  email: string;
  mobile: string;
  city: string;
  country: string;
}

/**
 * Lists are split at commas, so a space after a comma would end up in the name. Eight first and
 * eight last names give 64 full names for a country.
 */
const namesIn = [
  {
    country: 'India',
    first: 'Ananya,Rohan,Meera,Vikram,Kavya,Arjun,Nisha,Dev',
    last: 'Iyer,Kulkarni,Menon,Bhatt,Rao,Chauhan,Sethi,Das',
  },
  {
    country: 'South Africa',
    first: 'Thandi,Sipho,Lerato,Pieter,Naledi,Themba,Zanele,Johan',
    last: 'Mokoena,Dlamini,van Wyk,Nkosi,Botha,Khumalo,Naidoo,Sithole',
  },
  {
    country: 'Nigeria',
    first: 'Chioma,Emeka,Bisi,Tunde,Ngozi,Kelechi,Yetunde,Ibrahim',
    last: 'Okafor,Adeyemi,Balogun,Eze,Bello,Nwosu,Ogunleye,Danjuma',
  },
  {
    country: 'Kenya',
    first: 'Wanjiru,Otieno,Akinyi,Kamau,Chebet,Mwangi,Njeri,Kiprop',
    last: 'Kariuki,Odhiambo,Cheruiyot,Mutua,Wekesa,Ndungu,Achieng,Rotich',
  },
  {
    country: 'France',
    first: 'Camille,Julien,Éloïse,Hugo,Manon,Baptiste,Inès,Théo',
    last: 'Laurent,Moreau,Lefèvre,Girard,Roussel,Perrin,Chevalier,Dumont',
  },
  {
    country: 'Brazil',
    first: 'Larissa,Thiago,Beatriz,Rafael,Juliana,Caio,Fernanda,Diego',
    last: 'Cardoso,Almeida,Teixeira,Barros,Nogueira,Pinto,Azevedo,Farias',
  },
  {
    country: 'Philippines',
    first: 'Maricel,Jomar,Divina,Rodel,Liza,Arnel,Cristina,Nilo',
    last: 'Santos,Villanueva,Bautista,Aquino,Mercado,Salazar,Ocampo,Dizon',
  },
  {
    country: 'Poland',
    first: 'Zofia,Marek,Agnieszka,Piotr,Kinga,Tomasz,Hanna,Jakub',
    last: 'Wójcik,Zieliński,Mazur,Krawczyk,Pawlak,Sikora,Baran,Duda',
  },
  {
    country: 'Vietnam',
    first: 'Linh,Minh,Thảo,Quân,Hương,Tuấn,Mai,Phúc',
    last: 'Nguyễn,Trần,Phạm,Đặng,Bùi,Võ,Hoàng,Ngô',
  },
  {
    country: 'Canada',
    first: 'Claire,Owen,Maya,Lucas,Ruth,Simon,Elise,Noah',
    last: 'Fraser,Bouchard,Sinclair,Pelletier,MacLeod,Wong,Tremblay,Hughes',
  },
];

/** In every country the first names take turns. */
const men = new Set([...namesIn.flatMap(({ first }) => first.split(',').filter((_, at) => at % 2)), 'Kabir']);

/**
 * Positions count from 0 and the odd ones are men's: Rohan at 1 gives false, Ananya at 0 gives
 * true. A first name found in no list counts as a woman's.
 */
export const isWoman = (name: string): boolean => !men.has(name.split(' ')[0]);

/** A name as it stands in an address that every form accepts: letters and full stops. */
const plain = (name: string) => name.normalize('NFD').replace(/[^a-z ]/gi, '').toLowerCase().replaceAll(' ', '.');

/** Somebody whose name nobody else has yet. What is known of the person stays so. */
export function newPerson(chance: Chance, taken: Set<string>, known: Partial<Person>): Person {
  // A country without a list of names, such as Nepal, is treated like an unknown one: a list is
  // drawn, and its country is used.
  const { country, first, last } = namesIn.find((names) => names.country === known.country) ?? chance.one(namesIn);
  const name = known.name ?? `${chance.one(first.split(','))} ${chance.one(last.split(','))}`;
  // The retry draws afresh only what is not known, so a known name must not be in the set yet, or
  // the same name would come back without end.
  if (taken.has(name)) return newPerson(chance, taken, known);
  taken.add(name);
  // The spelling has to match the one in places.ts. Inside the callback, name is the country's,
  // not the person's.
  const home = countries.find(({ name }) => name === country) ?? countries[0];
  const mobile = `${home.dial} ${chance.whole(700_000_000, 799_999_999)}`;
  const city = chance.one(home.states.flatMap(({ cities }) => cities)).name;
  // Accents fall away in the address, so Zieliński becomes zielinski, while Đ has no plain letter
  // to split into and is dropped: Linh Đặng gives linh.ang.
  return { name, email: `${plain(name)}@mail.test`, mobile, city, country };
}
