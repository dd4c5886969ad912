/*
 * Holds the catalogue as hand-written data: categories, sellers, attributes with their choices,
 * and shelves of product rows, with names in English and French. Small builder functions keep the
 * entries short, and constants are declared before the shelves that refer to them. Products.ts
 * flattens the shelves into products, gives them ids by position and copies the shared attributes,
 * so nothing here carries a product id. Amounts are in hundredths of the base currency.
 */
import type { Drawing } from '../product-pictures.ts';
import type { Language } from './company.ts';

/**
 * One text for each language code. The function say in products.ts picks the reader's by that
 * code, so a gap would show up as a missing text.
 */
export type Words = Record<Language['code'], string>;

/**
 * Categories form a tree through parent, which is absent at the top. The function isWithin climbs
 * these links: for Protein it compares 111, then 11, then 1, so a search in Health and care finds
 * it too. The digits of the ids mirror the tree, but no code here derives one from the other.
 */
export interface Category {
  id: number;
  name: Words;
  parent?: Category;
}

/** A vendor or a manufacturer. */
export interface Seller {
  /**
   * Vendors are numbered from 61 and manufacturers from 71, so the two groups share no id.
   */
  id: number;
  name: string;
  about?: Words;
}

export interface Attribute {
  /**
   * A text attribute has no values to pick from; the other kinds list theirs.
   */
  kind: 'list' | 'radio' | 'boxes' | 'text' | 'colours' | 'pictures';
  name: Words;
  required: boolean;
  /**
   * Values have no id here. Products.ts computes it as product id * 100 + attribute position * 10
   * + value position, so Cocoa, second value of the first attribute of product 301, becomes 30101.
   * More than ten values in an attribute would run into the ids of the next one.
   */
  values: {
    name: Words;
    /** What it adds to the price, or takes off. */
    surcharge: number;
    /**
     * Set for the choices of the colours and pictures kinds, and left undefined for the others.
     */
    colour?: string;
    /**
     * Whether the value is selected beforehand. More than one may be, as with the extras, which
     * are boxes.
     */
    chosen: boolean;
  }[];
}

const words = (en: string, fr: string): Words => ({ en, fr });

/**
 * Leaving out the parent makes a top category.
 */
const category = (id: number, en: string, fr: string, parent?: Category): Category => ({ id, name: words(en, fr), parent });

/**
 * A parent has to be declared above its children, because these constants are read while the
 * module loads; using one earlier would throw.
 */
const health = category(1, 'Health and care', 'Santé et soins');
const food = category(2, 'Food and drink', 'Aliments et boissons');
const home = category(3, 'Home', 'Maison');
const active = category(4, 'Active life', 'Vie active');
const nutrition = category(11, 'Nutrition', 'Nutrition', health);
const protein = category(111, 'Protein', 'Protéines', nutrition);
const vitamins = category(112, 'Vitamins and minerals', 'Vitamines et minéraux', nutrition);
const skin = category(12, 'Skin care', 'Soins du visage', health);
const body = category(13, 'Body care', 'Soins du corps', health);
const hair = category(14, 'Hair care', 'Soins des cheveux', health);
const tea = category(21, 'Tea and coffee', 'Thé et café', food);
const pantry = category(22, 'Pantry', 'Épicerie', food);
const cleaning = category(31, 'Cleaning', 'Entretien', home);
const laundry = category(32, 'Laundry', 'Linge', home);
const bottles = category(41, 'Bottles and flasks', 'Gourdes et bouteilles', active);
const clothing = category(42, 'Clothing', 'Vêtements', active);

/**
 * Kept by hand: a new category has to be added here as well as declared above. Parents stand
 * before their children.
 */
export const categories = [
  ...[health, food, home, active, nutrition, protein, vitamins, skin, body, hair],
  ...[tea, pantry, cleaning, laundry, bottles, clothing],
];

const greenValley: Seller = { id: 61, name: 'Green Valley Foods', about: words('Sends within two days', 'Expédie sous deux jours') };
const coastline: Seller = { id: 62, name: 'Coastline Naturals' };
const sunhill: Seller = { id: 63, name: 'Sunhill Home', about: words('Refills for everything', 'Des recharges pour tout') };
/**
 * Also kept by hand, like the manufacturers below; a seller used on a shelf but left out here
 * would be missing from the list.
 */
