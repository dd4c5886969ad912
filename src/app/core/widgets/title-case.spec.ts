import { titleCase } from './title-case';

it.each([
  ['okafor-DLAMINI', 'Okafor-Dlamini'],
  ['éLOÏSE d’arc', 'Éloïse D’Arc'],
  ['GOLD director 2nd', 'Gold Director 2nd'],
  ['', ''],
])('%s', (text, title) => expect(titleCase(text)).toBe(title));
