/*
 * Shows one of three trees, chosen by the route, and lets the member walk through it, search it,
 * turn the phone or register a newcomer at a free place. Taps arrive as nodes on an event channel
 * that is listened to only between entering and leaving the screen. A node with a member goes to
 * the shared MemberTree, which loads and holds what is shown; an open one is written into Values
 * for the sign-up screen. Differences between the trees come from the chosen kind.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import arrowBackCircle from 'ionicons/arrow-back-circle.svg';
import arrowForwardCircle from 'ionicons/arrow-forward-circle.svg';
import arrowUp from 'ionicons/arrow-up.svg';
import chevronBack from 'ionicons/chevron-back.svg';
import chevronForward from 'ionicons/chevron-forward.svg';
import optionsOutline from 'ionicons/options-outline.svg';
import phoneLandscapeOutline from 'ionicons/phone-landscape-outline.svg';
import phonePortraitOutline from 'ionicons/phone-portrait-outline.svg';
import { type Orientation, OrientationLock } from '../core/device/orientation-lock';
import { Dialogs } from '../core/dialogs/dialogs';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import type { MemberSearchMatch } from '../core/server/records/report-records';
import { EventService } from '../core/state/event-service';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { NoteComponent } from '../core/widgets/note';
import { PictureDirective } from '../core/widgets/picture';
import { TryAgainComponent } from '../core/widgets/try-again';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { GenerationTreeFilterPage, type TreeFilterResult } from './generation-tree-filter-page';
import { MemberTree } from './member-tree';
import { newcomerAt } from './newcomer-place';
import { TreeElementComponent } from './tree-element';
import type { Tree, TreeNode } from './tree-records';
import { trees, type TreeKind } from './trees';

/** The member's network as a tree: who stands where, and which place is free. */
@Component({
  selector: 'app-tree-view',
  imports: [
    AppHeaderComponent, CustomLoaderComponent, IonButton, IonContent, IonIcon, LabelNamePipe, NgTemplateOutlet, NoteComponent,
    PictureDirective, TreeElementComponent, TryAgainComponent,
  ],
  templateUrl: './tree-view-page.html',
  styleUrls: ['./tree-view-page.scss', './binary-tree.scss', './generation-tree.scss'],
})
export class TreeViewPage {
  private readonly dialogs = inject(Dialogs);
  private readonly events = inject(EventService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly orientation = inject(OrientationLock);
  private readonly values = inject(Values);

  /**
   * Has to stay above the fields that follow, whose initializers read it. The route data must name
   * a key of trees.
   */
  protected readonly kind: TreeKind = trees[inject(ActivatedRoute).snapshot.data['tree'] as keyof typeof trees];
  protected readonly tree = new MemberTree(this.kind);
  protected readonly entry = screenEntry([LabelGroup.TreeView], { load: () => this.tree.load() });
  private readonly width = this.kind.type === 'Binary' ? 2 : 3;
  /**
   * The last place that has others below it. Binary: 2 * 6 + 2 = 14, the last of fifteen places;
   * generation: 3 * 3 + 3 = 12, the last of thirteen.
   */
  protected readonly lastParent = this.kind.type === 'Binary' ? 6 : 3;
  /** What a tap on the button turns the phone to. */
  protected readonly turnsTo = signal<Orientation>('landscape');
  /**
   * Preselects the member in the next search dialog; filter decides whether a Clear forgets it.
   */
  private soughtLast?: MemberSearchMatch;
  private stopListening?: () => void;

  constructor() {
    addIcons({
      arrowBackCircle, arrowForwardCircle, arrowUp, chevronBack, chevronForward, optionsOutline, phoneLandscapeOutline, phonePortraitOutline,
    });
  }

  ionViewWillEnter(): void {
    // Not in the constructor: a tree that this one takes the place of would then turn the phone upright again.
    if (this.kind.landscape && !this.entry.ready()) this.lockScreenOrientation();
    const channel = this.kind.type === 'Binary' ? this.events.getBinaryTreeOfMember : this.events.getTreeOfMember;
    // Ends an earlier subscription first, so that entering twice without leaving does not handle
    // each tap twice.
    this.stopListening?.();
    this.stopListening = channel.subscribe((node) => this.open(node));
  }

  /** Trees may lie on their side; the next screen stands upright. */
  ionViewWillLeave(): void {
    // Stops the taps and tells the tree that the screen is left, after which an answer still on
    // its way no longer changes it. The turn button starts over at landscape because the phone is
    // upright again.
    this.stopListening?.();
    this.tree.leave();
    this.orientation.turn('portrait');
    this.turnsTo.set('landscape');
  }

  /** The places below one, in the order in which the server sends them all. */
  protected childrenOf(place: number): number[] {
    // With two below each, place 2 gives 5 and 6; with three, place 1 gives 4, 5 and 6.
    return Array.from({ length: this.width }, (_, at) => place * this.width + at + 1);
  }

  /** The server may leave places out, the first one too. */
  protected isAnyThere(places: number[], { places: nodes }: Tree): boolean {
    // An index past the end of a short reply reads as undefined and counts as missing, just like
    // null.
    return places.some((place) => nodes[place]);
  }

  protected sideOf(place: number): string {
    // In the binary tree the left place below n is 2n + 1 and so always odd: 5 is Left, 6 is
    // Right. The top, place 0, has no side, nor has any place of a generation tree.
    return this.kind.type === 'Binary' && place ? (place % 2 ? 'Left' : 'Right') : '';
  }

  protected lockScreenOrientation(): void {
    // The direction flips only when the turn succeeded; otherwise the button would offer the way
    // the phone already lies.
    if (this.orientation.turn(this.turnsTo())) this.turnsTo.update((last) => (last === 'landscape' ? 'portrait' : 'landscape'));
  }

  protected async filter(): Promise<void> {
    const inputs = { rules: this.kind.search, selected: this.soughtLast?.MJD_MemNo ?? '' };
    const result = await this.dialogs.open<TreeFilterResult>(GenerationTreeFilterPage, inputs);
    // No result means that the dialog was dismissed, and the tree stays. A result without a member
    // is a Clear and goes on.
    if (!result) return;
    // After a search for VM9 and a Clear, the binary tree still offers VM9 in the dialog, while
    // the other two start empty.
    if (result.member || !this.kind.search.outlivesClear) this.soughtLast = result.member;
    void this.tree.jump(result.member?.MJD_MemID);
  }

  private open(node: TreeNode): void {
    // A member takes precedence over IsAvailable. A node with neither, the N/A place, does
    // nothing.
    if (node.MemId) void this.tree.enter(node.MemId);
    else if (node.IsAvailable) this.register(node);
  }

  /** Hands the place to registration, or says that nobody can be registered there. */
  private register(node: TreeNode): void {
    // The plan is compared as text, so 3 and "3" are the same. A missing plan becomes "null" or
    // "undefined", which no list of closed plans holds.
    const place = this.kind.closedPlans?.includes(String(node.PlanType)) ? undefined : newcomerAt(node);
    if (!place) return this.feedback.showFailure({ text: 'This facility currently not available.', refused: true });
    // Written before navigating, because the route itself carries only isPlaced and not the place.
    Object.assign(this.values, place);
    void this.navigator.root('/sign-up', { isPlaced: true });
  }
}
