/*
 * Puts the form for a new complaint ticket on a page of the dashboard. useNewTicket supplies the
 * draft, the error and the submit; the fields read from the draft and report each change through
 * type, and CustomerChoice works on the same ticket. The fields are controlled, so a change shows
 * up once the draft has taken it in.
 */
import { Save } from 'lucide-react';
import { Link } from 'react-router';
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button, buttonLook } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { BACK } from '#app/foundation/ui/page/visits.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import {
  COMPLAINT_CATEGORIES,
  COMPLAINT_CHANNELS,
  COMPLAINT_PRIORITIES,
  choicesOf,
} from '#app/marketing/complaints/records.ts';
import { CustomerChoice } from './customer-choice.tsx';
import { useNewTicket } from './use-new-ticket.ts';

/**
 * Each key names a field of the draft, so one loop can read all three and write them back. The
 * literal keys that as const keeps are needed for that lookup, and satisfies checks the options
 * without widening them.
 */
const CHOICES = [
  { key: 'channel', label: 'Channel', options: COMPLAINT_CHANNELS },
  { key: 'category', label: 'Category', options: COMPLAINT_CATEGORIES },
  { key: 'priority', label: 'Priority', options: choicesOf(COMPLAINT_PRIORITIES) },
] as const satisfies { key: string; label: string; options: readonly SelectOption[] }[];

/**
 * The form is a component of its own, so that useNewTicket runs beneath the shell and can read any
 * context the shell may provide; called right here, it would run above it.
 */
export default function NewComplaintPage() {
  return (
    <DashboardShell>
      <NewComplaint />
    </DashboardShell>
  );
}

function NewComplaint() {
  // Called once, with the whole result handed on to CustomerChoice, as state in a hook belongs to
  // the call that made it.
  const ticket = useNewTicket();
  const { draft, type, error, submit } = ticket;
  // CustomerChoice has to stay inside the form, because Enter in its search asks the form around
  // the box to submit. The submit button isn't disabled while something is missing, so the notice
  // above it is where the user learns what went wrong. A field passes on just its own part of the
  // draft: picking CALL as the channel gives type an object with channel alone.
  return (
    <div className="mx-auto flex w-full max-w-3xl flex-col gap-4 p-4 phone:p-3">
      <header>
        <h1 className="font-semibold text-xl">New Complaint Ticket</h1>
        <p className="text-slate-500">
          Log a customer complaint — a ticket number and SLA deadlines will be assigned automatically.
        </p>
      </header>
      <Form onSubmit={submit} className="flex flex-col gap-4 rounded-xl border border-slate-200 bg-white p-5 phone:p-3">
        <CustomerChoice ticket={ticket} />
        <div className="grid grid-cols-3 gap-3 phone:grid-cols-1">
          {CHOICES.map(({ key, label, options }) => (
            <Field key={key} label={label}>
              {(box) => (
                <MobileSelect
                  {...box}
                  className="field-box"
                  placeholder={label}
                  options={options}
                  value={draft[key]}
                  onChange={(value) => type({ [key]: value })}
                />
              )}
            </Field>
          ))}
        </div>
        <TextField
          label="Subject"
          placeholder="Short summary, e.g. 'Wrong size printed on visiting cards'"
          value={draft.subject}
          onChange={(subject) => type({ subject })}
        />
        <Field label="Description">
          {(box) => (
            <textarea
              {...box}
              rows={5}
              className="field-box"
              placeholder="Full details of the complaint..."
              value={draft.description}
              onChange={({ target }) => type({ description: target.value })}
            />
          )}
        </Field>
        {error && <Notice tone="error">{error}</Notice>}
        <div className="flex flex-wrap justify-end gap-2">
          <Link to="/complaints" state={BACK} className={buttonLook()}>
            Cancel
          </Link>
          <Button type="submit" tone="primary">
            <Save className="size-4" aria-hidden /> Create Ticket
          </Button>
        </div>
      </Form>
    </div>
  );
}
