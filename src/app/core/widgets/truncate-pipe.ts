import { Pipe, type PipeTransform } from '@angular/core';

/** Cuts a text that is longer than the limit and says so with three dots. */
@Pipe({ name: 'truncate' })
export class TruncatePipe implements PipeTransform {
  transform(text: string | null | undefined, limit = 20): string {
    if (!text) return '';
    return text.length > limit ? text.slice(0, limit) + '...' : text;
  }
}