export const vendors = [greenValley, coastline, sunhill];

const naturals: Seller = { id: 71, name: 'VALLEY NATURALS' };
const botanics: Seller = { id: 72, name: 'Harbour Botanics' };
const mills: Seller = { id: 73, name: 'Marigold Mills' };
const works: Seller = { id: 74, name: 'Clearwater Works' };
const openair: Seller = { id: 75, name: 'Openair' };
export const manufacturers = [naturals, botanics, mills, works, openair];

/** A way to choose among [English, French, what it adds to the price, colour]. */
type Choices = [en: string, fr: string, surcharge?: number, colour?: string][];

/**
 * The numbers in chosen are positions in choices, counted from 0, so [1] for the sizes preselects
 * M. Without them nothing is preselected, and the attribute is required unless the last argument
 * says otherwise. A missing surcharge becomes 0, but since choices are tuples, it must be written
 * out when a colour follows. Inside the callback, en and fr are the choice's texts and hide those
 * of the attribute.
 */
const attribute = (kind: Attribute['kind'], en: string, fr: string, choices: Choices, chosen: number[] = [], required = true): Attribute => ({
  kind,
  name: words(en, fr),
  required,
  values: choices.map(([en, fr, surcharge = 0, colour], at) => ({ name: words(en, fr), surcharge, colour, chosen: chosen.includes(at) })),
});

const flavours = attribute('radio', 'Flavour', 'Parfum', [['Vanilla', 'Vanille'], ['Cocoa', 'Cacao', 5_000], ['Mango', 'Mangue']], [0]);
/**
 * Required, yet without a preselected value, so there is no default lid; the same goes for cloth
 * and designs.
 */
const lids = attribute('colours', 'Lid colour', 'Couleur du couvercle', [
  ['Navy', 'Marine', 0, '#16384c'],
  ['Green', 'Vert', 0, '#3f8f6b'],
  ['Copper', 'Cuivre', 2_550, '#c9642e'],
]);
/**
 * A negative surcharge lowers the price: the aloe body lotion at 41_000 comes to 34_950 in the
 * refill pouch. Several rows share this object, which works because products.ts copies it for each
 * product before adding ids.
 */
const refill = attribute('list', 'Pack', 'Conditionnement', [['Bottle', 'Flacon'], ['Refill pouch', 'Recharge', -6_050]], [0]);
/**
 * Both boxes are ticked beforehand although neither is required, so they add 4_000 + 2_550 = 6_550
 * to the 149_900 of the protein blend unless they are unticked.
 */
const extras = attribute(
  'boxes',
  'Extras',
  'Options',
  [['Gift wrap', 'Papier cadeau', 4_000], ['Greeting card', 'Carte de vœux', 2_550]],
  [0, 1],
  false,
);
const sizes = attribute('list', 'Size', 'Taille', [['S', 'S'], ['M', 'M'], ['L', 'L'], ['XL', 'XL', 5_000]], [1]);
const cloth = attribute('colours', 'Colour', 'Couleur', [['White', 'Blanc', 0, '#f4f1ea'], ['Sea', 'Mer', 0, '#2f7f93'], ['Brick', 'Brique', 0, '#a8482c']]);
const designs = attribute('pictures', 'Design', 'Motif', [['Plain', 'Uni', 0, '#5d7f8c'], ['Wave', 'Vague', 7_500, '#2f7f93'], ['Sun', 'Soleil', 7_500, '#e8a72a']]);
const tasters = attribute('boxes', 'Choose your teas', 'Choisissez vos thés', [['Masala', 'Masala'], ['Rooibos', 'Rooibos'], ['Mint', 'Menthe']], [0]);
/**
 * Written out without the builder, as there are no choices to turn into values. Products.ts still
 * gives the attribute its own id.
 */
const engraving: Attribute = { kind: 'text', name: words('Engraving', 'Gravure'), required: false, values: [] };

/** What a row may say beyond name, price and picture. */
export interface Extras {
  /** The price before the sale. */
  was?: number;
  cashback?: number;
  /**
   * The flags can be true or absent, never false, so a row mentions just those that apply.
   */
  soldOut?: true;
  featured?: true;
  animal?: true;
  /**
   * The function createSubscriptions in subscriptions.ts draws from products with this flag alone.
   */
  subscription?: true;
  /**
   * Their order counts, since the position goes into the ids of the attribute and its values.
   */
  attributes?: Attribute[];
}

