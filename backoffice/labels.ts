import { createHash } from 'node:crypto';
import texts from './labels/texts.json' with { type: 'json' };

const labels = new Map(Object.entries(texts).map(([key, text]) => [key.toLowerCase(), text]));

/** The text of a label key; its letter case and outer blanks do not matter. */
export const labelText = (key: string, language: 'en' | 'fr'): string | undefined => labels.get(key.trim().toLowerCase())?.[language];

/** Another number whenever a text has changed, so that apps ask for the labels anew. */
export const labelVersion: number = createHash('sha256').update(JSON.stringify(texts)).digest().readUIntBE(0, 3);
