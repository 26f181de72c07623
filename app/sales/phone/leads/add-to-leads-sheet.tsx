/*
 * Collects the details of a lead for one given phone number and saves them. The typed texts live
 * together in one form object, while the category is held apart, as the save takes it separately.
 * A save ends in one of three ways: a failure shown in the sheet, a notice to be read first, or a
 * direct report to the parent. The sheet never closes itself: the parent has to take it away on
 * onClose or onSaved.
 */
import { useState } from 'react';
import type { LeadStatus } from '#app/business/leads/leads.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { cleanText } from '#app/foundation/text/clean-text.ts';
import { BADGE_TONES } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { LEAD_CATEGORIES } from '#app/sales/phone/records.ts';
import { type SavedLead, useSaveLead } from './use-save-lead.ts';

type AddToLeadsSheetProps = {
  user: StoredUser | null | undefined;
  phone: string;
  defaultName: string;
  onClose: () => void;
  onSaved: (saved: SavedLead) => void;
};

/** The way to a lead by hand, from wherever a number stands on the screen. */
export function AddToLeadsSheet({ user, phone, defaultName, onClose, onSaved }: AddToLeadsSheetProps) {
  // The suggested name counts at the first render only; a later change of the prop doesn't
  // overwrite what was typed.
  const [form, setForm] = useState({ ...EMPTY, name: defaultName });
  const [status, setStatus] = useState<LeadStatus>('NEW');
  const failure = useFailure();
  const saveLead = useSaveLead(phone, user);
  /** Something about the lead is to be read before the sheet goes. */
  const [told, setTold] = useState<SavedLead | null>(null);
  // Ties an input to its field of the form. The placeholder is its accessible name too, as no
  // label is drawn.
  const box = (key: keyof typeof EMPTY, placeholder: string) => ({
    value: form[key],
    placeholder,
    'aria-label': placeholder,
    autoComplete: 'off',
    className: 'field-box',
    onChange: ({ target }: { target: { value: string } }) => setForm({ ...form, [key]: target.value }),
  });

  const save = async () => {
    const texts = Object.entries(form).map(([key, text]) => [key, cleanText(text).trim()]);
    // Fields with nothing left after cleaning are dropped: a name of "Ann " and a city of two
    // blanks leave just { name: 'Ann' }.
    const details: Partial<typeof EMPTY> = Object.fromEntries(texts.filter(([, text]) => text));
    failure.clear();
    if (!details.name) return failure.tell('', "Enter the customer's name");
    const saved = await saveLead({ ...details, name: details.name, phone }, status);
    // A string is the reason for a failure. The form stays as it was, so the same texts can be
    // sent again.
    if (typeof saved === 'string') failure.tell(`Lead "${details.name}"`, saved);
    else if (saved.notice) setTold(saved);
    else onSaved(saved);
  };

  if (told) {
    // Closing the notice counts as saved, not as cancelled: the lead exists, and the parent must
    // learn of it.
    const close = () => onSaved(told);
    return (
      <Dialog title="Add to leads" onClose={close} unsaved={false} actions={<Button onClick={close}>Close</Button>}>
        <Notice tone="info">{told.notice}</Notice>
      </Dialog>
    );
  }
  return (
    <Dialog
      title="Add to leads"
      subtitle={<span className="font-mono text-sm">{phone}</span>}
      onClose={onClose}
      onSubmit={save}
      actions={
        <Button type="submit" tone="primary" busyText="Saving…" className="w-full">
          Save lead
        </Button>
      }
    >
      <input {...box('name', 'Name *')} />
      <input {...box('businessName', 'Business name')} />
      <div className="grid grid-cols-2 gap-3">
        <input {...box('city', 'City')} />
        <input {...box('productInterest', 'Product interest')} />
      </div>
      <ChoiceButtons
        label="Category"
        choices={CATEGORIES}
        value={status}
        onChange={setStatus}
        className="grid-cols-3 phone:grid-cols-2"
        small
      />
      <textarea {...box('notes', 'Note')} rows={2} />
      {failure.text && <Notice tone="error">{failure.text}</Notice>}
    </Dialog>
  );
}

/**
 * Its keys are the fields that box and save accept, so a new input needs an entry here first.
 */
const EMPTY = { name: '', businessName: '', city: '', productInterest: '', notes: '' };

/**
 * One button for each key of LEAD_CATEGORIES, in the order of that table.
 */
const CATEGORIES = (Object.keys(LEAD_CATEGORIES) as LeadStatus[]).map((value) => ({
  value,
  label: LEAD_CATEGORIES[value].label,
  chosenLook: `border-transparent ring-2 ring-slate-500 ${BADGE_TONES[LEAD_CATEGORIES[value].tone]}`,
}));
