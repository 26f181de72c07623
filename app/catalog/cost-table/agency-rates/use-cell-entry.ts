import { useState } from 'react';
import { failureText, request, settleLostWrite } from '#app/foundation/service/request.ts';
import { getMessageBoxes, showMessage } from '#app/foundation/ui/message-box.ts';
import { type EntryKind, isStoredIn, readEntry } from './cell-entry.ts';
import type { AgencyRates } from './use-agency-rates.ts';

type Typed = Partial<Record<EntryKind, string>>;

const NOTHING: Typed = {};

/** What is typed into the two boxes of a cell, until the service has stored it and a load has brought it back. */
export function useCellEntry(productId: string, quantity: number, onReload: AgencyRates['reload']) {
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
    setIsSaving(true);
    const answer = await request('/cost-table/agency-rates/cell', {
      method: 'PUT',
      json: { productId, quantity, ...read.entry },
    });
    const table = !answer.ok && answer.isLost ? await onReload() : undefined;
    setIsSaving(false);
    const row = table?.isSuccess && table.data?.rows.find((candidate) => candidate.productId === productId);
    const isStored = answer.ok || (row && isStoredIn(row, quantity, read.entry));
    if (!isStored) {
      refuse(kind, failureText(answer, 'Failed to save'));
      return;
    }
    if (!answer.ok) settleLostWrite();
    setRefusal(null);
    setStored(typed);
    await onReload();
    setTyped((current) => (current === typed ? NOTHING : current));
  };

  return {
    typed,
    type: (kind: EntryKind, text: string) => {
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
