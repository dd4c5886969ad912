import { intoView } from '../screen/into-view';

/** While a page is built: `showFirstError = errorScroll()`. Call it when a form is refused; all its errors show, the first comes into view. */
export function errorScroll(): () => void {
  const bringIntoView = intoView();
  return () => bringIntoView('.field-bad', 'center');
}
