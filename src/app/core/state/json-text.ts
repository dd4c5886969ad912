/** JSON text of a record, as screens hand it on; says what it holds. */
export type JsonText<T> = string & { readonly holds?: T };

export const jsonText = <T>(value: T): JsonText<T> => JSON.stringify(value);
export const fromJsonText = <T>(text: JsonText<T>): T => JSON.parse(text) as T;
