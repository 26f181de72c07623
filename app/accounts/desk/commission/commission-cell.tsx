import { LoaderCircle, Pencil, X } from 'lucide-react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { useFocusAfter } from '#app/foundation/ui/windows/focus-back.ts';
import { CorrectionEditor } from './correction-editor.tsx';
import { CORRECTED, money } from './line-looks.tsx';
import type { CommissionRow } from './records.ts';
import type { SheetChoice } from './use-commission.ts';
import type { Corrections } from './use-corrections.ts';

export type CellEditing = {
  choice: SheetChoice;
  corrections: Corrections;
  /** The line with the editor, as it was when that was opened, which hides what a reload changes. Null for none. */
  edited: CommissionRow | null;
  setEdited: (change: (edited: CommissionRow | null) => CommissionRow | null) => void;
  /** Commissions that were refused, by `orderItemId`: they stand in the editor again until they are saved or given up. */
  refused: ReadonlyMap<string, number>;
  setRefused: (orderItemId: string, amount: number | null) => void;
};

/** What a line earns the agent. Administrators correct it in its place. */
export function CommissionCell({ row, editing }: { row: CommissionRow; editing: CellEditing }) {
  const { choice, corrections, edited, setEdited, refused, setRefused } = editing;
  const { orderItemId, hasCost, isOverridden } = row;
  const isBusy = corrections.isBusy(row);
  const seen = edited?.orderItemId === orderItemId ? edited : null;
  const pencil = useFocusAfter(isBusy || seen !== null);

  const correct = async (line: CommissionRow, amount: number) => {
    setRefused(orderItemId, amount);
    if (await corrections.correct(choice, line, amount)) setRefused(orderItemId, null);
    // Unless another line is being corrected by now.
    else setEdited((other) => other ?? line);
  };

  if (!hasCost) return '—';
  if (isBusy) return <LoaderCircle className="ml-auto size-4 animate-spin text-slate-500" aria-label="Saving" />;
  if (seen) {
    return (
      <CorrectionEditor
        row={row}
        refused={refused.get(orderItemId)}
        mode={corrections.mode}
        onModeChange={corrections.setMode}
        // The pencil of another line may have moved it there already.
        onClose={() => setEdited((line) => (line === seen ? null : line))}
        onCancel={() => setRefused(orderItemId, null)}
        onSave={(amount) => correct(seen, amount)}
      />
    );
  }
  const calculated = money(row.calculatedCommissionAmt);
  return (
    <span className="group/cell inline-flex items-center justify-end gap-1">
      {corrections.isAllowed && (
        <span className="inline-flex desk:pointer-fine:opacity-0 focus-within:opacity-100 [:is(td:hover)_&]:opacity-100">
          <IconButton
            ref={pencil}
            label="Edit commission"
            className="desk:pointer-fine:size-7"
            onClick={() => setEdited(() => row)}
          >
            <Pencil className="size-3.5" />
          </IconButton>
          {isOverridden && (
            <IconButton
              label={`Revert to calculated (${calculated})`}
              className="desk:pointer-fine:size-7"
              onClick={() => corrections.correct(choice, row, null)}
            >
              <X className="size-3.5" />
            </IconButton>
          )}
        </span>
      )}
      <span className={isOverridden ? CORRECTED : undefined} title={isOverridden ? correctionText(row) : undefined}>
        {isOverridden && '✎ '}
        {money(row.commissionAmt)}
      </span>
    </span>
  );
}

function correctionText({ overriddenBy, overriddenAt, calculatedCommissionAmt }: CommissionRow): string {
  const date = formatDate(overriddenAt);
  return `Corrected by ${overriddenBy || 'admin'}${date && ` on ${date}`} — was ${money(calculatedCommissionAmt)}`;
}
