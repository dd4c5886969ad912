import { dropSecondTaps } from './double-taps';

beforeAll(dropSecondTaps);

interface Second {
  layer: number;
  after?: number;
  x?: number;
  pointerType?: string;
  shows?: string;
}

it.each([
  ['the next screen', { layer: 1 }, false],
  ['the same screen', { layer: 0 }, true],
  ['what took the place of a part of it', { layer: 0, shows: 'Bello' }, false],
  ['the same part of it', { layer: 0, shows: 'Amara' }, true],
  ['the next screen, half a second later', { layer: 1, after: 500 }, true],
  ['the next screen, at another place', { layer: 1, x: 200 }, true],
  ['the next screen, with a mouse', { layer: 1, pointerType: 'mouse' }, true],
])('a second tap on %s', (_, { layer, after = 200, x = 105, pointerType = 'touch', shows = 'Amara' }: Second, counts) => {
  document.body.innerHTML = '<div class="ion-page"><p data-shows="Amara"><button></button></p></div><div class="ion-page"><button></button></div>';
  const buttons = [...document.querySelectorAll('button')];
  const tapped = vi.fn();
  const tap = (button: HTMLButtonElement, clientX: number, timeStamp: number) => {
    const click = new MouseEvent('click', { bubbles: true, clientX });
    Object.defineProperties(click, { pointerType: { value: pointerType }, timeStamp: { value: timeStamp } });
    button.dispatchEvent(click);
  };
  tap(buttons[0], 100, 1000);
  document.querySelector('p')?.setAttribute('data-shows', shows);
  buttons[layer].addEventListener('click', tapped);
  tap(buttons[layer], x, 1000 + after);
  expect(tapped).toHaveBeenCalledTimes(counts ? 1 : 0);
});
