/*
 * Shows the details of one tree member as captioned rows in a dialog, following the list of rows
 * that came with the tree. The code of each row is resolved against the member's node into one or
 * more texts, the second of which is drawn behind a colon. The rows are computed from the inputs
 * and the width of the second column from the rows, so a changed input renews both.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import closeOutline from 'ionicons/close-outline.svg';
import { Dialogs } from '../core/dialogs/dialogs';
import { entryById, Values } from '../core/state/values';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { getDataValue } from './member-details';
import type { Figure, TreeNode, TreePopupRows } from './tree-records';

/** What the server tells of a member in a tree; it chooses the rows. */
@Component({
  selector: 'app-tree-view-member-details',
  imports: [IonButton, IonIcon, LabelNamePipe],
  template: `
    <header>
      <h2>Member Details</h2>
      <ion-button fill="clear" [attr.aria-label]="'Close' | labelname" (click)="closeModel()"><ion-icon slot="icon-only" name="close-outline" aria-hidden="true" /></ion-button>
    </header>
    <dl [class.stacked]="genrationTreeDetail()" [style.--figures.ch]="widest()">
      @for (row of rows(); track $index) {
        <div>
          <dt>{{ row.caption }}</dt>
          <dd>
            {{ row.detail[0] }}
            @if (row.detail.length > 1) {
              : <span>{{ row.detail[1] }}</span>
            }
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    /* Ionic counts a sheet's sides as free of the camera. */
    :host { --left: var(--safe-area-inset-left, env(safe-area-inset-left)); --right: var(--safe-area-inset-right, env(safe-area-inset-right)); }
    :host {
      display: block;
      max-height: 88dvh;
      padding: var(--s2) max(var(--gutter), var(--right)) calc(var(--s4) + var(--ion-safe-area-bottom, 0px)) max(var(--gutter), var(--left));
      overflow-y: auto;
      background: var(--surface);
    }
    header { display: flex; align-items: center; justify-content: space-between; }
    header ion-button { margin-inline-end: -12px; --color: var(--text); }
    h2 { font: var(--t-title); }
    dl > div { display: flex; flex-wrap: wrap; column-gap: var(--s4); padding: var(--s2) 0; }
    dl > div + div { border-top: 1px solid var(--line); }
    dt { font: var(--t-small); line-height: 1.45rem; color: var(--soft); }
    dd { flex: 1 1 min-content; max-width: 100%; text-align: end; overflow-wrap: break-word; }
    dd span { display: inline-block; min-width: var(--figures); text-align: start; }
    .stacked > div { display: block; }
    .stacked dd { font: var(--t-strong); text-align: start; }
  `,
})
export class TreeViewMemberDetailsPage {
  private readonly dialogs = inject(Dialogs);
  private readonly currencies = inject(Values).availableCurrency;

  /**
   * The inputs are filled by TreeElementComponent.viewMemberInfo under exactly these names. The
   * empty default lets the rows be computed even when no member is given.
   */
  readonly MemberInfo = input<TreeNode>({});
  readonly PopupInfo = input<TreePopupRows>();
  /** Single figures in place of those of two legs. */
  readonly genrationTreeDetail = input(false);
  /**
   * Comes from the icon set of the tree and may be a number or a string, hence the conversion
   * before the lookup in rows.
   */
  readonly customerCurrencyId = input<Figure>();

  /**
   * Order and captions are those of the server's table. Without a table the list is empty, and
   * widest then falls back on its 0, where Math.max without arguments would give -Infinity. With
   * second texts "1250" and "75" widest is 4, which the template sets as a minimum width of 4ch.
   */
  protected readonly rows = computed(() => {
    const currency = entryById(this.currencies, Number(this.customerCurrencyId())).Symbol;
    return (this.PopupInfo()?.Table ?? []).map(({ ID, Info }) => ({
      caption: Info,
      detail: getDataValue(ID, this.MemberInfo(), this.genrationTreeDetail(), currency),
    }));
  });
  /** Signs in the longest figure behind a colon: the colons stand in line. */
  protected readonly widest = computed(() => Math.max(0, ...this.rows().map(({ detail }) => detail[1]?.length ?? 0)));

  constructor() {
    addIcons({ closeOutline });
  }

  /**
   * Closes without a result; viewMemberInfo does not wait for one.
   */
  protected closeModel(): void {
    void this.dialogs.close();
  }
}
