import { DestroyRef, inject, Service } from '@angular/core';
import { LocalStorageService } from '../core/device/local-storage-service';
import { Action, Controller, localstorageKeys as keys } from '../core/server/app-constants';
import { fetchJson } from '../core/server/fetch-json';
import { StoredSession } from '../core/state/stored-session';
import { Values } from '../core/state/values';
import { AppLanguageValues, type LabelEntry } from './app-language-values';
import { appStartComanLabels } from './keys/app-start-coman-labels';
import { loginLabels } from './keys/login-labels';
import { LabelGroup } from './label-group';

/** The sign-in waits for no list of keys: its own belong to the first load. All others come in one file. */
const firstLists: Partial<Record<LabelGroup, string[]>> = {
  [LabelGroup.AppStartComman]: appStartComanLabels,
  [LabelGroup.Login]: loginLabels,
};

/** What any screen may say. */
const shared = [LabelGroup.AppStartComman, LabelGroup.spokenNames];

const shortPause = 3000;
const longPause = 60_000;

/** Brings the texts of a screen, once for each language and language version, and keeps them on the device. */
@Service()
export class LabelService {
  private readonly values = inject(Values);
  private readonly session = inject(StoredSession);
  private readonly storage = inject(LocalStorageService);
  private readonly labels = inject(AppLanguageValues);
  /** Texts that did not come. */
  private readonly missing = new Set<LabelGroup>();
  private readonly underWay = new Map<LabelGroup, Promise<boolean>>();
  /** Groups that have no new keys, or whose new keys this run has asked for. */
  private readonly whole = new Set<LabelGroup>();
  private hasAskedForShared = false;
  private nextTry?: ReturnType<typeof setTimeout>;
  private pause = shortPause;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.nextTry));
  }

  /** Answers whether the group's texts are there; screens go on either way, and take on what comes later. */
  fetchLanguageGroupWise(group: LabelGroup): Promise<boolean> {
    const asked = this.underWay.get(group) ?? this.fetch(group).finally(() => this.underWay.delete(group));
    this.underWay.set(group, asked);
    return asked;
  }

  private async fetch(group: LabelGroup): Promise<boolean> {
    this.dropOutdated();
    this.missing.delete(group);
    if (!this.labels.labelGroupFachedNames.includes(group)) {
      const { selectedLanguageId: language, currentLanguageVersion: version } = this.values;
      const entries = await this.request(group, language);
      if (language !== this.values.selectedLanguageId || version !== this.values.currentLanguageVersion) return this.fetch(group);
      if (!entries) {
        this.tryAgainLater(group);
        return false;
      }
      this.setLanguageGroupPrefrence(group, entries);
    } else if (!this.whole.has(group)) void this.fetchNew(group);
    this.whole.add(group);
    this.fetchShared();
    return true;
  }

  /** What the device has kept may be from before an update, which has brought more keys. */
  private async fetchNew(group: LabelGroup): Promise<void> {
    const { selectedLanguageId: language } = this.values;
    const entries = await this.request(group, language, true);
    if (entries?.length && language === this.values.selectedLanguageId) this.setLanguageGroupPrefrence(group, entries);
  }

  /** They follow the first texts of a screen, and no screen waits for them. */
  private fetchShared(): void {
    if (this.hasAskedForShared) return;
    this.hasAskedForShared = true;
    for (const group of shared) void this.fetchLanguageGroupWise(group);
  }

  /** The member tries again: so do the texts. */
  fetchMissing(): void {
    clearTimeout(this.nextTry);
    for (const group of [...this.missing]) void this.fetchLanguageGroupWise(group);
  }

  /** Seldom, where the server has no texts at all. */
  private tryAgainLater(group: LabelGroup): void {
    this.missing.add(group);
    clearTimeout(this.nextTry);
    this.nextTry = setTimeout(() => {
      this.pause = Math.min(2 * this.pause, longPause);
      this.fetchMissing();
    }, this.pause);
  }

  /** The text of a key; empty when there is none. */
  getLanguageResoureString(key: string): string {
    return this.labels.find(key) ?? '';
  }

  hasLabels(): boolean {
    return this.labels.labelGroupFachedNames.length > 0;
  }

  /** Takes the labels that the device has kept. */
  restore(): void {
    const labels = this.storage.getLocalstorageNotEncrypted<LabelEntry>(keys.languageLabels);
    const groups = this.storage.getLocalstorageNotEncrypted<number>(keys.fetchedLabelGroupNames);
    if (labels && groups) this.labels.replace(labels, groups);
    else this.empty();
    this.readLocalPreferences();
  }

  readLocalPreferences(): void {
    this.values.selectedLanguageId = this.storedNumber(keys.selectedLanguageId);
    this.values.fetchedLanguageId = this.storedNumber(keys.fetchedLanguageId);
    this.values.runningLanguageVersion = this.storedNumber(keys.runningLanguageVersion);
  }

  /** Forgets every text, so that each is asked for again. */
  empty(): void {
    this.hasAskedForShared = false;
    this.labels.replace([], []);
    this.storage.setPlainList(keys.languageLabels, []);
    this.storage.setPlainList(keys.fetchedLabelGroupNames, []);
  }

  private dropOutdated(): void {
    const { currentLanguageVersion, runningLanguageVersion, fetchedLanguageId, selectedLanguageId } = this.values;
    if (currentLanguageVersion === runningLanguageVersion && fetchedLanguageId === selectedLanguageId) return;
    this.empty();
    this.values.fetchedLanguageId = selectedLanguageId;
  }

  /** Goes past the transport: it needs no login, and its address has a single slash after the API base. */
  private async request(group: LabelGroup, language: number | null, onlyNew = false): Promise<LabelEntry[] | undefined> {
    const names = firstLists[group] ?? (await import('./key-lists').catch(() => undefined))?.keyLists[group];
    const LabelNames = onlyNew ? names?.filter((name) => this.labels.find(name) === undefined) : names;
    if (!LabelNames?.length) return undefined;
    const answer = await fetchJson(`${this.values.getApiUrl()}${Controller.commonUtility}/${Action.getLabels}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ LanguageId: language === 0 ? 1 : language, LabelNames }),
    });
    if (!answer.ok) return undefined;
    const { LanguageLabels } = (answer.body ?? {}) as { LanguageLabels?: unknown };
    return Array.isArray(LanguageLabels) ? LanguageLabels : undefined;
  }

  private setLanguageGroupPrefrence(group: LabelGroup, entries: LabelEntry[]): void {
    const { currentLanguageVersion, selectedLanguageId } = this.values;
    this.pause = shortPause;
    this.labels.append(entries, group);
    this.storage.setPlainList(keys.fetchedLabelGroupNames, [...this.labels.labelGroupFachedNames]);
    this.storage.setPlainList(keys.languageLabels, [...this.labels.labelNames]);
    this.storage.setLocalstorage(keys.runningLanguageVersion, JSON.stringify(currentLanguageVersion));
    this.session.note(keys.selectedLanguageId, JSON.stringify(selectedLanguageId));
    this.storage.setLocalstorage(keys.fetchedLanguageId, JSON.stringify(selectedLanguageId));
    this.values.runningLanguageVersion = currentLanguageVersion;
  }

  private storedNumber(name: typeof keys.selectedLanguageId | typeof keys.fetchedLanguageId | typeof keys.runningLanguageVersion) {
    const value = this.storage.getStoredJson(name);
    return typeof value === 'number' ? value : null;
  }
}
