import { Directive, input, linkedSignal } from '@angular/core';

/** A picture from the server; where there is none, or it cannot be loaded, the default one. */
@Directive({
  selector: 'img[appPicture]',
  host: { '[src]': 'shown()', '(error)': 'shown.set(instead())' },
})
export class PictureDirective {
  readonly appPicture = input.required<string | null | undefined>();
  readonly instead = input('assets/face.svg');
  protected readonly shown = linkedSignal(() => this.appPicture() || this.instead());
}
