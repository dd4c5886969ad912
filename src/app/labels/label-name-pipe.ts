import { inject, Pipe, type PipeTransform } from '@angular/core';
import { AppLanguageValues } from './app-language-values';

/** A label key as its text; the key itself when there is none. Not pure: a screen in the background takes on another language too. */
@Pipe({ name: 'labelname', pure: false })
export class LabelNamePipe implements PipeTransform {
  private readonly labels = inject(AppLanguageValues);

  transform(key: string): string {
    return this.labels.find(key) ?? key;
  }
}
