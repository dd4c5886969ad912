import { metadata, REQUIRED, type SchemaPath, validate } from '@angular/forms/signals';
import type { Sought } from '../core/forms/search-field';

/** For the schema of a form: blanks are no number. */
export function requireNumber(field: SchemaPath<Sought<string>>, message: string): void {
  metadata(field, REQUIRED, () => true);
  validate(field, ({ value }) => (value().text.trim() ? undefined : { kind: 'required', message }));
}
