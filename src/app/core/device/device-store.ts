import { Service } from '@angular/core';
import type { PreferencesPlugin } from '@capacitor/preferences';
import { isPhone } from './phone';

/**
 * Texts that outlive the app, answered at once. On a phone its preferences keep them, for iOS may clear what a web view
 * keeps itself; they are read when the app starts. What cannot be kept, in a full or a blocked store, lasts as long as the app runs.
 */
@Service()
export class DeviceStore {
  private readonly held = new Map<string, string>();
  private preferences?: PreferencesPlugin;

  /** Comes before anything reads. Without the preferences the web view has to do. */
  async open(): Promise<void> {
    if (!isPhone()) return;
    try {
      const { Preferences } = await import('@capacitor/preferences');
      const { keys } = await Preferences.keys();
      await Promise.all(keys.map(async (key) => this.held.set(key, (await Preferences.get({ key })).value ?? '')));
      this.preferences = Preferences;
    } catch {
      console.warn('The preferences of the phone cannot be read');
    }
  }

  getItem(name: string): string | null {
    return this.held.get(name) ?? (this.preferences ? null : (tried(() => localStorage.getItem(name)) ?? null));
  }

  setItem(name: string, text: string): void {
    this.held.set(name, text);
    if (this.preferences) return void this.preferences.set({ key: name, value: text }).catch(lost);
    // First, for a text that is out of date must not be there at the next start.
    tried(() => localStorage.removeItem(name));
    if (tried(() => (localStorage.setItem(name, text), true))) this.held.delete(name);
  }

  removeItem(name: string): void {
    this.held.delete(name);
    if (this.preferences) void this.preferences.remove({ key: name }).catch(lost);
    else tried(() => localStorage.removeItem(name));
  }
}

const lost = () => console.warn('The preferences of the phone cannot be written');

/** A browser may refuse its store altogether, or take no more. */
export function tried<T>(use: () => T): T | undefined {
  try {
    return use();
  } catch {
    return undefined;
  }
}