/**
 * A tuple, so the order is fixed, and swapping the two names or the label would still compile. The
 * price is what members pay; priceFor derives the guests' from it: 24_500 plus a tenth is 26_950,
 * rounded up to 27_000, less 100 gives 26_900. The size on the drawing is cut from the end of the
 * English name, so a quantity belongs last there: "Sun cream SPF 50 100 ml" yields "100 ml", and a
 * name without digits yields none.
 */
export type Row = [form: Drawing['form'], colour: string, label: string, en: string, fr: string, price: number, extras?: Extras];

/**
 * What the rows have in common; products.ts copies all of it but the rows themselves onto each
 * product. Without keeps, a product gets 0 days.
 */
interface Shelf {
  category: Category;
  /**
   * Absent for the bottles and the clothing, whose products then have a maker but no vendor.
   */
  vendor?: Seller;
  maker?: Seller;
  /** Whether it can be eaten; in days. */
  keeps?: number;
  rows: Row[];
}

/**
 * The order of shelves and rows decides the product ids, counted from 301 without a break: the
 * protein shelf takes 301 to 304, the vitamins 305 to 310, and the rain jacket at the end is 360.
 * A row inserted in the middle therefore shifts the ids of all later products, with those of their
 * attributes, and also which of them go without reviews, since addReviews passes over ids
 * divisible by 7. Appending to the last shelf leaves existing ids as they are.
 */
