import { titleCase } from './title-case';
import { TitleCasePipe } from './title-case-pipe';

it.each([
  ['okafor-DLAMINI', 'Okafor-Dlamini'],
  ['éLOÏSE d’arc', 'Éloïse D’Arc'],
  ['GOLD director 2nd', 'Gold Director 2nd'],
  ['', ''],
])('%s', (text, title) => expect(titleCase(text)).toBe(title));

it('leaves what follows a hyphen or an apostrophe small where things have names', () =>
  expect(new TitleCasePipe().transform("MEN'S t-Shirt, (éCRU) 2XL")).toBe("Men's T-shirt, (Écru) 2xl"));
