import type { Chance } from './chance.ts';

export interface Person {
  name: string;
  email: string;
  mobile: string;
  city: string;
  country: string;
}

const homes = [
  {
    country: 'India',
    dial: '+91',
    cities: 'Pune,Jaipur,Kochi',
    first: 'Ananya,Rohan,Meera,Vikram,Kavya,Arjun,Nisha,Dev',
    last: 'Iyer,Kulkarni,Menon,Bhatt,Rao,Chauhan,Sethi,Das',
  },
  {
    country: 'South Africa',
    dial: '+27',
    cities: 'Cape Town,Durban,Polokwane',
    first: 'Thandi,Sipho,Lerato,Pieter,Naledi,Themba,Zanele,Johan',
    last: 'Mokoena,Dlamini,van Wyk,Nkosi,Botha,Khumalo,Naidoo,Sithole',
  },
  {
    country: 'Nigeria',
    dial: '+234',
    cities: 'Lagos,Ibadan,Enugu',
    first: 'Chioma,Emeka,Bisi,Tunde,Ngozi,Kelechi,Yetunde,Ibrahim',
    last: 'Okafor,Adeyemi,Balogun,Eze,Bello,Nwosu,Ogunleye,Danjuma',
  },
  {
    country: 'Kenya',
    dial: '+254',
    cities: 'Nairobi,Kisumu,Eldoret',
    first: 'Wanjiru,Otieno,Akinyi,Kamau,Chebet,Mwangi,Njeri,Kiprop',
    last: 'Kariuki,Odhiambo,Cheruiyot,Mutua,Wekesa,Ndungu,Achieng,Rotich',
  },
  {
    country: 'France',
    dial: '+33',
    cities: 'Nantes,Lyon,Lille',
    first: 'Camille,Julien,Éloïse,Hugo,Manon,Baptiste,Inès,Théo',
    last: 'Laurent,Moreau,Lefèvre,Girard,Roussel,Perrin,Chevalier,Dumont',
  },
  {
    country: 'Brazil',
    dial: '+55',
    cities: 'Recife,Curitiba,Goiânia',
    first: 'Larissa,Thiago,Beatriz,Rafael,Juliana,Caio,Fernanda,Diego',
    last: 'Cardoso,Almeida,Teixeira,Barros,Nogueira,Pinto,Azevedo,Farias',
  },
  {
    country: 'Philippines',
    dial: '+63',
    cities: 'Cebu,Davao,Iloilo',
    first: 'Maricel,Jomar,Divina,Rodel,Liza,Arnel,Cristina,Nilo',
    last: 'Santos,Villanueva,Bautista,Aquino,Mercado,Salazar,Ocampo,Dizon',
  },
  {
    country: 'Poland',
    dial: '+48',
    cities: 'Poznań,Łódź,Lublin',
    first: 'Zofia,Marek,Agnieszka,Piotr,Kinga,Tomasz,Hanna,Jakub',
    last: 'Wójcik,Zieliński,Mazur,Krawczyk,Pawlak,Sikora,Baran,Duda',
  },
  {
    country: 'Vietnam',
    dial: '+84',
    cities: 'Huế,Đà Nẵng,Cần Thơ',
    first: 'Linh,Minh,Thảo,Quân,Hương,Tuấn,Mai,Phúc',
    last: 'Nguyễn,Trần,Phạm,Đặng,Bùi,Võ,Hoàng,Ngô',
  },
  {
    country: 'Canada',
    dial: '+1',
    cities: 'Halifax,Regina,Hamilton',
    first: 'Claire,Owen,Maya,Lucas,Ruth,Simon,Elise,Noah',
    last: 'Fraser,Bouchard,Sinclair,Pelletier,MacLeod,Wong,Tremblay,Hughes',
  },
];

/** The mail and phone signs of a name, without accents. */
const plain = (name: string) => name.normalize('NFD').replace(/[^a-z ]/gi, '').toLowerCase().replaceAll(' ', '.');

/** Somebody whose name nobody else has yet. What is known of the person stays so. */
export function newPerson(chance: Chance, taken: Set<string>, known: Partial<Person>): Person {
  const { country, dial, cities, first, last } = homes.find((home) => home.country === known.country) ?? chance.one(homes);
  const name = known.name ?? `${chance.one(first.split(','))} ${chance.one(last.split(','))}`;
  if (taken.has(name)) return newPerson(chance, taken, known);
  taken.add(name);
  const mobile = `${dial} ${chance.whole(700_000_000, 799_999_999)}`;
  return { name, email: `${plain(name)}@mail.example`, mobile, city: chance.one(cities.split(',')), country };
}
