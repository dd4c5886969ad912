/*
 * Lets one screen go on with a list of pins that another has begun. PinPicker takes the model
 * handed over, shows its rows first, fetches further ones through the options' load and read, and
 * gives everything back with handBack. The component only draws the picker's list and filter and
 * passes clicks on. Requests are built from the picker's private model; the filter has a model of
 * its own, which is copied over when a filter is applied.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import checkmark from 'ionicons/checkmark.svg';
import { Navigator } from '../core/navigation/navigator';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { ReportFilter, type ReportFilterOptions } from '../core/report/report-filter';
import { screenEntry } from '../core/screen/screen-entry';
import { failure, type Guarded, type Outcome, serverError, success } from '../core/server/reply';
import { fromJsonText, type JsonText } from '../core/state/json-text';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import type { RecordRow } from '../core/widgets/record-card';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { PinListModel } from './epin-records';
import { PinCardComponent } from './pin-card';

export interface PinPickerOptions<M extends PinListModel, R> {
  /** The screen that hands its list over, and gets it back. */
  opener: string;
  /**
   * Fills in whatever the handed model lacks, and serves as the filter's blank state.
   */
  blank: M;
  rows: readonly RecordRow<M['EPinList'][number]>[];
  dialog: ReportFilterOptions<M, undefined>['dialog'];
  keepsChoices?: true;
  load: (request: M) => Promise<Outcome<Guarded<R>>>;
  /** What the reply brings for the list: its rows, and what the filter offers. */
  read: (reply: R) => Partial<M> & Pick<M, 'EPinList'>;
  /**
   * Called before the picker goes back, so it only has to pass the model on and need not navigate.
   */
  handBack: (model: M) => void;
}

/** Goes on with a list of pins that another screen has begun, and hands it back with its ticks. Create it where a screen's fields are. */
export class PinPicker<M extends PinListModel, R> {
  private readonly navigator = inject(Navigator);
  /**
   * The path at the time of creation; handBack compares it with where the navigator is heading.
   */
  private readonly path = this.navigator.path;
  private readonly handed = handedOver<M>();
  /** The list as the server knows it. The filter's own model may hold choices that were not applied. */
  private model: M;
  /**
   * True until the first load, which is answered from the handed rows without asking the server.
   */
  private isFresh = true;

  readonly list = new PagedList<M['EPinList'][number]>((place) => this.load(place));
  readonly filter: ReportFilter<M>;
  /**
   * With nothing handed over no load is started; leadOn deals with that case.
   */
  readonly entry = screenEntry([LabelGroup.EpinCommon], { load: () => (this.handed ? this.list.restart() : undefined), once: true });
  /**
   * An empty list can still be filtered while a filter is applied, or the member could not undo
   * one that finds nothing.
   */
  readonly canFilter = computed(() => this.list.state() === 'loaded' && (this.list.count() > 0 || this.filter.model().isFilterApply));

  constructor(readonly options: PinPickerOptions<M, R>) {
    const { blank, dialog, keepsChoices } = options;
    this.model = { ...blank, ...this.handed };
    this.filter = new ReportFilter<M>({ blank, dialog, keepsChoices, changed: () => this.narrow() });
    this.filter.model.set(this.model);
  }

  private narrow(): void {
    // The customer is kept from the picker's own model, whatever the filter's model holds.
    this.model = { ...this.filter.model(), CurrentcustomerId: this.model.CurrentcustomerId };
    void this.list.restart();
  }

  /** The opener's rows come first, be they one page or several; the server has the next ones. */
  private async load({ page }: Place) {
    // The flag falls before the rows are returned, so a restart after filtering goes to the server
    // and does not bring the handed rows back.
    if (this.isFresh) {
      this.isFresh = false;
      return success({ rows: this.model.EPinList });
    }
    // After a restart page is 0 and so is StartIndex. Otherwise the model's PageNumber counts, not
    // the list's page: rows handed over with PageNumber 2 are a single page to the list, yet the
    // server has to go on at 2.
    const StartIndex = page && this.model.PageNumber;
    this.model = { ...this.model, StartIndex, EPinList: this.list.pages().flat() };
    const outcome = await this.options.load(this.model);
    if (!outcome.ok) return outcome;
    // The picker has no step that asks for a password, so such a reply is reported as a plain
    // server error.
    if (!outcome.data.passwordSet) return failure(serverError);
    const { EPinList: rows, ...choices } = this.options.read(outcome.data.result);
    // Until this runs the model keeps its old PageNumber, so a page that is asked for again has
    // the same StartIndex.
    const keep = () => {
      this.model = { ...this.model, ...choices, PageNumber: StartIndex + 1 };
      this.filter.model.update((model) => ({ ...model, ...choices }));
    };
    return success({ rows, keep });
  }

  handBack(): void {
    // The rows are taken from the list, because the model's own EPinList was set before the latest
    // page came in.
    this.options.handBack({ ...this.model, EPinList: this.list.pages().flat() });
    // If the navigator is already heading elsewhere, no second navigation is started.
    if (this.navigator.nextPath === this.path) void this.navigator.backTo(this.options.opener);
  }

  /** Without a list there is nothing to pick. */
  leadOn(): void {
    if (!this.handed) void this.navigator.root(this.options.opener);
  }
}

/** Links from outside have the list in their address. */
function handedOver<M extends PinListModel>(): M | undefined {
  // The state of the navigation goes before the address. inject needs an injection context, which
  // is there because a field initializer calls this function.
  const { TransferEPinModel } = inject(Navigator).state<{ TransferEPinModel: JsonText<M> }>();
  const text = TransferEPinModel ?? inject(ActivatedRoute).snapshot.queryParamMap.get('TransferEPinModel');
  try {
    // A missing text is read as null and so ends in the same branch as a text without a list.
    const model = fromJsonText<Partial<M> | null>(text ?? 'null');
    // Only EPinList is checked. Other fields may be missing, and the constructor fills them from
    // the blank model.
    return Array.isArray(model?.EPinList) ? (model as M) : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Needs no handler for ticks, since each card writes them into the record that the list holds. The
 * host has no box of its own, so header and report are laid out as if they stood directly in the
 * page.
 */
@Component({
  selector: 'app-pin-picker',
  imports: [AppHeaderComponent, IonFab, IonFabButton, IonIcon, LabelNamePipe, PinCardComponent, ReportComponent, ReportRow],
  template: `
    @let list = picker().list;
    <app-app-header
      titleText="app.epin.epins"
      [toShowTitle]="picker().entry.labelled()"
      [backButton]="true"
      [toShowFilterButton]="picker().canFilter()"
      [toShowBadge]="picker().filter.model().isFilterApply"
      (openFilter)="picker().filter.open()"
    />
    <app-report [refresher]="false" [counts]="false">
      <app-pin-card *reportRow="let pin of list" [pin]="pin" [amount]="pin.Amount" [rows]="picker().options.rows" />
      @if (list.count()) {
        <ion-fab slot="fixed" horizontal="end">
          <ion-fab-button [attr.aria-label]="'Common.Save' | labelname" (click)="picker().handBack()">
            <ion-icon name="checkmark" aria-hidden="true" />
          </ion-fab-button>
        </ion-fab>
      }
    </app-report>
  `,
  styles: `
    :host { display: contents; }
  `,
})
export class PinPickerComponent<M extends PinListModel, R> {
  readonly picker = input.required<PinPicker<M, R>>();

  constructor() {
    addIcons({ checkmark });
  }
}
