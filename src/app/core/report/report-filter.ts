import { EnvironmentInjector, inject, InjectionToken, Injector, signal, type Signal, type Type, type WritableSignal } from '@angular/core';
import { Dialogs } from '../dialogs/dialogs';
import { enterAnimatiFilterModal, leaveanimationFilterModal } from '../feedback/filter-animation';

/** How a filter dialog ended; neither is set while a report shows everything. `ReportFilter` adds it to what a dialog chooses, and the lists of e-pins send it along. */
export interface FilterModel {
  isFilterApply: boolean;
  isFilterClear: boolean;
}

/** Given to the dialogs of filters that keep what was chosen: takes the fields as the member fills them. */
export const keepChoices = new InjectionToken<(choices: object) => void>('keepChoices');

export interface ReportFilterOptions<M, C> {
  /** The report without a filter. */
  blank: M;
  /** What the dialog offers before the first reply brings lists, such as plans and payouts. */
  choices?: C;
  /** Loads the dialog, which edits a copy and answers through `app-filter-frame`. */
  dialog: () => Promise<Type<{ filter: Signal<M>; choices?: Signal<C> }>>;
  /** What was chosen stays for the next time, even when the dialog is merely closed. */
  keepsChoices?: true;
  /** Loads the report again. */
  changed: () => void;
}

/** What narrows a report, and the dialog that changes it. */
export class ReportFilter<M extends object, C = undefined> {
  private readonly dialogs = inject(Dialogs);
  private readonly parent = inject(EnvironmentInjector);
  readonly model: WritableSignal<M & FilterModel>;
  private readonly blank: M & FilterModel;
  /** Lists that arrive with a reply: set them here, and the dialog gets them as its input `choices`. Neither Clear nor a refresh takes them away. */
  readonly choices: WritableSignal<C>;

  constructor(private readonly options: ReportFilterOptions<M, C>) {
    this.blank = { ...options.blank, isFilterApply: false, isFilterClear: false };
    this.model = signal(this.blank);
    this.choices = signal(options.choices as C);
  }

  /** As after Clear, but nothing is loaded. */
  reset(): void {
    this.model.set(this.blank);
  }

  /** Nothing is loaded when the dialog is merely closed. */
  async open(): Promise<void> {
    const keep = (choices: M) => this.model.update((model) => ({ ...model, ...choices }));
    const providers = this.options.keepsChoices ? [{ provide: keepChoices, useValue: keep }] : [];
    const injector = Injector.create({ parent: this.parent, providers });
    const look = { injector, enterAnimation: enterAnimatiFilterModal, leaveAnimation: leaveanimationFilterModal };
    const inputs = { filter: this.model(), ...(this.choices() && { choices: this.choices() }) };
    const data = await this.dialogs.open<M & FilterModel>(this.options.dialog(), inputs, look);
    if (!data) return;
    this.model.set(data.isFilterApply ? data : this.blank);
    this.options.changed();
  }
}
