/*
 * Draws the form for the address that is being corrected, and keeps nothing of it itself. Each box
 * shows its part of edit.address and hands only that part to actions.change. Submitting calls
 * actions.save, and "Cancel" calls actions.close, which drops what was typed.
 */
import { Save } from 'lucide-react';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import type { AddressActions, AddressEdit } from './use-address-edit.ts';

/**
 * The order tells whose address it is, and its id goes to save, which uses it to mark the order as
 * busy and, once saved, to close the form only if it is still open for that order.
 */
type AddressEditorProps = { order: DispatchQueueOrder; edit: AddressEdit; actions: AddressActions };

/** Corrects where the customer's parcels go. */
export function AddressEditor({ order, edit: { address, isSaving }, actions }: AddressEditorProps) {
  // leadTo is the ref of the grid, so it runs when the boxes come and can focus the first of them.
  // It has to stay the same function from draw to draw, as React calls a changed ref again. The
  // pincode box limits the digits to 6; that there are no fewer is checked only in save, which
  // lets an empty one pass.
  return (
    <Form
      busy={isSaving}
      onSubmit={() => actions.save(order.id)}
      className="flex flex-col gap-3 rounded-lg border border-sky-200 bg-sky-50 p-3"
    >
      <p className="text-slate-700">
        Edit address for {order.customerName} — this updates their saved address, used on every order, not just this
        one.
      </p>
      <div ref={actions.leadTo} className="grid grid-cols-6 gap-3 phone:grid-cols-2">
        <TextField
          label="Address"
          className="col-span-3 phone:col-span-2"
          value={address.shippingAddress}
          onChange={(shippingAddress) => actions.change({ shippingAddress })}
        />
        <TextField label="City" value={address.city} onChange={(city) => actions.change({ city })} />
        <TextField label="State" value={address.state} onChange={(state) => actions.change({ state })} />
        <Field label="Pincode">
          {(box) => (
            <DigitsInput
              {...box}
              className="field-box"
              maxDigits={6}
              value={address.pincode}
              onChange={(pincode) => actions.change({ pincode })}
            />
          )}
        </Field>
      </div>
      <div className="flex gap-2">
        <Button type="submit" tone="primary">
          <Save className="size-4" aria-hidden /> Save address
        </Button>
        <Button onClick={actions.close}>Cancel</Button>
      </div>
    </Form>
  );
}
