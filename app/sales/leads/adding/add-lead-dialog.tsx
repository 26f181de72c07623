/*
 * Shows the form for one new lead, warns as soon as the typed phone is found to be held already,
 * and sends the lead on submit. The typed text and the tries come from the parent, so closing the
 * dialog loses neither. The lookup of a phone's holders serves twice: useHolders feeds the
 * warning, and countOwn makes of the same kind of answer the figure that useSendByFigure works
 * with. A success empties the form, loads the leads anew and closes, while a failure leaves the
 * dialog open with its text.
 */
import type { Dispatch, SetStateAction } from 'react';
import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { readingOf } from '#app/foundation/service/send-once.ts';
import { useSendByFigure } from '#app/foundation/service/use-send-by-figure.ts';
import { readRows } from '#app/foundation/service/use-send-new.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { KeptTries } from '#app/foundation/service/use-tries.ts';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';

/** A lead as it is typed. The service makes numbers and tags of the texts. */
export const NO_LEAD = {
  name: '',
  phone: '',
  email: '',
  businessName: '',
  city: '',
  productInterest: '',
  tags: '',
  estimatedQty: '',
  estimatedValue: '',
  notes: '',
};

/**
 * Each field is text, the quantity and the value too, so a box left empty is '' and not zero.
 */
type NewLead = typeof NO_LEAD;

type AddLeadDialogProps = {
  /** Kept by the page, so that it outlives the dialog. */
  lead: NewLead;
  /** Which leads may have been made already. */
  tries: KeptTries;
  /**
   * Has to take an updater function as well as a value, since boxOf passes the one and finish the
   * other.
   */
  onChange: Dispatch<SetStateAction<NewLead>>;
  /** Loads the leads anew. */
  onAdded: () => void;
  /**
   * Called after a success, and also given to the dialog as its plain way to close.
   */
  onClose: () => void;
  /**
   * Behind the Cancel button alone, so that the parent can handle giving up otherwise than a plain
   * close.
   */
  onCancel: () => void;
};

export function AddLeadDialog({ lead, tries, onChange, onAdded, onClose, onCancel }: AddLeadDialogProps) {
  const holders = useHolders(lead.phone);
  // Gives the value and the change handler of one field, to be spread into its box. The updater
  // builds on the latest lead, so two changes before the next render don't undo each other.
  const boxOf = (name: keyof NewLead) => ({
    value: lead[name],
    onChange: (text: string) => onChange((before) => ({ ...before, [name]: text })),
  });

  const sendLead = useSendByFigure<NewLead>({
    name: 'Your leads with this phone',
    // Of the phone that was sent, also when another one has been typed since.
    read: async ({ phone }) => {
      // A phone that is too short has no path, and then there is no figure at all, which is not
      // the same as a figure of 0.
      const path = holdersPath(phone);
      if (!path) return { data: null };
      // An empty answer is read as a list without holders, so that it counts as 0.
      return readingOf(await readRows<HoldersAnswer, Holder>(path, (answer) => readHolders(answer) ?? []), countOwn);
    },
    tries,
  });

  // Sends only when name and phone are there; the other fields may go as ''.
  const add = async () => {
    if (!lead.name || !lead.phone) return showMessage('Name and phone required');
    const answer = await sendLead(lead, () => request('/crm/leads', { json: lead, on401: 'refuse' }));
    if (answer.ok) return finish();
    // A status without `arrived` is a plain refusal, and only that gets the line 'Failed to create
    // lead' over its message. If the message is empty, trim takes off the line break that would be
    // left hanging.
    const isRefused = answer.status !== null && !answer.arrived;
    const message = isRefused ? `Failed to create lead\n${answer.message}`.trim() : answer.message;
    showMessage(failureText({ ...answer, message }, ''), { title: lead.name });
    // The lead was made, or may have been, so the list is loaded anew although the dialog stays
    // open.
    if (answer.arrived || answer.isLost) onAdded();
  };
  // The lead lives in the parent, so it has to be emptied here; otherwise the next opening would
  // show the lead that was just added.
  const finish = () => {
    onChange(NO_LEAD);
    onAdded();
    onClose();
  };

  return (
    <Dialog
      title="Add new lead"
      onClose={onClose}
      keepsText
      onSubmit={add}
      actions={
        <>
          <Button onClick={onCancel}>Cancel</Button>
          <Button type="submit" tone="primary">
            Add lead
          </Button>
        </>
      }
    >
      <div className="grid grid-cols-2 gap-3 sheet:grid-cols-1">
        <TextField label="Name *" placeholder="Customer name" {...boxOf('name')} />
        <TextField
          label="Phone *"
          type="tel"
          placeholder="10-digit mobile"
          clean={normalizePhone}
          {...boxOf('phone')}
        />
        <TextField label="Email" type="email" placeholder="name@business.example" {...boxOf('email')} />
        <TextField label="Business name" placeholder="Shop / company" {...boxOf('businessName')} />
        <TextField label="City" placeholder="Nashik, Pune…" {...boxOf('city')} />
        <TextField label="Product interest" placeholder="ENVELOPE, BOX, FILE…" {...boxOf('productInterest')} />
        <TextField label="Tags" placeholder="hot, urgent, repeat…" className="col-span-full" {...boxOf('tags')} />
        <NumberField label="Est. quantity" placeholder="5000" whole {...boxOf('estimatedQty')} />
        <NumberField label="Est. value (₹)" placeholder="2500" {...boxOf('estimatedValue')} />
      </div>
      {holders.data && (
        <Notice tone="error">
          <p className="font-medium">This phone already exists!</p>
          {holders.data.map(({ agentName, status }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: an agent can hold it twice.
            <p key={index}>
              - {agentName} has this lead ({status})
            </p>
          ))}
        </Notice>
      )}
      <Field label="Notes">
        {(box) => (
          <textarea
            {...box}
            rows={2}
            value={lead.notes}
            onChange={({ target }) => boxOf('notes').onChange(target.value)}
            className="field-box"
          />
        )}
      </Field>
    </Dialog>
  );
}

