import { Service } from '@angular/core';
import type { PreferencesPlugin } from '@capacitor/preferences';
import { isPhone } from './phone';

/**
 * Texts that outlive the app, answered at once. On a phone its preferences keep them, for iOS may clear what a web view
 * keeps itself; they are read when the app starts.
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
    return this.preferences ? (this.held.get(name) ?? null) : localStorage.getItem(name);
  }

  setItem(name: string, text: string): void {
    if (!this.preferences) return localStorage.setItem(name, text);
    this.held.set(name, text);
    void this.preferences.set({ key: name, value: text });
  }

  removeItem(name: string): void {
    if (!this.preferences) return localStorage.removeItem(name);
    this.held.delete(name);
    void this.preferences.remove({ key: name });
  }
}
