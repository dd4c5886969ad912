import { Pipe, type PipeTransform } from '@angular/core';

/** The items of a list that the server sends as a text: "['a','b']". */
@Pipe({ name: 'valueArray' })
export class ValueArrayPipe implements PipeTransform {
  transform(list: string | readonly unknown[] | null = []): string[] {
    return String(list ?? '').replace('[', '').replace(']', '').replaceAll("'", '').split(',');
  }
}
