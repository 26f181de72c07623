import { useRef, useState } from 'react';
import { failureText } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { mayReplace } from '#app/foundation/ui/may-replace.ts';
import { getMessageBoxes, showMessage } from '#app/foundation/ui/message-box.ts';
import { type EntryKind, entryText, isStoredIn, readEntry, storedText } from './cell-entry.ts';
import type { AgencyRateRow } from './records.ts';
import type { AgencyRates } from './use-agency-rates.ts';

/** How a cell reads the table anew. */
export type Reread = Pick<AgencyRates, 'reload' | 'reloadIfOld'>;

type Typed = Partial<Record<EntryKind, string>>;

const NOTHING: Typed = {};

/** What is typed into the two boxes of a cell, until the service has stored it and a load has brought it back. */
export function useCellEntry(row: AgencyRateRow, quantity: number, { reload, reloadIfOld }: Reread) {
  const { productId } = row;
  /** What the cell has said since the typing began: also what was saved here, which a load may not have brought back yet. */
  const shown = useRef<readonly string[]>([]);
  const [typed, setTyped] = useState(NOTHING);
  /** That which the service has stored already, while the load that shows it is under way. */
  const [stored, setStored] = useState(NOTHING);
  const [isSaving, setIsSaving] = useState(false);
  const [refusal, setRefusal] = useState<{ kind: EntryKind; reason: string } | null>(null);

  const refuse = (kind: EntryKind, reason: string) => {
    setRefusal({ kind, reason });
    // Only when the next box has the focus, so that the message can give it back.
    setTimeout(() => showMessage(reason));
  };

  const save = async (kind: EntryKind, text: string) => {
    const read = readEntry(kind, text);
    if ('refusal' in read) {
      // Said once: who only passes through the box again knows.
      if (refusal?.reason !== read.refusal) refuse(kind, read.refusal);
      return;
    }
    const { entry } = read;
    const findRow = ({ data }: Awaited<ReturnType<Reread['reload']>>) =>
      data?.rows.find((candidate) => candidate.productId === productId);
    setIsSaving(true);
    const found = findRow(await reloadIfOld());
    const latest = found && storedText(found, quantity);
    const own = entryText(entry);
    const seen = typed === NOTHING ? [storedText(row, quantity)] : shown.current;
    const isFree = latest !== undefined && (await mayReplace({ shown: seen, latest, own }));
    if (!isFree) {
      setIsSaving(false);
      // The colleague's stands there now.
      if (latest !== undefined) setTyped(NOTHING);
      else refuse(kind, "Not saved: the table couldn't be read anew. Please try again.");
      return;
    }
    const answer = await sendChoice('/cost-table/agency-rates/cell', {
      method: 'PUT',
      json: { productId, quantity, ...entry },
      wasDone: async () => {
        const stored = findRow(await reload());
        return stored && isStoredIn(stored, quantity, entry);
      },
    });
    setIsSaving(false);
    if (!answer.ok) {
      refuse(kind, failureText(answer, 'Failed to save'));
      return;
    }
    shown.current = [...seen, own];
    setRefusal(null);
    setStored(typed);
    await reload();
    setTyped((current) => (current === typed ? NOTHING : current));
  };

  return {
    typed,
    type: (kind: EntryKind, text: string) => {
      if (typed === NOTHING) shown.current = [storedText(row, quantity)];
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
