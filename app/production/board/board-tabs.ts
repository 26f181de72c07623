import { type TabCount, tabCount } from '#app/foundation/ui/lists/tab-count.ts';
import { countItems, isInhouse, isReady, isUnassigned } from './items/item-states.ts';
import type { Board } from './use-board.ts';

export const BOARD_TABS = ['unassigned', 'inhouse', 'clubbing', 'sheets', 'all'] as const;

export type BoardTab = (typeof BOARD_TABS)[number];

const LABELS: Record<BoardTab, string> = {
  unassigned: 'Unassigned',
  inhouse: 'Inhouse',
  clubbing: 'Clubbing',
  sheets: 'Sheets',
  all: 'All',
};

/** Roles that work on one tab, and see no other. */
const ONLY_TAB: Record<string, BoardTab> = { INHOUSE: 'inhouse', DESIGNER: 'sheets' };

/** The tab to open for an address that asks for `wanted`. */
export function tabFor(role: string, wanted: string | null): BoardTab {
  return ONLY_TAB[role] ?? BOARD_TABS.find((tab) => tab === wanted) ?? 'unassigned';
}

/** The tabs that the role sees; none while it isn't known. */
export function tabsFor(role: string | null, { orders, clubbing, sheets }: Board) {
  const counts: Record<BoardTab, TabCount> = {
    unassigned: tabCount(orders, (list) => countItems(list, isUnassigned)),
    inhouse: tabCount(orders, (list) => countItems(list, (item) => isInhouse(item) && !isReady(item))),
    clubbing: tabCount(clubbing, (list) => countItems(list, (item) => !isReady(item))),
    sheets: tabCount(sheets, (list) => list.length),
    all: tabCount(orders, (list) => countItems(list, () => true)),
  };
  const seen = role === null ? [] : BOARD_TABS.filter((tab) => tab === tabFor(role, tab));
  return seen.map((id) => ({ id, label: LABELS[id], count: counts[id] }));
}
