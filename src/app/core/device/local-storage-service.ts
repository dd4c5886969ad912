import { inject, Service } from '@angular/core';
import { StringDecryption, StringEncryption } from '../server/cipher';
import { localstorageKeys } from '../server/app-constants';
import { Values } from '../state/values';
import { DeviceStore } from './device-store';

export type StorageKey = (typeof localstorageKeys)[keyof typeof localstorageKeys];

/** What the app keeps on the device, under the app identifier and enciphered but for the label lists. */
@Service()
export class LocalStorageService {
  private readonly values = inject(Values);
  private readonly store = inject(DeviceStore);

  setLocalstorage(name: StorageKey, value: string | number | boolean): void {
    this.store.setItem(this.values.appIdToUse + name, StringEncryption(value));
  }

  /** An entry that cannot be read any more counts as absent and goes. */
  getLocalstorage(name: StorageKey): string | undefined {
    return this.read(name, StringDecryption);
  }

  /** Reads an entry that was written as JSON text. */
  getStoredJson(name: StorageKey): unknown {
    return this.read(name, (text) => JSON.parse(StringDecryption(text)));
  }

  setPlainList(name: StorageKey, list: unknown[]): void {
    this.store.setItem(this.values.appIdToUse + name, JSON.stringify(list));
  }

  getLocalstorageNotEncrypted<T>(name: StorageKey): T[] | undefined {
    return this.read(name, (text) => {
      const list = JSON.parse(text);
      if (!Array.isArray(list)) throw new TypeError('not a list');
      return list as T[];
    });
  }

  removeLocalstorageItem(name: StorageKey): void {
    this.store.removeItem(this.values.appIdToUse + name);
  }

  getCustomerEmail(): string {
    return this.getLocalstorage(localstorageKeys.customerEmail) ?? '';
  }

  private read<T>(name: StorageKey, convert: (text: string) => T): T | undefined {
    const text = this.store.getItem(this.values.appIdToUse + name);
    if (text === null) return undefined;
    try {
      return convert(text);
    } catch {
      this.removeLocalstorageItem(name);
      return undefined;
    }
  }
}
