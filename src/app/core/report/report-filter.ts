import { inject, signal, type Signal, type Type, type WritableSignal } from '@angular/core';
import { Dialogs } from '../dialogs/dialogs';
import { enterAnimatiFilterModal, leaveanimationFilterModal } from '../feedback/filter-animation';

/** How a filter dialog ended; neither is set while a report shows everything. */
export interface FilterModel {
  isFilterApply: boolean;
  isFilterClear: boolean;
}

export interface ReportFilterOptions<M> {
  /** The report without a filter. */
  blank: M;
  /** Loads the dialog, which edits a copy and answers through `app-filter-frame`. */
  dialog: () => Promise<Type<{ filter: Signal<M> }>>;
  /** Loads the report again. */
  changed: () => void;
}

/** What narrows a report, and the dialog that changes it. */
export class ReportFilter<M extends FilterModel> {
  private readonly dialogs = inject(Dialogs);
  readonly model: WritableSignal<M>;

  constructor(private readonly options: ReportFilterOptions<M>) {
    this.model = signal(options.blank);
  }

  /** Nothing changes when the dialog is merely closed. */
  async open(): Promise<void> {
    const look = { enterAnimation: enterAnimatiFilterModal, leaveAnimation: leaveanimationFilterModal };
    const data = await this.dialogs.open<M>(await this.options.dialog(), { filter: this.model() }, look);
    if (!data) return;
    this.model.set(data.isFilterApply ? data : this.options.blank);
    this.options.changed();
  }
}
