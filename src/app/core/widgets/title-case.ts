/** Each run of letters and digits with a capital at its beginning alone: "okafor-DLAMINI" is "Okafor-Dlamini". */
export const titleCase = (text: string | null | undefined): string =>
  String(text ?? '').replace(/[\p{L}\p{M}\p{N}]+/gu, (word) => word.toLowerCase().replace(/^./u, (first) => first.toUpperCase()));
