import { useState } from 'react';
import type { LeadStatus } from '#app/business/leads/leads.ts';
import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
import { writeFailureText } from '#app/foundation/service/api.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { cleanText } from '#app/foundation/text/clean-text.ts';
import { BADGE_TONES } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { LEAD_CATEGORIES } from '#app/sales/phone/records.ts';
import { saveFailure } from '#app/sales/save-failure.ts';
import { makeLead } from './make-lead.ts';
import { sendCategory } from './use-lead-tools.ts';

type AddToLeadsSheetProps = {
  user: StoredUser | null | undefined;
  phone: string;
  defaultName: string;
  onClose: () => void;
  /** The lead is there. The text tells why its category isn't, and is empty otherwise. */
  onSaved: (lead: CrmMatch, categoryFailure: string) => void;
};

/** The way to a lead by hand, from wherever a number stands on the screen. */
export function AddToLeadsSheet({ user, phone, defaultName, onClose, onSaved }: AddToLeadsSheetProps) {
  const [form, setForm] = useState({ ...EMPTY, name: defaultName });
  const [status, setStatus] = useState<LeadStatus>('NEW');
  const [error, setError] = useState('');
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
    const details: Partial<typeof EMPTY> = Object.fromEntries(texts.filter(([, text]) => text));
    if (!details.name) return setError("Enter the customer's name");
    setError('');
    const lead = await makeLead({ ...details, name: details.name, phone }, user);
    if (!lead || !('leadId' in lead)) return setError(saveFailure(lead, COULD_NOT_SAVE));
    if (status === 'NEW') return onSaved(lead, '');
    const answer = await sendCategory(lead.leadId, status);
    if (answer.ok) onSaved({ ...lead, ...(answer.body !== null && { leadStatus: status }) }, '');
    else onSaved(lead, writeFailureText(answer));
  };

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
      {error && <Notice tone="error">{error}</Notice>}
    </Dialog>
  );
}

const EMPTY = { name: '', businessName: '', city: '', productInterest: '', notes: '' };

const COULD_NOT_SAVE = 'Could not save the lead. Check your connection and tap Save lead again.';

const CATEGORIES = (Object.keys(LEAD_CATEGORIES) as LeadStatus[]).map((value) => ({
  value,
  label: LEAD_CATEGORIES[value].label,
  chosenLook: `border-transparent ring-2 ring-slate-500 ${BADGE_TONES[LEAD_CATEGORIES[value].tone]}`,
}));
