import { LoaderCircle, Pencil, X } from 'lucide-react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { useFocusAfter } from '#app/foundation/ui/focus-back.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { CorrectionEditor } from './correction-editor.tsx';
import { CORRECTED, money } from './line-looks.tsx';
import type { CommissionRow } from './records.ts';
import type { SheetChoice } from './use-commission.ts';
import type { Corrections } from './use-corrections.ts';

export type CellEditing = {
  choice: SheetChoice;
  corrections: Corrections;
  /** The `orderItemId` of the line with the editor; null for none. */
  editedId: string | null;
  setEditedId: (change: (editedId: string | null) => string | null) => void;
  /** Commissions that were refused, by the same: they stand in the editor again until they are saved or given up. */
  refused: ReadonlyMap<string, number>;
  setRefused: (orderItemId: string, amount: number | null) => void;
};

/** What a line earns the agent. Administrators correct it in its place. */
export function CommissionCell({ row, editing }: { row: CommissionRow; editing: CellEditing }) {
  const { choice, corrections, editedId, setEditedId, refused, setRefused } = editing;
  const { orderItemId, hasCost, isOverridden } = row;
  const isBusy = corrections.isBusy(row);
  const isEdited = editedId === orderItemId;
  const pencil = useFocusAfter(isBusy || isEdited);

  const correct = async (amount: number) => {
    setRefused(orderItemId, amount);
    if (await corrections.correct(choice, row, amount)) setRefused(orderItemId, null);
    // Unless another line is being corrected by now.
    else setEditedId((id) => id ?? orderItemId);
  };

  if (!hasCost) return '—';
  if (isBusy) return <LoaderCircle className="ml-auto size-4 animate-spin text-slate-500" aria-label="Saving" />;
  if (isEdited) {
    return (
      <CorrectionEditor
        row={row}
        refused={refused.get(orderItemId)}
        mode={corrections.mode}
        onModeChange={corrections.setMode}
        // The pencil of another line may have moved it there already.
        onClose={() => setEditedId((id) => (id === orderItemId ? null : id))}
        onCancel={() => setRefused(orderItemId, null)}
        onSave={correct}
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
            onClick={() => setEditedId(() => orderItemId)}
          >
            <Pencil className="size-3.5" />
          </IconButton>
          {isOverridden && (
            <IconButton
              label={`Revert to calculated (${calculated})`}
              className="desk:pointer-fine:size-7"
              onClick={() => corrections.revert(choice, row)}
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
