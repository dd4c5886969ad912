/*
 * Takes one image through a missing address, a failing one and two good ones, recording its `src`
 * along the way to compare the whole sequence at the end.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Values } from '../state/values';
import { PictureDirective } from './picture';

@Component({ imports: [PictureDirective], template: `<img [appPicture]="address()" instead="rank.svg" alt="" />` })
class Host {
  readonly address = signal<string | null>(null);
}

it('shows the default picture for a missing one and for one that does not load', async () => {
  const site = TestBed.inject(Values).getBaseUrl();
  const host = TestBed.createComponent(Host);
  const image = (host.nativeElement as HTMLElement).querySelector('img') as HTMLImageElement;
  const shown: (string | null)[] = [];
  // Waits for the binding to reach the image before reading it.
  const note = async () => (await host.whenStable(), shown.push(image.getAttribute('src')));
  await note();
  for (const address of ['lost.png', 'me.png', '/pictures/me.png']) {
    host.componentInstance.address.set(address);
    await note();
    // The failure is simulated by hand. `lost.png` is therefore recorded first as itself and then
    // as `rank.svg`, while the other addresses are recorded twice unchanged. That `me.png` follows
    // shows that a new address replaces the fallback.
    if (address === 'lost.png') image.dispatchEvent(new Event('error'));
    await note();
  }
  expect(shown).toEqual(['rank.svg', 'lost.png', 'rank.svg', 'me.png', 'me.png', `${site}pictures/me.png`, `${site}pictures/me.png`]);
});
