import { useRef, useState } from 'react';
import { failureText } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { sendValue } from '#app/foundation/ui/forms/send-value.ts';
import { getMessageBoxes, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { type CellEntry, type EntryKind, entryText, readEntry, storedEntry } from './cell-entry.ts';
import type { AgencyRateRow } from './records.ts';
import type { AgencyRates } from './use-agency-rates.ts';

/** How a cell reads the table anew. */
export type Reread = Pick<AgencyRates, 'reload' | 'reloadIfOld'>;

type Typed = Partial<Record<EntryKind, string>>;

const NOTHING: Typed = {};

/** What is typed into the two boxes of a cell, until the service has stored it and a load has brought it back. */
export function useCellEntry(row: AgencyRateRow, quantity: number, table: Reread) {
  const { productId } = row;
  /** What the cell has held since the typing began: also what was saved here, which a load may not have brought back yet. */
  const shown = useRef<readonly CellEntry[]>([]);
  const [typed, setTyped] = useState(NOTHING);
  /** That which the service has stored already, while the load that shows it is under way. */
  const [stored, setStored] = useState(NOTHING);
  const [isSaving, setIsSaving] = useState(false);
  const [refusal, setRefusal] = useState<{ kind: EntryKind; reason: string } | null>(null);

  const refuse = (kind: EntryKind, reason: string) => {
    setRefusal({ kind, reason });
    // Only when the next box has the focus, so that the message can give it back.
    setTimeout(() => showMessage(reason, { title: `${row.sku} × ${formatNumber(quantity)}` }));
  };

  const save = async (kind: EntryKind, text: string) => {
    const read = readEntry(kind, text);
    if ('refusal' in read) {
      // Said once: who only passes through the box again knows.
      if (refusal?.reason !== read.refusal) refuse(kind, read.refusal);
      return;
    }
    const { entry } = read;
    const seen = typed === NOTHING ? [storedEntry(row, quantity)] : shown.current;
    setIsSaving(true);
    const answer = await sendValue({
      load: table,
      find: ({ rows }) => {
        const latest = rows.find((other) => other.productId === productId);
        return latest && storedEntry(latest, quantity);
      },
      seen,
      own: entry,
      inWords: entryText,
      send: (options) =>
        sendChoice('/cost-table/agency-rates/cell', {
          method: 'PUT',
          json: { productId, quantity, ...entry },
          ...options,
        }),
    });
    setIsSaving(false);
    // The colleague's stands there now.
    if (!answer) return setTyped(NOTHING);
    if (!answer.ok) return refuse(kind, failureText(answer, 'Failed to save'));
    shown.current = [...seen, entry];
    setRefusal(null);
    setStored(typed);
    await table.reload();
    setTyped((current) => (current === typed ? NOTHING : current));
  };

  return {
    typed,
    type: (kind: EntryKind, text: string) => {
      if (typed === NOTHING) shown.current = [storedEntry(row, quantity)];
      setTyped({ ...(typed === stored ? NOTHING : typed), [kind]: text });
      setRefusal(null);
    },
    hasEntry: (kind: EntryKind) => typed !== stored && typed[kind] !== undefined,
    leave: (kind: EntryKind) => {
      const text = typed[kind];
      // A message that opens takes the focus in the middle of a word, and gives it back.
      if (text === undefined || typed === stored || isSaving || getMessageBoxes().length > 0) return;
      save(kind, text);
    },
    save,
    isSaving,
    /** Why a box still has its text. */
    refusal,
  };
}
