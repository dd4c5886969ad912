import { Directive, inject, input, linkedSignal } from '@angular/core';
import { pictureAddress } from '../device/web-address';
import { Values } from '../state/values';

/** A picture from the server; where there is none, or it cannot be loaded, the default one. */
@Directive({
  selector: 'img[appPicture]',
  host: { '[src]': 'shown()', '(error)': 'shown.set(instead())' },
})
export class PictureDirective {
  private readonly site = inject(Values).getBaseUrl();
  readonly appPicture = input.required<string | null | undefined>();
  readonly instead = input('assets/face.svg');
  protected readonly shown = linkedSignal(() => pictureAddress(this.appPicture(), this.site) || this.instead());
}
