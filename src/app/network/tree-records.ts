/** As the server writes it. */
export type Figure = number | string;

/** What stands in the two legs, in all and paid. */
export type Sides<Name extends string> = Record<`${'' | 'Confirm'}${'Left' | 'Right'}${Name}`, Figure>;
export type Own<Name extends string> = Record<`${'' | 'Confirm'}Own${Name}`, Figure>;

/** One place of a tree, with a member, open to a newcomer, or neither. */
export interface TreeNode extends Partial<Sides<'Count' | 'PV' | 'BV' | 'Sale'> & Own<'PV' | 'BV' | 'Sale'>> {
  MemId?: Figure | null;
  MemNo?: string | null;
  MemName?: string | null;
  MemStatus?: Figure | null;
  /** Chooses the icon. */
  MemImgTypeId?: number | null;
  /** A newcomer can be placed here. */
  IsAvailable?: boolean | null;
  /** The signed-in member has brought this one in. */
  IsDirect?: boolean | null;
  /** Under whom an open place hangs, and in which leg. */
  AdjustedToId?: Figure | null;
  AdjustedToMemNo?: string | null;
  AdjustedToName?: string | null;
  MemPosition?: Figure | null;
  /** Who sponsors a newcomer at an open place of a generation tree. */
  SponsorId?: Figure | null;
  PlanType?: string | null;
  /** How many the member at the root of a generation tree has sponsored. */
  directCount?: number | null;
  DOJ_DDMMYYYY?: string;
  DOB_DDMMYYYY?: string;
  SponsorName?: string | null;
  SponsorMemNo?: string | null;
  PackageName?: string;
  MemJoiningAmount?: Figure;
  AwardName?: string | null;
  UpgradePackageName?: string | null;
}

/** The pictures of the member states, and which of them the legend lists. Some replies leave the pictures out. */
export interface TreeIconSet {
  AvailableIconUrl?: string;
  PaidIconUrl?: string;
  creditIconUrl?: string;
  redIconUrl?: string;
  PartialIconUrl?: string;
  FreeIconUrl?: string;
  BlockedIconUrl?: string;
  TreeViewStatus?: unknown[];
  currentCurrencyId?: Figure;
}

/** What the details of a member tell: a field code and its caption for each row. */
export interface TreePopupRows {
  Table: { ID: number; Info: string }[];
}

export interface Tree {
  places: (TreeNode | null)[];
  icons: TreeIconSet;
  details?: TreePopupRows;
}

export interface GenerationTreeRequest {
  /** The member at the top; 0 is the one who is signed in. */
  memId: Figure;
  /** How many of the top member's directs come before the first one shown. */
  pageNo: number;
  /** 1 asks for the pictures too. */
  isStatusImg: 0 | 1;
}
