import { useRef } from 'react';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { request } from '#app/foundation/service/request.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { sendValue } from '#app/foundation/ui/forms/send-value.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { findPayee, tidyName } from './payees.ts';
import { type Debit, debitName } from './records.ts';
import type { Debits } from './use-debits.ts';
import { type DraftField, type Drafts, FIELDS } from './use-drafts.ts';
import type { Payees } from './use-payees.ts';
import type { WriteQueue } from './use-write-queue.ts';

export type Editing = ReturnType<typeof useEditing>;

type EditingParts = { debits: Debits; drafts: Drafts; queue: WriteQueue; payees: Payees };

/** How what is typed in each box is saved. */
const WRITES = {
  payee: {
    name: 'the vendor/expense',
    action: 'vendor-expense',
    json: (label: string) => ({ label }),
    refused: 'Could not save vendor/expense',
  },
  month: {
    name: 'the expense month',
    action: 'expense-month',
    json: (month: string) => ({ period: month || null }),
    refused: 'Could not save expense month',
  },
  note: { name: 'the note', action: 'note', json: (note: string) => ({ note }), refused: 'Could not save note' },
} as const satisfies Record<DraftField, object>;

/** Who leaves a box mostly types on in the next one: by then. */
const GONE_ON_MS = 700;

/** What a debit was for: its vendor or expense, its month and a note. Each is saved when its box is done with. */
export function useEditing({ debits, drafts, queue, payees }: EditingParts) {
  const waiting = useRef(new Map<string, { typed: string | undefined; end: Promise<boolean> }>());
  /** What was sent last for each box, which the list may not show yet. */
  const sent = useRef(new Map<string, string>());
  const textOf = (debit: Debit, field: DraftField) => drafts.shown(debit.id, field) ?? debit[field];
  const isTyped = (debit: Debit) => FIELDS.some((field) => textOf(debit, field) !== debit[field]);
  useLeaveGuard(
    Boolean(debits.list.data?.some((debit) => !debit.isChecked && isTyped(debit))),
    "What you typed in Payment Verification hasn't been saved yet.",
  );

  /**
   * Saves what is typed, when its turn comes and nothing else has been typed by then. A box that is left again while its
   * text is on its way sends it once.
   */
  const save = (id: string, field: DraftField, send: (typed: string) => Promise<boolean>): Promise<boolean> => {
    const typed = drafts.read(id, field);
    const box = `${field} ${id}`;
    const before = waiting.current.get(box);
    if (before && before.typed === typed) return before.end;
    const end = queue
      .add(id, field, async () => {
        if (typed === undefined || drafts.read(id, field) !== typed) return true;
        const isDone = await send(typed);
        if (isDone) drafts.drop(id, field, typed);
        return isDone;
      })
      .finally(() => {
        if (waiting.current.get(box)?.end === end) waiting.current.delete(box);
      });
    waiting.current.set(box, { typed, end });
    return end;
  };

  const patch = async (debit: Debit, field: DraftField, text: string): Promise<boolean> => {
    const { id } = debit;
    const { name, action, json, refused } = WRITES[field];
    const box = `${field} ${id}`;
    const answer = await sendValue({
      load: debits.list,
      find: (latest) => latest.find((other) => other.id === id)?.[field],
      seen: [debit[field], sent.current.get(box) ?? text],
      own: text,
      inWords: (value) => (field === 'month' ? formatDate(value && `${value}-01`, 'month year') : value),
      what: `${name} of ${debitName(debit)}`,
      send: () => {
        sent.current.set(box, text);
        return debits.patch(id, action, (latest) => latest?.[field] === text, json(text));
      },
    });
    if (answer?.ok) await debits.replace([answer.body]);
    else if (answer) debits.tellFailure(debit, answer, refused);
    // The colleague's stands there then.
    else drafts.drop(id, field, text);
    return answer?.ok === true;
  };

  /** Whether the text is what is stored, and will still be when all that is on its way has arrived. */
  const isStored = (debit: Debit, field: DraftField, text: string) =>
    text === debit[field] && !queue.isOpen(debit.id, field);

  const savePayee = (debit: Debit) => {
    const { id } = debit;
    const draft = drafts.read(id, 'payee');
    if (draft === undefined) return;
    if (isStored(debit, 'payee', draft.trim())) return drafts.drop(id, 'payee', draft);
    const wasQuiet = !queue.isOpen(id, 'payee');
    save(id, 'payee', async (typed) => {
      let name = findPayee(typed, payees.names);
      if (name === undefined) {
        // A colleague may have added it, or an own try whose answer got lost. Without the whole list nobody can tell.
        const names = await payees.loadNames();
        if (!names) {
          showMessage(WRITES.payee.refused);
          return false;
        }
        name = findPayee(typed, names) ?? (await addVendor(id, typed));
      }
      if (name === undefined) return false;
      // The box shows it as the list writes it.
      if (drafts.read(id, 'payee') === typed) drafts.type(id, 'payee', name);
      const isDone = (wasQuiet && name === debit.payee) || (await patch(debit, 'payee', name));
      if (isDone) drafts.drop(id, 'payee', name);
      return isDone;
    });
  };

  const addVendor = async (id: string, typed: string): Promise<string | undefined> => {
    const name = tidyName(typed);
    const question = `"${name}" is not in the vendor/expense list yet.\n\nAdd it as a new vendor and save it on this entry?`;
    // It waits until typing rests. Asked at once, the first blank of a note would answer it.
    await new Promise((resolve) => setTimeout(resolve, GONE_ON_MS));
    if (!(await askQuestion(question))) {
      drafts.drop(id, 'payee', typed);
      return undefined;
    }
    const answer = await request<Vendor | null>('/vendors', {
      json: { name },
      on401: 'refuse',
      wasDone: async () => findPayee(name, (await payees.loadNames()) ?? []) !== undefined,
    });
    if (!answer.ok) {
      showFailure(answer, 'Could not add vendor', name);
      // One that may have been added all the same is looked for at the next try, so its name stays.
      if (!answer.isLost) drafts.drop(id, 'payee', typed);
      return undefined;
    }
    await payees.include(answer.body);
    return answer.body?.name || name;
  };

  const saveNote = (debit: Debit) => {
    const { id } = debit;
    const draft = drafts.read(id, 'note');
    if (draft === undefined) return;
    if (isStored(debit, 'note', draft)) return drafts.drop(id, 'note', draft);
    save(id, 'note', (note) => patch(debit, 'note', note));
  };

  return {
    names: payees.names,
    textOf,
    isSaving: ({ id }: Debit, field: DraftField) => queue.isBusy(id, field),
    type: ({ id }: Debit, field: 'payee' | 'note', text: string) => drafts.type(id, field, text),
    savePayee,
    saveNote,

    /**
     * Sends what still stands in the boxes of a debit that is about to be decided, also what was refused before: the
     * decision is about what the person sees.
     */
    saveDrafts: (debit: Debit) => {
      if (debit.isChecked) return;
      if (!queue.isOpen(debit.id, 'payee')) savePayee(debit);
      if (!queue.isOpen(debit.id, 'note')) saveNote(debit);
    },

    /** A month is whole or empty when it comes here. One that is refused gives way to the stored one. */
    saveMonth: async (debit: Debit, month: string) => {
      const { id } = debit;
      if (isStored(debit, 'month', month)) return;
      drafts.type(id, 'month', month);
      const isDone = await save(id, 'month', (typed) => patch(debit, 'month', typed));
      if (!isDone) drafts.drop(id, 'month', month);
    },
  };
}
