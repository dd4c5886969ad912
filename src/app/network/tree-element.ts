/*
 * Draws one place of a tree as a member, an open place or an empty one, and turns taps into events
 * or a dialog. A tap on the picture or on an open place publishes the whole node on the channel of
 * its tree type, and the page that listens there decides between loading and registering. Only the
 * details open from here, with the node, the caption rows and the currency handed to the dialog.
 * Node and icon set together give the status, from which the picture and the spoken label follow.
 */
import { Component, computed, inject, input } from '@angular/core';
import informationCircleOutline from 'ionicons/information-circle-outline.svg';
import { Dialogs } from '../core/dialogs/dialogs';
import { firstText } from '../core/server/reply';
import { EventService } from '../core/state/event-service';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { PictureDirective } from '../core/widgets/picture';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { statusOf } from './member-status';
import type { TreeIconSet, TreeNode, TreePopupRows } from './tree-records';
import { TreeViewMemberDetailsPage } from './tree-view-member-details-page';

/** One place of a tree. The tree around it sets the size of the picture (`--face`), of the box (`--box`) and of the letters. */
@Component({
  selector: 'app-tree-element',
  imports: [IonIcon, LabelNamePipe, PictureDirective],
  template: `
    @let node = ElementData();
    @if (node.MemStatus !== null && node.MemStatus !== undefined) {
      <div class="place">
        <button type="button" class="go" [class.coming]="isComing()" [attr.aria-label]="('Show the tree of' | labelname) + ' ' + spoken() + (side() ? ', ' + (side() | labelname) : '')" (click)="getTreeOfMem()">
          <img alt="" [appPicture]="status().url" />
        </button>
        <button type="button" class="more" (click)="viewMemberInfo()">
          <span class="name">@if (node.IsDirect) {<b>*</b>}{{ node.MemName }}</span>
          <span class="no">{{ node.MemNo }}</span>
          <ion-icon name="information-circle-outline" [attr.aria-hidden]="null" [attr.aria-label]="'Details' | labelname" />
        </button>
      </div>
    } @else if (node.IsAvailable) {
      <button type="button" class="place free" (click)="getTreeOfMem()">
        <img [alt]="side() | labelname" [appPicture]="status().url" />
        <span>{{ 'app.common.joinhere' | labelname }}</span>
      </button>
    } @else {
      <div class="place nobody"><img alt="" src="assets/tree-nobody.svg" /><span>N/A</span></div>
    }
  `,
  styleUrl: './tree-element.scss',
})
export class TreeElementComponent {
  private readonly dialogs = inject(Dialogs);
  private readonly events = inject(EventService);
  private readonly labels = inject(LabelService);

  /**
   * A node with any MemStatus, even 0, is drawn as a member. IsAvailable counts only when
   * MemStatus is null or undefined, and a node with neither shows N/A.
   */
  readonly ElementData = input.required<TreeNode>();
  readonly ImageArray = input.required<TreeIconSet>();
  readonly PopupData = input<TreePopupRows>();
  readonly TreeType = input.required<'Binary' | 'Generation'>();
  /** On which side of the member above this one hangs, for those who cannot see the tree. A label key. */
  readonly side = input('');
  /** This member's tree is on the way. */
  readonly isComing = input(false);

  /** A free place may come without a code. */
  protected readonly status = computed(() => {
    // The ?? operator keeps a code of 0 and replaces only null or undefined: an open place with
    // MemImgTypeId null asks for status 0, an empty place that is not open asks for undefined.
    const { MemImgTypeId, IsAvailable } = this.ElementData();
    return statusOf(MemImgTypeId ?? (IsAvailable ? 0 : undefined), this.ImageArray());
  });
  /**
   * Empty parts are dropped before joining, so a member without a status text is read as "Member
   * 5" and not as "Member 5, ".
   */
  protected readonly spoken = computed(() => {
    const status = this.labels.getLanguageResoureString(this.status().name);
    return [firstText(this.ElementData().MemName), status].filter(Boolean).join(', ');
  });

  constructor() {
    addIcons({ informationCircleOutline });
  }

  /** The screen decides what comes of a tap. */
  protected getTreeOfMem(): void {
    // This must be the channel that TreeViewPage subscribes to for the same type; a tap published
    // on the other one would not reach it.
    const channel = this.TreeType() === 'Binary' ? this.events.getBinaryTreeOfMember : this.events.getTreeOfMember;
    channel.publish(this.ElementData());
  }

  protected viewMemberInfo(): void {
    // The keys are the input names of TreeViewMemberDetailsPage, so a rename there has to be made
    // here too. The currency travels with the icon set, not with the node.
    const inputs = {
      MemberInfo: this.ElementData(),
      PopupInfo: this.PopupData(),
      genrationTreeDetail: this.TreeType() === 'Generation',
      customerCurrencyId: this.ImageArray().currentCurrencyId,
    };
    void this.dialogs.open(TreeViewMemberDetailsPage, inputs, { cssClass: 'tree-view-member-detail', breakpoints: [0, 1], initialBreakpoint: 1, handle: false });
  }
}
