// On its own, so that only iPhones load it.
export { iosTransitionAnimation } from '@ionic/core/components';
