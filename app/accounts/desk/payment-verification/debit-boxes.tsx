/*
 * The three inputs for a debit that can still be changed: payee, month and note. They hold no text
 * of their own, but read it from `editing` and report back to it. Payee and note are typed first
 * and saved on leaving the box, whereas a month is saved as soon as it changes.
 */
import type { ComponentProps } from 'react';
import { MonthInput } from '#app/foundation/ui/boxes/month-input.tsx';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';
import { findPayee, tidyName } from './payees.ts';
import type { Debit } from './records.ts';
import { SavingMark } from './saving-mark.tsx';
import type { Editing } from './use-editing.ts';

/** `id` and the like are given by a `Field`; without one the box names itself. */
type DebitBoxProps = { debit: Debit; editing: Editing; box?: Pick<ComponentProps<'input'>, 'id' | 'aria-label'> };

/**
 * The default applies when no `box` is passed at all. A `Field` passes its own, with which the
 * visible label names the input.
 */
export function PayeeBox({ debit, editing, box = { 'aria-label': 'Vendor / Expense' } }: DebitBoxProps) {
  const { names, textOf, type, savePayee, isSaving } = editing;
  // Compared with the saved payee below. With nothing saved and "Rent" among the names, "ren"
  // counts as half if `findPayee` has no match for it, whereas a matching "Rent" doesn't. Then the
  // first suggestion is no longer marked.
  const text = textOf(debit, 'payee');
  // Half a name. One that is whole, or none, is what Enter leaves in the box.
  const isHalf = text !== debit.payee && findPayee(text, names) === undefined;
  // Picking a name merely types it into the box; the save comes from `onBlur`, as for a name typed
  // by hand.
  return (
    <SavingMark isSaving={isSaving(debit, 'payee')}>
      <SuggestionInput
        {...box}
        className="field-box px-2 placeholder-shown:text-ellipsis"
        placeholder="Search & select vendor/expense..."
        value={text}
        onValue={(typed) => type(debit, 'payee', typed)}
        onBlur={() => savePayee(debit)}
        marksFirst={isHalf}
        from={(typed) => {
          // Case is ignored on both sides and the text may be anywhere in a name: "ren" finds
          // "Rent" as well as "Current bills". An empty text is part of any name and so keeps the
          // whole list.
          const wanted = tidyName(isHalf ? text : typed).toLowerCase();
          return names.filter((name) => name.toLowerCase().includes(wanted));
        }}
        itemKey={(name) => name}
        onPick={(name) => type(debit, 'payee', name)}
      >
        {(name) => name}
      </SuggestionInput>
    </SavingMark>
  );
}

export function MonthBox({ debit, editing, box = { 'aria-label': 'Expense Month' } }: DebitBoxProps) {
  // Has no `onBlur`, since there is no half-typed state to wait for: `saveMonth` gets the new
  // month directly.
  return (
    <SavingMark isSaving={editing.isSaving(debit, 'month')}>
      <MonthInput
        {...box}
        className="field-box px-2 placeholder-shown:text-ellipsis"
        value={editing.textOf(debit, 'month')}
        onChange={(month) => editing.saveMonth(debit, month)}
      />
    </SavingMark>
  );
}

export function NoteBox({ debit, editing, box = { 'aria-label': 'Note' } }: DebitBoxProps) {
  // Each key press goes to `type`, and `saveNote` takes no text because `editing` already has it.
  return (
    <SavingMark isSaving={editing.isSaving(debit, 'note')}>
      <input
        {...box}
        className="field-box px-2 placeholder-shown:text-ellipsis"
        autoComplete="off"
        placeholder="Add note..."
        value={editing.textOf(debit, 'note')}
        onChange={({ target }) => editing.type(debit, 'note', target.value)}
        onBlur={() => editing.saveNote(debit)}
      />
    </SavingMark>
  );
}
