/*
 * Draws the leads as a row of columns that scrolls sideways, under a choice of what the columns
 * stand for. The parent holds the grouping: a press on a choice goes up through onGroup, and the
 * columns are laid out anew when it comes back as a prop. Each column draws its cards bit by bit
 * through useGrowingList, and each card has a Boundary of its own, so that one that fails to
 * render leaves a note in its place and the others stand.
 */
import { useMemo } from 'react';
import type { Lead } from '#app/business/leads/leads.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { useScrollStop } from '#app/foundation/ui/page/use-scroll-stop.ts';
import type { LeadRowProps } from '#app/sales/leads/lead-row.ts';
import { boardColumns, type Column, type Grouping } from './columns.ts';
import { LeadKanbanCard } from './lead-kanban-card.tsx';

/**
 * What the columns and cards need beyond the leads themselves. The board passes it on untouched.
 */
type ColumnProps = Pick<LeadRowProps, 'actions' | 'calls'> & {
  /** What the leads were found by. */
  view: string;
  /**
   * Gives what is under way for one lead, so that a card is told only of its own.
   */
  workOf: (id: string) => string;
};

type LeadBoardProps = ColumnProps & {
  leads: readonly Lead[];
  grouping: Grouping;
  onGroup: (grouping: Grouping) => void;
};

/** The leads side by side, by how far they have come or by what they last said. */
export function LeadBoard({ leads, grouping, onGroup, ...rest }: LeadBoardProps) {
  // Grouping walks through all leads, so it is done again only when they or the grouping change.
  const columns = useMemo(() => boardColumns(leads, grouping), [leads, grouping]);
  return (
    <>
      <div className="flex flex-wrap items-center gap-2">
        <span className="text-slate-600">Columns:</span>
        <ChoiceButtons
          label="Columns"
          hidesLabel
          choices={GROUPINGS}
          value={grouping}
          onChange={onGroup}
          className="grid-cols-[auto_auto]"
        />
      </div>
      <div {...useScrollStop('Board')} className="flex min-h-[70dvh] gap-3 overflow-x-auto pb-2">
        {columns.map((column) => (
          <BoardColumn key={column.key} column={column} {...rest} />
        ))}
      </div>
    </>
  );
}

/**
 * The order here is that of the buttons, and each value is one that boardColumns can lay out by.
 */
const GROUPINGS: readonly { value: Grouping; label: string }[] = [
  { value: 'status', label: 'Lead status' },
  { value: 'reply', label: 'Last call reply' },
];

/**
 * Stays in place with the word 'Empty' when it has no leads, so the board keeps its shape.
 */
function BoardColumn({ column, view, workOf, ...rest }: ColumnProps & { column: Column }) {
  const { label, tone, leads } = column;
  // The list is named by its label and view together, so that it counts as another one when the
  // leads were found by something else. `shown` can be shorter than `leads`, which is why the
  // number in the heading is taken from `leads`. The element with `end` has to stay below the
  // cards, as it marks where the drawn part stops.
  const { shown, end } = useGrowingList(leads, `${label} ${view}`, 10);
  return (
    <section aria-label={label} className="flex w-64 shrink-0 flex-col gap-2 rounded-xl bg-slate-100 p-2">
      <h2 className="flex items-center justify-between gap-2 px-1">
        <Badge tone={tone}>{label}</Badge>
        <span className="text-slate-600 text-xs tabular-nums">{leads.length}</span>
      </h2>
      {leads.length === 0 && (
        <p className="rounded-lg border border-slate-300 border-dashed p-4 text-center text-slate-500">Empty</p>
      )}
      <ul className="flex flex-col gap-2">
        {shown.map((lead) => (
          <Boundary key={lead.id} around={(note) => <li>{note}</li>}>
            <LeadKanbanCard lead={lead} work={workOf(lead.id)} {...rest} />
          </Boundary>
        ))}
      </ul>
      <div ref={end} />
    </section>
  );
}
