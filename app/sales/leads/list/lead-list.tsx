/*
 * Shows the leads found, as cards or as table rows by the width of the screen, under the bar for
 * the ticked ones. Only the part of the list that useGrowingList hands out is drawn, and a marker
 * at its end lets it grow. The ticks live in the selection passed in, so changing between the two
 * forms loses none.
 */
import type { Lead } from '#app/business/leads/leads.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { useMediaQuery } from '#app/foundation/ui/page/use-media-query.ts';
import { HANDHELD_QUERY } from '#app/foundation/widths.ts';
import type { LeadRowProps } from '#app/sales/leads/lead-row.ts';
import { LeadCard } from './lead-card.tsx';
import { COLUMN_COUNT, LeadTable } from './lead-table.tsx';
import { LeadTableRow } from './lead-table-row.tsx';
import { SelectionBar } from './selection-bar.tsx';
import type { useSelection } from './use-selection.ts';

type LeadListProps = Pick<LeadRowProps, 'actions' | 'calls'> & {
  leads: readonly Lead[];
  /** What they were found by: other ones begin at the top again. */
  view: string;
  /**
   * Gives the work as a text, which memo compares by value; a new object on each call would have
   * every row drawn again.
   */
  workOf: (id: string) => string;
  selection: ReturnType<typeof useSelection>;
  onDeleted: (ids: readonly string[]) => void;
};

/** The leads as a table, and on phones and tablets as cards. */
export function LeadList({ leads, view, workOf, selection, onDeleted, ...rest }: LeadListProps) {
  const hasCards = useMediaQuery(HANDHELD_QUERY);
  // end goes to one element at a time: the div below the cards, or the one that LeadTable puts
  // below its table. Whether the list is empty is asked of leads, not of shown.
  const { shown, end } = useGrowingList(leads, view);
  // Each row gets just its own tick and the toggle, which stays the same function. The selection
  // as a whole is a new object on each drawing, and passing it on would defeat the memo of all
  // rows.
  const propsOf = (lead: Lead) => ({
    ...rest,
    lead,
    work: workOf(lead.id),
    isSelected: selection.ticked.has(lead.id),
    onToggle: selection.toggle,
  });
  // Each lead has a boundary of its own, keyed by its id. What stands in for a lead must fit its
  // surroundings: an li in the list, and in the table a row whose one cell spans all columns.
  return (
    <div className="flex flex-col gap-3">
      <SelectionBar selection={selection} onDeleted={onDeleted} />
      {leads.length === 0 && hasCards && (
        <p className="rounded-xl border border-slate-200 bg-white p-6 text-center text-slate-600">No leads found</p>
      )}
      {hasCards ? (
        <ul className="grid gap-3 min-[600px]:grid-cols-2">
          {shown.map((lead) => (
            <Boundary key={lead.id} around={(note) => <li>{note}</li>}>
              <LeadCard {...propsOf(lead)} />
            </Boundary>
          ))}
        </ul>
      ) : (
        <LeadTable selection={selection} end={end}>
          {shown.map((lead) => (
            <Boundary
              key={lead.id}
              around={(note) => (
                <tr>
                  <td colSpan={COLUMN_COUNT}>{note}</td>
                </tr>
              )}
            >
              <LeadTableRow {...propsOf(lead)} />
            </Boundary>
          ))}
          {leads.length === 0 && (
            <tr>
              <td colSpan={COLUMN_COUNT} className="py-6 text-center text-slate-600">
                No leads found
              </td>
            </tr>
          )}
        </LeadTable>
      )}
      {hasCards && <div ref={end} />}
    </div>
  );
}