export const shelves: Shelf[] = [
  {
    category: protein,
    vendor: greenValley,
    maker: naturals,
    keeps: 540,
    rows: [
      ['jar', '#16384c', 'PROTEIN', 'Plant protein blend 500 g', 'Mélange de protéines végétales 500 g', 149_900, { was: 185_000, cashback: 5, featured: true, subscription: true, attributes: [flavours, lids, extras] }],
      ['jar', '#5b3a22', 'COCOA', 'Cocoa recovery shake 400 g', 'Boisson de récupération au cacao 400 g', 119_900],
      ['pouch', '#6d8f3b', 'PEA', 'Pea protein, unflavoured 1 kg', 'Protéines de pois nature 1 kg', 164_900],
      ['box', '#a8482c', 'BARS', 'Date and nut bars, 12 pieces', 'Barres dattes et noix, 12 pièces', 54_900, { featured: true }],
    ],
  },
  {
    category: vitamins,
    vendor: greenValley,
    maker: naturals,
    keeps: 720,
    rows: [
      ['bottle', '#a4571b', 'OMEGA 3', 'Omega 3 fish oil, 60 capsules', 'Huile de poisson oméga 3, 60 gélules', 89_900, { animal: true, soldOut: true }],
      ['bottle', '#d08a12', 'TURMERIC', 'Turmeric and ginger capsules', 'Gélules curcuma et gingembre', 89_900, { cashback: 10, featured: true }],
      ['bottle', '#3f6f8f', 'MAGNESIUM', 'Magnesium tablets, 90 pieces', 'Comprimés de magnésium, 90 pièces', 64_900],
      ['bottle', '#8f3f5b', 'IRON', 'Iron with vitamin C, 60 tablets', 'Fer et vitamine C, 60 comprimés', 59_900],
      ['pouch', '#3f8f4b', 'MORINGA', 'Moringa leaf powder 250 g', 'Poudre de feuilles de moringa 250 g', 49_900, { subscription: true }],
      ['bottle', '#c2a227', 'SUN D', 'Vitamin D drops 20 ml', 'Gouttes de vitamine D 20 ml', 39_900],
    ],
  },
  {
    category: skin,
    vendor: coastline,
    maker: botanics,
    rows: [
      ['tube', '#3f8f6b', 'neem', 'Neem face wash 150 ml', 'Gel nettoyant au neem 150 ml', 24_500, { featured: true }],
      ['bottle', '#8a5a2b', 'MARULA', 'Marula face oil 30 ml', 'Huile de marula pour le visage 30 ml', 124_900],
      ['jar', '#c98ba0', 'ROSE', 'Rose day cream 50 ml', 'Crème de jour à la rose 50 ml', 84_900, { was: 99_900 }],
      ['jar', '#4a4f73', 'NIGHT', 'Night cream with shea 50 ml', 'Crème de nuit au karité 50 ml', 94_900],
      ['tube', '#d9a441', 'sun 50', 'Sun cream SPF 50 100 ml', 'Crème solaire SPF 50 100 ml', 69_900],
      ['tube', '#a8482c', 'lips', 'Lip balm with cocoa 10 ml', 'Baume à lèvres au cacao 10 ml', 14_900],
      ['tube', '#6f8c8a', 'clay', 'Green clay mask 75 ml', 'Masque à l’argile verte 75 ml', 44_900, { soldOut: true }],
    ],
  },
  {
    category: body,
    vendor: coastline,
    maker: botanics,
    rows: [
      ['pump', '#4f8f5b', 'ALOE', 'Aloe body lotion with vitamin E 400 ml', 'Lait corporel à l’aloès et à la vitamine E 400 ml', 41_000, { attributes: [refill] }],
      ['jar', '#b07a3a', 'SHEA', 'Shea body butter 200 ml', 'Beurre de karité pour le corps 200 ml', 64_900, { cashback: 5 }],
      ['pump', '#2f7f93', 'SEA', 'Aloe shower gel 400 ml', 'Gel douche à l’aloès 400 ml', 38_900, { attributes: [refill] }],
      ['box', '#3f8f6b', 'SOAP', 'Neem hand soap, 4 bars', 'Savon au neem, 4 pièces', 21_900],
      ['tube', '#a85d7c', 'hands', 'Hand cream with almond 75 ml', 'Crème pour les mains à l’amande 75 ml', 27_500],
      ['box', '#8f7a5b', 'BRUSH', 'Bamboo toothbrushes, 6 pieces', 'Brosses à dents en bambou, 6 pièces', 29_900],
    ],
  },
  {
    category: hair,
    vendor: coastline,
    maker: botanics,
    rows: [
      ['pump', '#6b4f8f', 'SHINE', 'Coconut shampoo 400 ml', 'Shampooing à la noix de coco 400 ml', 45_900, { attributes: [refill] }],
      ['pump', '#8f4f6b', 'CARE', 'Avocado conditioner 400 ml', 'Après-shampooing à l’avocat 400 ml', 47_900, { attributes: [refill] }],
      ['bottle', '#5b6b2f', 'AMLA', 'Amla hair oil 100 ml', 'Huile capillaire à l’amla 100 ml', 34_900],
      ['jar', '#b5832f', 'CURL', 'Curl butter 250 ml', 'Beurre pour boucles 250 ml', 58_900],
    ],
  },
  {
    category: tea,
    vendor: greenValley,
    maker: mills,
    keeps: 365,
    rows: [
      ['box', '#c9642e', 'MASALA', 'Masala tea 250 g', 'Thé masala 250 g', 32_000, { was: 36_000, featured: true, subscription: true }],
      ['box', '#a83232', 'ROOIBOS', 'Rooibos tea, 80 bags', 'Rooibos, 80 sachets', 27_500],
      ['box', '#2f7f5b', 'MINT', 'Mint and lemongrass tea, 40 bags', 'Infusion menthe et citronnelle, 40 sachets', 22_500],
      ['box', '#5b4f8f', 'TASTER', 'Tea taster, three tins', 'Coffret découverte, trois thés', 79_900, { attributes: [tasters] }],
      ['jar', '#6d8f3b', 'MATCHA', 'Matcha powder 100 g', 'Poudre de matcha 100 g', 74_900],
      ['pouch', '#4a2f1f', 'COFFEE', 'Highland coffee beans 500 g', 'Café d’altitude en grains 500 g', 68_900, { cashback: 5 }],
      ['pouch', '#7a4a2a', 'FILTER', 'Filter coffee, ground 500 g', 'Café moulu pour filtre 500 g', 62_900],
    ],
  },
  {
    category: pantry,
    vendor: greenValley,
    maker: mills,
    keeps: 240,
    rows: [
      ['jar', '#e8a72a', 'HONEY', 'Forest honey 350 g', 'Miel de forêt 350 g', 37_500, { cashback: 10, featured: true }],
      ['bottle', '#d9622b', 'BAOBAB', 'Baobab fruit drink 1 l', 'Boisson aux fruits de baobab 1 l', 32_500],
      ['bottle', '#8f9a2f', 'OLIVE', 'Cold pressed olive oil 750 ml', 'Huile d’olive pressée à froid 750 ml', 99_900],
      ['jar', '#8a4b2a', 'PEANUT', 'Peanut butter, crunchy 400 g', 'Beurre de cacahuète croquant 400 g', 31_900],
      ['pouch', '#c2a86b', 'OATS', 'Whole oats 1 kg', 'Flocons d’avoine complets 1 kg', 18_900],
      ['pouch', '#b5502f', 'LENTILS', 'Red lentils 1 kg', 'Lentilles corail 1 kg', 16_900],
      ['jar', '#7a2f3a', 'CHILLI', 'Chilli and mango relish 250 g', 'Condiment piment et mangue 250 g', 24_900],
      ['pouch', '#d9882b', 'MANGO', 'Dried mango strips 300 g', 'Lamelles de mangue séchée 300 g', 28_900],
      ['pouch', '#8f6b3a', 'CASHEW', 'Roasted cashew nuts 500 g', 'Noix de cajou grillées 500 g', 72_900],
    ],
  },
  {
    category: cleaning,
    vendor: sunhill,
    maker: works,
    rows: [
      ['pump', '#e0b52f', 'CITRUS', 'Citrus surface cleaner 750 ml', 'Nettoyant multi-surfaces aux agrumes 750 ml', 24_900],
      ['pump', '#3f6f8f', 'GLASS', 'Glass cleaner 750 ml', 'Nettoyant pour vitres 750 ml', 21_900],
      ['bottle', '#4f8f5b', 'DISHES', 'Dish liquid with lime 1 l', 'Liquide vaisselle au citron vert 1 l', 19_900],
      ['box', '#5d7f8c', 'CLOTHS', 'Cleaning cloths, 10 pieces', 'Chiffons de nettoyage, 10 pièces', 29_900],
    ],
  },
  {
    category: laundry,
    vendor: sunhill,
    maker: works,
    rows: [
      ['bottle', '#2f5f9f', 'FRESH', 'Laundry concentrate 2 l', 'Lessive concentrée 2 l', 74_900, { subscription: true }],
      ['pouch', '#7c9fc2', 'WHITE', 'Washing powder for whites 2 kg', 'Lessive en poudre pour le blanc 2 kg', 66_900],
      ['bottle', '#a88fc2', 'SOFT', 'Fabric softener with lavender 1 l', 'Adoucissant à la lavande 1 l', 34_900],
      ['box', '#8f8f6b', 'STAINS', 'Stain remover sticks, 3 pieces', 'Bâtons détachants, 3 pièces', 26_900],
    ],
  },
  {
    category: bottles,
    maker: openair,
    rows: [
      ['flask', '#5d7f8c', '', 'Steel water bottle 1 l', 'Gourde en acier 1 l', 99_900, { featured: true, attributes: [designs, engraving] }],
      ['flask', '#16384c', '', 'Vacuum flask 750 ml', 'Bouteille isotherme 750 ml', 129_900, { was: 149_900, cashback: 5 }],
      ['flask', '#c98ba0', '', 'Children’s bottle 350 ml', 'Gourde pour enfant 350 ml', 59_900],
      ['flask', '#3f8f6b', '', 'Tea flask with strainer 500 ml', 'Bouteille à thé avec filtre 500 ml', 89_900],
    ],
  },
  {
    category: clothing,
    maker: openair,
    rows: [
      ['shirt', '#f4f1ea', '', 'Cotton T-shirt', 'T-shirt en coton', 79_900, { attributes: [sizes, cloth] }],
      ['shirt', '#2f7f93', '', 'Running shirt', 'T-shirt de course', 119_900, { attributes: [sizes] }],
      ['shirt', '#5b4f8f', '', 'Yoga top', 'Haut de yoga', 109_900, { attributes: [sizes] }],
      ['shirt', '#a8482c', '', 'Long sleeve shirt', 'T-shirt à manches longues', 139_900, { attributes: [sizes] }],
      ['shirt', '#4a4f73', '', 'Rain jacket', 'Veste de pluie', 349_900, { was: 399_900, attributes: [sizes] }],
    ],
  },
];
