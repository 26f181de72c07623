/*
 * Draws the form for a party's details without keeping any state itself. What is typed is cleaned
 * by its box, goes to the ledger through changePartyEdit, and comes back as new details on the
 * next render. Saving and cancelling are calls to the ledger as well, and while it saves the form
 * is marked busy.
 */
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { CleanedInput, CleanedTextarea, inCapitals } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { GstinField } from '#app/foundation/ui/boxes/gstin-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import type { PartyDetails } from './records.ts';
import type { PartyLedger } from './use-party-ledger.ts';

/** Corrects who a party is and where. */
export function PartyEditForm({ details, ledger }: { details: PartyDetails; ledger: PartyLedger }) {
  const { changePartyEdit: change, closePartyEdit, savePartyDetails, isSaving } = ledger;
  // The shared props of the four plain text boxes; phone, GSTIN and pincode have boxes with their
  // own cleaning. They are spread after those of the field, so on a clash these win.
  const capitals = (name: 'businessName' | 'billingAddress' | 'city' | 'state') => ({
    className: 'field-box',
    clean: inCapitals,
    value: details[name],
    // Passes on just the changed field, such as { city: 'PUNE' } for the city, so changePartyEdit
    // has to merge it into the rest.
    onValue: (text: string) => change({ [name]: text }),
  });
  // The GSTIN box reports the number and a state together, and both go into one change. When the
  // state held so far is empty or blanks only, the reported one is put through inCapitals, like
  // text typed into the State box; otherwise it is passed on as it came. The party name is the one
  // field marked as required, so the others may be left empty.
  return (
    <Form
      aria-label="Edit party details"
      busy={isSaving}
      onSubmit={savePartyDetails}
      className="flex flex-col gap-3 rounded-lg border border-slate-300 bg-slate-50 p-3"
    >
      <h3 className="font-semibold">Edit party details</h3>
      <div className="grid grid-cols-2 gap-3 sheet:grid-cols-1">
        <Field label="Party Name" required>
          {(box) => <CleanedInput {...box} {...capitals('businessName')} autoFocus />}
        </Field>
        <Field label="Phone">
          {(box) => (
            <DigitsInput
              {...box}
              className="field-box"
              maxDigits={10}
              clean={normalizePhone}
              value={details.phone}
              onChange={(phone) => change({ phone })}
            />
          )}
        </Field>
        <GstinField
          label="GSTIN"
          placeholder="Leave blank if none"
          value={details.gstNumber}
          state={details.state}
          onChange={(gstNumber, state) =>
            change({ gstNumber, state: details.state.trim() ? state : inCapitals(state) })
          }
          warning={(state) => `GSTIN is registered in ${state}, but State is ${details.state}.`}
        />
        <Field label="Billing Address">
          {(box) => <CleanedTextarea {...box} {...capitals('billingAddress')} rows={2} />}
        </Field>
        <Field label="City">{(box) => <CleanedInput {...box} {...capitals('city')} />}</Field>
        <Field label="State">{(box) => <CleanedInput {...box} {...capitals('state')} />}</Field>
        <Field label="Pincode">
          {(box) => (
            <DigitsInput
              {...box}
              className="field-box"
              maxDigits={6}
              value={details.pincode}
              onChange={(pincode) => change({ pincode })}
            />
          )}
        </Field>
      </div>
      <p className="text-slate-600 text-xs">
        Changes apply to this party's record everywhere — all past and current orders, invoices and receipts. City,
        state and pincode are also used for dispatch.
      </p>
      <div className="flex justify-end gap-2">
        <Button onClick={closePartyEdit}>Cancel</Button>
        <Button type="submit" tone="primary">
          Save
        </Button>
      </div>
    </Form>
  );
}
