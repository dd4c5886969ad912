import { languageOf } from './assistive';

it.each([
  ['en', 'English', 'in.svg'],
  ['en', 'English (UK)', null],
  ['hi', 'हिन्दी', 'in.svg'],
  ['ta', 'தமிழ்', 'in.svg'],
  ['fr', 'Français', 'ca.svg'],
  ['id', 'Bahasa Indonesia', 'id.svg'],
  ['en', undefined, undefined],
])('speaks %s where the server lists "%s" with the flag %s', (code, LocalLanguage, FlagName) => {
  expect(languageOf({ LocalLanguage, FlagName } as object)).toBe(code);
});
