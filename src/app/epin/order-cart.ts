import { computed, DestroyRef, inject, signal } from '@angular/core';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import type { Outcome } from '../core/server/reply';
import { ownTexts } from '../labels/own-texts';
import type { CartLine, EpinRequestModel } from './epin-records';
import { EpinService } from './epin-service';
import { orderTotals } from './order-totals';

/** What a change has led to: the server's order is to be asked for anew, or not, and the member is told something. */
interface Change {
  renews: boolean;
  text?: string;
}

/** After a refusal all is as it was; without an answer nobody knows. */
const changeBy = (outcome: Outcome<unknown>): Change => (outcome.ok ? { renews: true } : { renews: !outcome.refused, text: outcome.text });

/**
 * The vouchers of an order while it is put together. The server keeps them: after a change the whole order comes anew. Changes go
 * out one after the other, so that the last one counts.
 */
export class OrderCart {
  private readonly epin = inject(EpinService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly screen = inject(DestroyRef);
  private readonly text = ownTexts({
    'admin.epin.entergreaterthanzeroforgenerateepin': 'Enter a quantity greater than zero.',
    'Epinsetting.Validation.MaxNumberQuntityOnRequestAllowed': 'This is more than you may order of this voucher.',
  });

  /** As the server sent it last: before there are vouchers, merely the settings. */
  readonly model = signal<EpinRequestModel | undefined>(undefined);
  readonly lines = computed(() => this.model()?.epinRequestModelList?.Data ?? []);
  readonly sums = computed(() => orderTotals(this.model()?.epinRequestModelList?.epinRequestTotalDetails));
  readonly isFree = computed(() => this.lines().length > 0 && this.sums().totals.HPaybleAmount === 0);
  private mostOfAVoucher = 0;

  /** Quantities that the member has typed, by voucher, until the server's order shows what became of them. */
  private readonly typed = signal<Readonly<Record<number, string | undefined>>>({});
  /** Typed quantities that are on their way to the server, by voucher. */
  private readonly sent = new Map<number, string>();
  private readonly waiting = signal(0);
  private last = Promise.resolve();
  private isOutdated = false;
  readonly isBusy = computed(() => this.waiting() > 0);

  /** Starts with the settings and without vouchers. */
  open(settings: EpinRequestModel): void {
    this.mostOfAVoucher = Number(settings.MaxRequestAllowed);
    this.typed.set({});
    this.isOutdated = false;
    this.model.set({ ...settings, epinRequestModelList: null });
  }

  /** The vouchers have been ordered. */
  empty(): void {
    this.model.update((model) => ({ ...model, epinRequestModelList: null }));
  }

  reload(): void {
    this.change(() => ({ renews: true }));
  }

  remove({ VoucherDetailId }: CartLine): void {
    this.change(async () => changeBy(await this.epin.DeletePinVoucherInPlaceOrder(VoucherDetailId)));
  }

  quantityOf({ VoucherDetailId, Quantity }: CartLine): string {
    return this.typed()[VoucherDetailId] ?? String(Quantity);
  }

  type({ VoucherDetailId }: CartLine, text: string): void {
    this.typed.update((typed) => ({ ...typed, [VoucherDetailId]: text }));
  }

  /** The digits from 1 to 9 send what the field holds at once; all else waits until the member leaves it. */
  releaseKey(line: CartLine, key: string): void {
    if (/^[1-9]$/.test(key)) this.send(line.VoucherDetailId);
  }

  leave(line: CartLine): void {
    this.send(line.VoucherDetailId);
  }

  /** Sends what was typed and asks for what did not come. Answers whether the order that shows is the one that the server has. */
  settle(): boolean {
    for (const id of Object.keys(this.typed())) this.send(Number(id));
    if (this.isOutdated && !this.isBusy()) this.reload();
    return !this.isBusy();
  }

  private send(id: number): void {
    const text = this.typed()[id];
    if (text === undefined || this.sent.get(id) === text) return;
    this.sent.set(id, text);
    this.change(() => (this.sent.get(id) === text ? this.order(id, text) : { renews: false }));
  }

  private async order(id: number, text: string): Promise<Change> {
    const quantity = /^\d+$/.test(text) ? Number(text) : 0;
    if (!quantity) return { renews: true, text: text && this.text('admin.epin.entergreaterthanzeroforgenerateepin') };
    const before = this.lines().find(({ VoucherDetailId }) => VoucherDetailId === id);
    if (!this.isOutdated && Number(before?.Quantity) === quantity) return { renews: false };
    const ordered = await this.epin.GetTotalQuantityOfRequest(id);
    if (!ordered.ok) return { renews: true, text: ordered.text };
    if (Number(ordered.data) + quantity > this.mostOfAVoucher) return { renews: true, text: this.text('Epinsetting.Validation.MaxNumberQuntityOnRequestAllowed') };
    return changeBy(await this.epin.UpdateQuntityPinVoucherInPlaceOrder(id, quantity));
  }

  private change(work: () => Change | Promise<Change>): void {
    this.waiting.update((count) => count + 1);
    this.last = this.last.then(async () => {
      if (this.screen.destroyed) return;
      const { renews, text } = await work();
      this.isOutdated ||= renews;
      this.tell(text);
      if (this.waiting() === 1) await this.renew();
      this.waiting.update((count) => count - 1);
    });
  }

  /** Nothing else is on its way: the fields show what the server has, but for what is typed in the meantime. */
  private async renew(): Promise<void> {
    const settled = [...this.sent];
    if (this.isOutdated) {
      const outcome = await this.epin.GetPinVoucherInPlaceOrderList();
      this.isOutdated = !outcome.ok;
      if (!outcome.ok) this.tell(outcome.text);
      else if (outcome.data.passwordSet) this.model.set(outcome.data.result);
    }
    for (const [id, text] of settled) {
      if (this.sent.get(id) === text) this.sent.delete(id);
      if (this.typed()[id] === text) this.typed.update((typed) => ({ ...typed, [id]: undefined }));
    }
  }

  /** Who has left the screen is told nothing more of it. */
  private tell(text = ''): void {
    if (!this.screen.destroyed) this.feedback.showErrorToast(text);
  }
}
