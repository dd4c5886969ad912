import { inject, Pipe, type PipeTransform } from '@angular/core';
import { AppLanguageValues } from './app-language-values';

/** A label key as its text; the key itself when there is none. */
@Pipe({ name: 'labelname' })
export class LabelNamePipe implements PipeTransform {
  private readonly labels = inject(AppLanguageValues);

  transform(key: string): string {
    return this.labels.find(key) ?? key;
  }
}
