import { Service } from '@angular/core';

export interface LabelEntry {
  key: string;
  value: string;
}

/** The texts fetched so far. A key may come several times; the first entry counts, whatever its letter case. */
@Service()
export class AppLanguageValues {
  labelNames: readonly LabelEntry[] = [];
  labelGroupFachedNames: readonly number[] = [];
  private readonly index = new Map<string, string>();

  replace(labels: readonly LabelEntry[], groups: readonly number[]): void {
    this.index.clear();
    this.labelNames = [];
    this.labelGroupFachedNames = groups;
    this.append(labels);
  }

  append(labels: readonly LabelEntry[], group?: number): void {
    const readable = labels.filter((label) => typeof label?.key === 'string');
    for (const { key, value } of readable) {
      const name = key.toLowerCase();
      if (!this.index.has(name)) this.index.set(name, value ?? '');
    }
    this.labelNames = [...this.labelNames, ...readable];
    if (group !== undefined) this.labelGroupFachedNames = [...this.labelGroupFachedNames, group];
  }

  find(key: string): string | undefined {
    return this.index.get(key.toLowerCase());
  }
}
