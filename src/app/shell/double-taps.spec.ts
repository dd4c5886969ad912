import { dropSecondTaps } from './double-taps';

beforeAll(dropSecondTaps);

interface Second {
  layer: number;
  after?: number;
  x?: number;
  pointerType?: string;
  shows?: string;
  address?: string;
  detail?: number;
}

it.each([
  ['the next screen', { layer: 1 }, false],
  ['the same screen', { layer: 0 }, true],
  ['the same screen, which has opened another', { layer: 0, address: '/next' }, false],
  ['what took the place of a part of it', { layer: 0, shows: 'Bello' }, false],
  ['the same part of it', { layer: 0, shows: 'Amara' }, true],
  ['the next screen, half a second later', { layer: 1, after: 500 }, true],
  ['the next screen, at another place', { layer: 1, x: 200 }, true],
  ['the next screen, with a mouse', { layer: 1, pointerType: 'mouse' }, true],
  ['the next screen, with a double click', { layer: 1, pointerType: 'mouse', detail: 2 }, false],
])('a second tap on %s', (_, { layer, after = 200, x = 105, pointerType = 'touch', shows = 'Amara', address = '/', detail = 1 }: Second, counts) => {
  document.body.innerHTML = '<div class="ion-page"><p data-shows="Amara"><button></button></p></div><div class="ion-page"><button></button></div>';
  const buttons = [...document.querySelectorAll('button')];
  const tapped = vi.fn();
  const tap = (button: HTMLButtonElement, clientX: number, timeStamp: number) => {
    const click = new MouseEvent('click', { bubbles: true, clientX, detail });
    Object.defineProperties(click, { pointerType: { value: pointerType }, timeStamp: { value: timeStamp } });
    button.dispatchEvent(click);
  };
  history.replaceState(null, '', '/');
  tap(buttons[0], 100, 1000);
  history.replaceState(null, '', address);
  document.querySelector('p')?.setAttribute('data-shows', shows);
  buttons[layer].addEventListener('click', tapped);
  tap(buttons[layer], x, 1000 + after);
  expect(tapped).toHaveBeenCalledTimes(counts ? 1 : 0);
});
