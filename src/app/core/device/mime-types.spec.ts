import { getMIMEtype } from './mime-types';

it('knows types by extension in any letter case, and no others', () => {
  expect(['PDF', 'jpg', 'jpeg', 'constructor'].map(getMIMEtype)).toEqual(['application/pdf', 'image/jpeg', undefined, undefined]);
});
