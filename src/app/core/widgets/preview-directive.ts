import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/** Shows a picture that is only on the device yet: `<img [appPreview]="receipt" alt="" />`. */
@Directive({ selector: 'img[appPreview]' })
export class PreviewDirective {
  private readonly image = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;

  readonly appPreview = input.required<Blob>();

  constructor() {
    effect((onCleanup) => {
      const address = URL.createObjectURL(this.appPreview());
      this.image.src = address;
      onCleanup(() => URL.revokeObjectURL(address));
    });
  }
}
