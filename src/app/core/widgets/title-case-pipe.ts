import { Pipe, type PipeTransform } from '@angular/core';

/** Each word with a capital at its beginning alone. What follows a hyphen or an apostrophe stays small, unlike in names of people: see `titleCase`. */
@Pipe({ name: 'titlecase' })
export class TitleCasePipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    return String(text ?? '').replace(/[\p{L}\p{N}]\S*/gu, (word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase());
  }
}
