import type { PrintSheet } from '#app/business/production/sheets.ts';
import { type TabCount, tabCount } from '#app/foundation/ui/lists/tab-count.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { hasWork, isCreated, isPrinted, isPrinting } from './find-sheets.ts';

/** The parts of the Sheets tab, by their names in the address. */
const LABELS = {
  unassigned: 'Unassigned',
  created: 'Created Sheets',
  processing: 'Processing Sheets',
  history: 'History',
} as const;

export type SheetsPart = keyof typeof LABELS;

const ALL = Object.keys(LABELS) as SheetsPart[];

/** The part that an address asks for. */
export function partFor(wanted: string): SheetsPart {
  return ALL.find((part) => part === wanted) ?? 'unassigned';
}

type Counted = {
  sheets: Board['sheets'];
  /** The items that wait for a sheet. */
  waiting: { data: readonly unknown[] | undefined; error: unknown };
  /** What the history holds; undefined until it is opened. */
  historyTotal: number | undefined;
};

/** The parts that the role sees. */
export function partsFor(role: string | null, { sheets, waiting, historyTotal }: Counted) {
  const count = (isCounted: (sheet: PrintSheet) => boolean) =>
    tabCount(sheets, (list) => list.filter(isCounted).length);
  const counts: Record<SheetsPart, TabCount> = {
    unassigned: tabCount(waiting, (items) => items.length),
    created: count(isCreated),
    processing: count((sheet) => (isPrinting(sheet) || isPrinted(sheet)) && hasWork(sheet)),
    history: historyTotal ?? 'coming',
  };
  const seen = role === 'DESIGNER' ? ALL.filter((part) => part === 'created') : ALL;
  return seen.map((id) => ({ id, label: LABELS[id], count: counts[id] }));
}
