import type { DeviceStore } from '../../core/device/device-store';
import type { Choice } from '../../core/server/records/address-records';

/** What a filter was last applied with. It stays on the device, for the next screen and the next member. */
class LastChoice {
  constructor(
    private readonly flag: string,
    private readonly name: string,
    private readonly clears: boolean,
  ) {}

  /** Only what is on offer counts: it may be another member's. */
  find(store: DeviceStore, offer: readonly Choice[]): string | number | undefined {
    const last = store.getItem(this.flag) === 'true' ? store.getItem(this.name) : undefined;
    return offer.find(({ Value }) => String(Value) === last)?.Value;
  }

  /** Undefined once the filter was cleared. */
  keep(store: DeviceStore, value: string | number | undefined): void {
    if (value === undefined && this.clears) [this.flag, this.name].forEach((name) => store.removeItem(name));
    else store.setItem(this.flag, String(value !== undefined));
    if (value !== undefined) store.setItem(this.name, String(value));
  }
}

export const lastLevelPayout = new LastChoice('filterAppliedLevel', 'previousSelectedLevel', false);
export const lastScheme = new LastChoice('filterApplied', 'previousSelected', true);
