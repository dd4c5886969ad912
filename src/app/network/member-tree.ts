import { computed, inject, signal } from '@angular/core';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Values } from '../core/state/values';
import { legendOf } from './member-status';
import { MyNetworkService } from './my-network-service';
import type { Figure, Tree, TreeNode } from './tree-records';
import type { TreeKind } from './trees';

/** Where in the network a tree stands. */
interface Position {
  memId: Figure;
  /** How many directs of the member at the top come before the first one shown. */
  pageNo: number;
  wayBack: readonly Figure[];
}

/** How many directs stand side by side. */
const atOnce = 3;

/** The tree on show and the ways from it to others. A step counts only once its tree has come. */
export class MemberTree {
  private readonly network = inject(MyNetworkService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly ownId = Number(inject(Values).memId);

  readonly shown = signal<Tree | undefined>(undefined);
  private readonly at = signal<Position>({ memId: 0, pageNo: 0, wayBack: [] });
  private readonly coming = signal<(Position & { hides: boolean }) | undefined>(undefined);
  private readonly hasFailed = signal(false);

  readonly isLoading = computed(() => !!this.coming());
  /** The loader stands where the tree was or will be. */
  readonly isAway = computed(() => !!this.coming() && (!this.shown() || !!this.coming()?.hides));
  readonly legend = computed(() => (this.kind.legendWaits && (this.coming() || this.hasFailed()) ? [] : legendOf(this.shown()?.icons ?? {})));
  readonly hasWayUp = computed(() => this.at().wayBack.length > 0);
  readonly hasPrevious = computed(() => this.at().pageNo > 0);
  readonly hasNext = computed(() => !!this.kind.pages && Number(this.shown()?.places[0]?.directCount) - this.at().pageNo > atOnce);

  constructor(private readonly kind: TreeKind) {
    this.at.update((at) => ({ ...at, memId: this.idOf(kind.first) }));
  }

  /** Draws the tree when its screen is entered, and again after a failure. */
  load(): Promise<void> {
    return this.go(this.kind.startsAnew ? { ...this.at(), memId: this.idOf(this.kind.first) } : this.at());
  }

  /** The member has gone to another screen: what is still on the way changes nothing. */
  leave(): void {
    this.coming.set(undefined);
  }

  /** To the tree of a member in this one. */
  enter(memId: Figure): Promise<void> {
    const { memId: left, wayBack } = this.at();
    const step = { left, entered: memId }[this.kind.wayBack ?? 'left'];
    return this.go({ memId, pageNo: 0, wayBack: this.kind.wayBack ? [...wayBack, step] : [] }, this.kind.tapHides);
  }

  up(): Promise<void> {
    const { wayBack } = this.at();
    const rest = wayBack.slice(0, -1);
    const memId = this.kind.wayBack === 'left' ? wayBack.at(-1) : rest.at(-1);
    return this.go({ memId: memId ?? this.idOf(this.kind.first), pageNo: 0, wayBack: rest }, true);
  }

  next(): Promise<void> {
    return this.go({ ...this.at(), pageNo: this.at().pageNo + atOnce });
  }

  previous(): Promise<void> {
    return this.go({ ...this.at(), pageNo: this.at().pageNo - atOnce });
  }

  /** To a member who was sought, or back to the signed-in one. The way up stays as it was. */
  jump(memId: Figure = this.idOf(this.kind.cleared)): Promise<void> {
    return this.go({ ...this.at(), memId, pageNo: 0 });
  }

  isComing({ MemId }: TreeNode): boolean {
    return !!MemId && this.coming()?.memId === MemId;
  }

  private async go(to: Position, hides = false): Promise<void> {
    const step = { ...to, hides };
    if (JSON.stringify(step) === JSON.stringify(this.coming())) return;
    this.coming.set(step);
    this.hasFailed.set(false);
    const knowsPictures = this.kind.picturesOnce && to === this.at() && this.shown();
    const outcome = await this.kind.load(this.network, { ...to, isStatusImg: knowsPictures ? 0 : 1 });
    if (this.coming() !== step) return;
    this.coming.set(undefined);
    this.hasFailed.set(!outcome.ok);
    if (!outcome.ok) return this.tell(outcome);
    this.at.set(to);
    this.shown.update((before) => (before && !outcome.data.icons.PaidIconUrl ? { ...before, places: outcome.data.places } : outcome.data));
  }

  private tell({ text, refused }: { text: string; refused?: true }): void {
    if (refused && this.kind.refusalsInAlert) this.feedback.showFailure({ text, refused: true });
    else this.feedback.showErrorToast(text);
  }

  private idOf(who: 'own' | 0): number {
    return who && this.ownId;
  }
}
