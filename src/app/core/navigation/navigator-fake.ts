import { Navigator } from './navigator';

const standing = { path: '', nextPath: '', state: () => ({}), here: () => () => true, staysWithin: () => () => true, load: async () => undefined };

/** For tests: the member stays on the screen, which was handed nothing, but for what the test says. What it changes in `own` later counts. */
export const fakeNavigator = (own: Partial<Record<keyof Navigator, unknown>> = {}) => ({
  provide: Navigator,
  useValue: Object.assign(own, { ...standing, ...own }),
});
