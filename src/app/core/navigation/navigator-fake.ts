import { Navigator } from './navigator';

/** For tests: the member stays on the screen, which was handed nothing, but for what the test says. */
export const fakeNavigator = (own: Partial<Record<keyof Navigator, unknown>> = {}) => ({
  provide: Navigator,
  useValue: { path: '', nextPath: '', state: () => ({}), here: () => () => true, staysWithin: () => () => true, load: async () => undefined, ...own },
});
