import { Service, signal } from '@angular/core';

export interface LabelEntry {
  key: string;
  value: string;
}

/** The texts fetched so far. A key may come several times; the first entry counts, whatever its letter case. */
@Service()
export class AppLanguageValues {
  labelNames: readonly LabelEntry[] = [];
  labelGroupFachedNames: readonly number[] = [];
  private readonly texts = signal<ReadonlyMap<string, string>>(new Map());
  private former = this.texts();

  /** What showed until now goes on showing, text by text, until its successor is here. */
  replace(labels: readonly LabelEntry[], groups: readonly number[]): void {
    this.former = this.texts();
    this.labelNames = [];
    this.labelGroupFachedNames = groups;
    this.append(labels);
  }

  append(labels: readonly LabelEntry[], group?: number): void {
    this.labelNames = [...this.labelNames, ...labels.filter((label) => typeof label?.key === 'string')];
    if (group !== undefined) this.labelGroupFachedNames = [...this.labelGroupFachedNames, group];
    const own = this.labelNames.map(({ key, value }): [string, string] => [key.toLowerCase(), value ?? '']).reverse();
    this.texts.set(new Map([...this.former, ...own]));
  }

  /** Templates and computed values that ask for a text follow it when it changes. The server may name a key, or none. */
  find(key: string | null | undefined): string | undefined {
    return this.texts().get(String(key ?? '').toLowerCase());
  }
}
