/*
 * Renders the matched rows as a table, each with a tick box, an editable receipt amount and a
 * button that posts it alone, below a bar that acts on many rows at once. Ticks come from
 * useSelection, while typed amounts and the progress of a run come through posting; the bar gets
 * the same two objects, so a tick or a running post shows in both places. A click on Post hands
 * over the row, the selection and decided.keep, which posting uses to settle the row.
 */
import { REMITTANCE_MATCH_METHODS, type RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { emptyText } from '#app/dispatch/remittance/rows/empty-text.ts';
import { Journey } from '#app/dispatch/remittance/rows/journey.tsx';
import { RowList } from '#app/dispatch/remittance/rows/row-list.tsx';
import { RowTable } from '#app/dispatch/remittance/rows/row-table.tsx';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import { amountText, orderNumberText } from '#app/dispatch/remittance/texts.ts';
import { labelOf } from '#app/foundation/text/lists.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useDecidedRows } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { differsFromBalance } from './receipt-amount.ts';
import { SelectionBar } from './selection-bar.tsx';
import type { Posting } from './use-posting.ts';
import { useSelection } from './use-selection.ts';

/**
 * One shared array for the time before data has come. A literal [] in the component would be a new
 * array on each render.
 */
const NONE: readonly RemittanceRecord[] = [];

/**
 * The search text serves just the wording of an empty table; the rows aren't filtered by it here.
 */
type ReadyTabProps = { rows: Rows; posting: Posting; search: string };

/** The rows that have their order: each is checked against what the order owes, and posted as a receipt. */
export function ReadyTab({ rows, posting, search }: ReadyTabProps) {
  const selection = useSelection(rows);
  const decided = useDecidedRows(rows.data ?? NONE);
  // Rests the Post button of each row. During a run, runWith would return without posting. During
  // "select all", the list being read replaces the whole selection at its end, so a row posted
  // meanwhile could come back ticked.
  const isResting = posting.isPosting || selection.isSelecting;
  // The ten headings, the ten cells of a row and columns={10} belong together: a column is added
  // or removed in all three.
  return (
    <>
      <SelectionBar selection={selection} total={rows.total} posting={posting} />
      <RowList rows={rows}>
        {() => (
          <RowTable
            columns={10}
            rows={decided.rows}
            emptyText={emptyText(search, 'Nothing ready to post')}
            headings={
              <>
                <th className="w-10">
                  <input
                    type="checkbox"
                    aria-label="Select all on this page"
                    title="Select all on this page"
                    checked={selection.isPageSelected}
                    onChange={selection.togglePage}
                    className="block size-4"
                  />
                </th>
                <th>AWB</th>
                <th>Order</th>
                <th>Customer</th>
                <th>Matched via</th>
                <th>Pickup / Delivered</th>
                <th className="amount">Balance due (incl. courier)</th>
                <th className="amount">Receipt amount</th>
                <th className="amount">Net to bank</th>
                <th>
                  <span className="sr-only">Action</span>
                </th>
              </>
            }
          >
            {(row) => {
              const { id, awbNumber, matchedOrder, matchMethod, collectableAmount, netPayableAmount } = row;
              // Undefined means that nothing was typed, '' that the box was emptied. Hence ?? for
              // the box's value: with || an emptied box would fill itself again. With a balance of
              // 500 and 499 collected, undefined leaves the balance unmarked, while '' counts as 0
              // and marks it.
              const typed = posting.amountOf(id);
              // True for each row of a run from its start, not just for the one on its way. The
              // amount is read when the row's turn comes, so the box is read-only until then. The
              // tick box stays open, because unticking takes a waiting row out of the run.
              const isSent = posting.isSent(id);
              // A posted row can still be listed, so its box, tick and button are locked here.
              // Green is tested before the colour of a ticked row and wins.
              const isPosted = posting.isPosted(id);
              return (
                <tr
                  {...decided.markOf(id)}
                  className={isPosted ? 'bg-green-50' : selection.selected.has(id) ? 'bg-indigo-50' : undefined}
                >
                  <td>
                    <label className="inline-flex items-center justify-center phone:min-h-11 phone:gap-3 desk:touch:size-11 desk:touch:justify-start">
                      <input
                        type="checkbox"
                        aria-label={`Select ${awbNumber}`}
                        checked={selection.selected.has(id)}
                        disabled={isPosted}
                        onChange={() => selection.toggle(row)}
                        className="block size-4 phone:size-5"
                      />
                      <span className="desk:hidden font-semibold">{awbNumber}</span>
                    </label>
                  </td>
                  <td className="mobile-hide font-medium">{awbNumber}</td>
                  <td className="whitespace-nowrap">{orderNumberText(matchedOrder)}</td>
                  <td className="name">{matchedOrder?.customer?.businessName}</td>
                  <td>{labelOf(REMITTANCE_MATCH_METHODS, matchMethod)}</td>
                  <td>
                    <Journey row={row} />
                  </td>
                  <td className={differsFromBalance(row, typed) ? 'amount font-bold text-amber-700' : 'amount'}>
                    {amountText(matchedOrder?.balanceDue)}
                  </td>
                  <td className="amount">
                    <NumberInput
                      aria-label={`Receipt amount of ${awbNumber}`}
                      value={typed ?? collectableAmount}
                      onChange={(_, text) => posting.type(row, text)}
                      readOnly={isSent || isPosted}
                      className="field-box desk:w-28"
                    />
                  </td>
                  <td className="amount">{amountText(netPayableAmount)}</td>
                  <td className="text-right">
                    <Button
                      small
                      tone={isPosted ? 'own' : 'primary'}
                      busy={isSent}
                      busyText={<span className="sr-only">Posting</span>}
                      disabled={isResting || isPosted}
                      className={classNames(
                        'desk:min-w-16 phone:w-full',
                        isPosted && 'text-green-700 disabled:opacity-100',
                      )}
                      onClick={() => posting.postRemittanceRecord(row, selection, decided.keep)}
                    >
                      {isPosted ? 'Posted' : 'Post'}
                    </Button>
                  </td>
                </tr>
              );
            }}
          </RowTable>
        )}
      </RowList>
    </>
  );
}
