/*
 * Draws the tick boxes for one debit and for a whole page. Both change the same selection, and
 * both leave out debits without a payee.
 */
import type { Debit } from './records.ts';
import type { Selection } from './use-selection.ts';

type SelectBoxProps = { debit: Debit; selection: Selection };

/** Ticks a debit for what is done with many. */
export function SelectBox({ debit, selection }: SelectBoxProps) {
  // The stored payee counts, not one that is still being typed.
  const canSelect = debit.payee !== '';
  return (
    <label
      title={canSelect ? undefined : 'Add a Vendor/Expense before selecting this entry'}
      className="inline-flex size-5 items-center justify-center phone:-m-3 phone:size-11 touch:size-11"
    >
      <input
        type="checkbox"
        aria-label={`Select ${debit.description}`}
        className="size-4 accent-brand disabled:opacity-35 phone:size-5"
        disabled={!canSelect}
        checked={selection.has(debit)}
        onChange={({ target }) => selection.set([debit], target.checked)}
      />
    </label>
  );
}

/** Ticks all of the page that can be ticked. */
export function SelectPageBox({ debits, selection }: { debits: readonly Debit[]; selection: Selection }) {
  const selectable = debits.filter(({ payee }) => payee !== '');
  // `every` is true for an empty list, so the length is asked first. With 50 debits of which 3
  // have no payee, 47 ticks make the page whole. A partly ticked page gets the rest ticked; a
  // whole one is cleared.
  const isWhole = selectable.length > 0 && selectable.every(selection.has);
  return (
    <label className="inline-flex size-5 items-center justify-center touch:size-11">
      <input
        type="checkbox"
        aria-label="Select this page"
        className="size-4 accent-brand disabled:opacity-35"
        disabled={selectable.length === 0}
        checked={isWhole}
        onChange={() => selection.set(selectable, !isWhole)}
      />
    </label>
  );
}
