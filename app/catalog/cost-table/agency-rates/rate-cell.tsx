/*
 * Draws one cell of the grid: the cost, a margin box where there is a cost, a rate box, and a link
 * to recalculate a rate whose cost has moved. Both boxes share the cell's one useCellEntry, which
 * holds the typed text, the refusal and the saving state. Typing goes to `entry.type` and leaving
 * a box to `entry.leave`, which saves, so moving on with goOn is also what sends the entry just
 * made.
 */
import { useLayoutEffect, useRef } from 'react';
import { formatAmount } from '#app/catalog/cost-table/amounts.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import type { EntryKind } from './cell-entry.ts';
import { goOn } from './go-on.ts';
import type { AgencyRateRow } from './records.ts';
import { type Reread, useCellEntry } from './use-cell-entry.ts';

type RateCellProps = { row: AgencyRateRow; quantity: number; reread: Reread };

/** What a quantity costs, and the two ways to set its agency rate: by a margin on that cost, or by hand. */
export function RateCell({ row, quantity, reread }: RateCellProps) {
  const entry = useCellEntry(row, quantity, reread);
  // An absent figure and a null one become the same here, so the code below can compare with null
  // alone. A cost of 0 still counts as a cost and keeps its margin box.
  const cost = row.costs?.[quantity] ?? null;
  const margin = row.margins?.[quantity] ?? null;
  const { refusal } = entry;
  const cell = useRestWhileSending<HTMLTableCellElement>(entry.isSaving, { replaces: true });
  // CellBox puts its word before this, as in "Margin of AB-1 for 500". It also recognises its own
  // focused input by that label, so the text must differ from cell to cell.
  const box = { entry, of: `${row.sku} for ${formatNumber(quantity)}` };
  // The update link saves the stored margin again as if it had been typed: a margin of 12 goes out
  // as marginPct 12 with a null rate, which leaves the rate to be calculated by the service.
  return (
    <td ref={cell} className="amount mobile-wide align-top">
      <div
        className={classNames(
          'ml-auto flex w-44 flex-col gap-1 phone:w-auto phone:flex-row phone:flex-wrap phone:items-center',
          refusal && 'group relative',
        )}
      >
        <span className="text-slate-500 text-xs tabular-nums phone:w-28 phone:text-sm">
          {cost === null ? 'No cost' : `Cost ${formatAmount(cost)}`}
        </span>
        <div className="flex min-w-0 flex-1 items-center gap-1">
          {cost !== null && (
            <>
              <CellBox {...box} kind="margin" value={margin} title="Margin % on cost" className="w-16 phone:w-20" />
              <span className="text-slate-500">%</span>
            </>
          )}
          <CellBox
            {...box}
            kind="rate"
            value={row.cells[quantity] ?? null}
            title={
              margin === null ? 'Rate' : 'Rate calculated from margin — typing here replaces it with a hand-typed rate'
            }
            className="ml-auto w-22 phone:w-auto phone:min-w-0 phone:flex-1"
          />
        </div>
        {row.stale?.[quantity] && margin !== null && (
          <LinkButton
            onClick={() => entry.save('margin', String(margin))}
            title="The cost changed after this margin was saved. Click to recalculate the rate from today's cost."
            className="self-end text-amber-700 text-xs phone:w-full"
          >
            Cost changed — update
          </LinkButton>
        )}
        {refusal && (
          <p
            id={`${row.productId}:${quantity}`}
            className="absolute inset-x-0 top-full hidden rounded-b-lg bg-red-700 px-2 py-1 text-white text-xs group-focus-within:block group-hover:block"
          >
            {refusal.reason}
          </p>
        )}
      </div>
    </td>
  );
}

type CellBoxProps = {
  entry: ReturnType<typeof useCellEntry>;
  /**
   * Also the input's name, by which goOn finds the next box of the same kind.
   */
  kind: EntryKind;
  /**
   * The stored figure, shown only while nothing is typed in this box.
   */
  value: number | null;
  of: string;
  title: string;
  className: string;
};

function CellBox({ entry, kind, value, of, title, className }: CellBoxProps) {
  // Undefined means that nothing is typed. An empty string is a box being emptied, and must not
  // fall back to the stored figure, or the rate could not be cleared.
  const typed = entry.typed[kind];
  const text = typed ?? String(value ?? '');
  const word = kind === 'margin' ? 'Margin' : 'Rate';
  const label = `${word} of ${of}`;
  const lastText = useRef(text);
  // Without a dependency list this runs after each drawing, and stops at once unless the text has
  // changed. If a load turns a focused 1200 into 1250, the whole figure is selected, and typing 9
  // gives 9 rather than 12509.
  useLayoutEffect(() => {
    if (text === lastText.current) return;
    // Noted before the focus is looked at, so that changes made by typing are recorded too and
    // aren't taken for new ones at the next drawing.
    lastText.current = text;
    const focused = document.activeElement;
    // A figure that changed under the caret: the next key must replace it, not add a digit to it.
    if (typed === undefined && focused instanceof HTMLInputElement && focused.ariaLabel === label) focused.select();
  });

  // goOn is told whether this box has an unsent entry, since Tab jumps along the row only then. A
  // text that fails the browser's own validity check isn't passed to `entry.leave`, so leaving the
  // box saves nothing of it.
  return (
    <NumberInput
      name={kind}
      // One below 0 is refused in the cell's own words.
      signed
      placeholder={word}
      aria-label={label}
      title={title}
      value={text}
      aria-invalid={entry.refusal?.kind === kind || undefined}
      onChange={(_, typed) => entry.type(kind, typed)}
      onKeyDown={(event) => goOn(event, entry.hasEntry(kind))}
      onBlur={({ target }) => target.validity.valid && entry.leave(kind)}
      className={classNames('field-box px-2 tabular-nums', className)}
    />
  );
}