type NumberFieldProps = {
  label: string;
  placeholder: string;
  whole?: boolean;
  value: string;
  onChange: (digits: string) => void;
};

/**
 * Hands the number on as text without its commas, so '5,000' reaches the lead as '5000'. The
 * attributes from Field are spread after the others and win where both name the same one.
 */
function NumberField({ label, onChange, ...rest }: NumberFieldProps) {
  return (
    <Field label={label}>
      {(box) => (
        <NumberInput
          {...rest}
          {...box}
          className="field-box"
          // As the browser's own number boxes give it.
          onChange={(_, text) => onChange(text.replaceAll(',', ''))}
        />
      )}
    </Field>
  );
}

/** A shorter number belongs to nobody. */
const FEWEST_DIGITS = 10;

/**
 * One agent's lead with the phone that was asked about. It carries no id, only the agent's name.
 */
type Holder = { agentName: string; status: string };
type HoldersAnswer = { agents?: Holder[] } | null;

/** Whose leads have a phone already, once it is long enough for one. What is no longer typed isn't told. */
function useHolders(phone: string) {
  // The path is null until the phone is long enough, so up to then there is nothing to ask for.
  return useServiceData<HoldersAnswer, Holder[] | null>(holdersPath(phone), { accept: readHolders, on401: 'refuse' });
}

function holdersPath(phone: string): string | null {
  // Nine characters give null, ten give a path. The encoding keeps a plus sign from being read as
  // a space in the query.
  return phone.length < FEWEST_DIGITS ? null : `/crm/leads/duplicate-check?phone=${encodeURIComponent(phone)}`;
}

/** The user's own leads among them. */
function countOwn(holders: readonly Holder[]): number {
  // The names have to be exactly alike. Without a stored user the name is undefined, which no
  // agent's name equals, so the count is 0.
  const name = getStoredUser()?.fullName;
  return holders.filter(({ agentName }) => agentName === name).length;
}

/**
 * A null answer stays null, which keeps the warning hidden. Otherwise both fields of each holder
 * go through readText before they are shown or compared.
 */
function readHolders(answer: HoldersAnswer): Holder[] | null {
  return (
    answer &&
    readRecords(answer.agents).map(({ agentName, status }) => ({
      agentName: readText(agentName),
      status: readText(status),
    }))
  );
}
