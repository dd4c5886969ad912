/**
 * Turns a compact table of countries, states and cities into nested records with ids. The ids come
 * from positions in the table, so moving or inserting an entry renumbers what follows it, while
 * appending at the end of a list leaves existing ids alone. Cities are written as one
 * comma-separated string for each state and split when the module loads.
 */
export interface Place {
  id: number;
  name: string;
}

export interface State extends Place {
  cities: Place[];
}

export interface Country extends Place {
  dial: string;
  /**
   * May be empty, as for Singapore, so code that picks a city has to reckon with a country that
   * has none.
   */
  states: State[];
}

const table: [name: string, dial: string, states: Record<string, string>][] = [
  ['India', '+91', { Maharashtra: 'Pune,Mumbai,Nagpur', Rajasthan: 'Jaipur,Udaipur,Jodhpur', Kerala: 'Kochi,Thrissur,Kozhikode' }],
  ['South Africa', '+27', { 'Western Cape': 'Cape Town,Paarl,George', 'KwaZulu-Natal': 'Durban,Pinetown', Limpopo: 'Polokwane,Tzaneen' }],
  ['Nigeria', '+234', { Lagos: 'Lagos,Ikeja,Epe', Oyo: 'Ibadan,Ogbomosho', Enugu: 'Enugu,Nsukka' }],
  ['Kenya', '+254', { Nairobi: 'Nairobi,Karen', Kisumu: 'Kisumu,Ahero', 'Uasin Gishu': 'Eldoret,Burnt Forest' }],
  ['France', '+33', { 'Pays de la Loire': 'Nantes,Angers', 'Auvergne-Rhône-Alpes': 'Lyon,Grenoble', 'Hauts-de-France': 'Lille,Amiens' }],
  ['Brazil', '+55', { Pernambuco: 'Recife,Olinda', Paraná: 'Curitiba,Londrina,Maringá', Goiás: 'Goiânia,Anápolis' }],
  ['Nepal', '+977', { Bagmati: 'Kathmandu,Lalitpur,Hetauda', Gandaki: 'Pokhara,Gorkha', Koshi: 'Biratnagar,Dharan' }],
  ['Philippines', '+63', { Cebu: 'Cebu,Mandaue', 'Davao del Sur': 'Davao,Digos', Iloilo: 'Iloilo,Passi' }],
  ['Poland', '+48', { Wielkopolskie: 'Poznań,Kalisz,Konin', Łódzkie: 'Łódź,Sieradz', Lubelskie: 'Lublin,Zamość' }],
  ['Vietnam', '+84', { 'Thừa Thiên Huế': 'Huế,Hương Thủy', 'Đà Nẵng': 'Đà Nẵng', 'Cần Thơ': 'Cần Thơ' }],
  ['Canada', '+1', { 'Nova Scotia': 'Halifax,Truro', Saskatchewan: 'Regina,Saskatoon', Ontario: 'Hamilton,Ottawa,Guelph' }],
  ['Singapore', '+65', {}],
];

/** The company's own country comes first. */
export const countries: Country[] = table.map(([name, dial, states], at) => ({
  id: at + 1,
  name,
  dial,
  states: Object.entries(states).map(([state, cities], stateAt) => {
    // Two digits are kept for the place within the parent, so ids stay distinct up to 99 entries:
    // Kenya is 4, its second state Kisumu 402, and Ahero, second there, 40202.
    const id = (at + 1) * 100 + stateAt + 1;
    return { id, name: state, cities: cities.split(',').map((city, cityAt) => ({ id: id * 100 + cityAt + 1, name: city })) };
  }),
}));
