import { dropSecondTaps } from './double-taps';

beforeAll(dropSecondTaps);

it.each([
  ['the next screen', { layer: 1 }, false],
  ['the same screen', { layer: 0 }, true],
  ['the next screen, half a second later', { layer: 1, after: 500 }, true],
  ['the next screen, at another place', { layer: 1, x: 200 }, true],
  ['the next screen, with a mouse', { layer: 1, pointerType: 'mouse' }, true],
])('a second tap on %s', (_, { layer, after = 200, x = 105, pointerType = 'touch' }: { layer: number; after?: number; x?: number; pointerType?: string }, counts) => {
  document.body.innerHTML = '<div class="ion-page"><button></button></div><div class="ion-page"><button></button></div>';
  const buttons = [...document.querySelectorAll('button')];
  const tapped = vi.fn();
  const tap = (button: HTMLButtonElement, clientX: number, timeStamp: number) => {
    const click = new MouseEvent('click', { bubbles: true, clientX });
    Object.defineProperties(click, { pointerType: { value: pointerType }, timeStamp: { value: timeStamp } });
    button.dispatchEvent(click);
  };
  tap(buttons[0], 100, 1000);
  buttons[layer].addEventListener('click', tapped);
  tap(buttons[layer], x, 1000 + after);
  expect(tapped).toHaveBeenCalledTimes(counts ? 1 : 0);
});
