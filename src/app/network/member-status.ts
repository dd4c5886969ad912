import type { TreeIconSet } from './tree-records';

/** By the server's status code. One of them has a picture, but no name. */
const statuses: { icon: keyof TreeIconSet; label: string }[] = [
  { icon: 'AvailableIconUrl', label: 'Tree.Status.Available' },
  { icon: 'PaidIconUrl', label: 'Tree.Status.Paid' },
  { icon: 'creditIconUrl', label: 'Tree.Status.Credit' },
  { icon: 'redIconUrl', label: 'Tree.Status.Unpaid' },
  { icon: 'PartialIconUrl', label: '' },
  { icon: 'FreeIconUrl', label: 'Tree.Status.Free' },
  { icon: 'BlockedIconUrl', label: 'Tree.Status.Blocked' },
];

export interface StatusLegend {
  url: string;
  /** A label key. */
  name: string;
}

/** How a status is drawn and called; empty where nothing is known of it. */
export function statusOf(code: unknown, icons: TreeIconSet): StatusLegend {
  const status = statuses[code as number];
  return { url: status ? String(icons[status.icon] ?? '') : '', name: status?.label ?? '' };
}

/** The statuses that the server lists, in its order. Only codes written as texts count. */
export const legendOf = (icons: TreeIconSet): StatusLegend[] =>
  (icons.TreeViewStatus ?? []).filter((code) => typeof code === 'string').map((code) => statusOf(code, icons)).filter(({ name }) => name);
