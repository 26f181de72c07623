/*
 * Shows the form for a new purchase bill. The values are kept as typed, starting from
 * PURCHASE_BILL_DEFAULTS, and each box hands change just the part it edits. purchaseBillOf turns
 * them into the bill to send, or into null while the vendor, the number or an amount above 0 is
 * missing, which is what the text in missing asks for. The vendors are listed in needs, as the
 * form can't be filled in without one.
 */
import { Plus } from 'lucide-react';
import { GST_TREATMENTS } from '#app/business/books/purchase-bills.ts';
import { useSendPurchaseBill } from '#app/business/books/use-send-entries.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { ChoiceBox } from '#app/foundation/ui/forms/entry-boxes.tsx';
import { EntryForm } from '#app/foundation/ui/forms/entry-form.tsx';
import { AmountField } from './amount-field.tsx';
import { PURCHASE_BILL_DEFAULTS, purchaseBillOf } from './entries.ts';
import type { Purchases } from './use-purchases.ts';
import { VendorBox } from './vendor-box.tsx';

/**
 * The form keeps a boolean isGst, and these two values exist only for the buttons: 'GST' becomes
 * true and 'NON_GST' false. The const assertion keeps them as literal types instead of plain
 * strings.
 */
const KINDS = [
  { value: 'GST', label: 'GST' },
  { value: 'NON_GST', label: 'Non-GST' },
] as const;

/**
 * Choosing Non-GST hides the rate and the treatment but leaves both in the form's values, so they
 * are back as typed when GST is chosen again. With amount '500' and rate '18' the bill goes out
 * with subtotal 500 and gstRatePct 18; after a switch to Non-GST it is 500 and 0, with the
 * treatment still sent along. An emptied rate counts as 0 and doesn't hold the bill back. Neither
 * do empty dates or an empty description: purchaseBillOf passes them on as they are.
 */
export function PurchaseBillForm({ purchases, onSaved }: { purchases: Purchases; onSaved: () => Promise<unknown> }) {
  // The hook is given the same load of bills that the list below the forms shows.
  const send = useSendPurchaseBill(purchases.bills);
  return (
    <EntryForm
      title="Add Purchase Bill"
      defaults={PURCHASE_BILL_DEFAULTS}
      read={purchaseBillOf}
      missing="Select vendor, enter bill number and amount"
      needs={[purchases.vendors.data]}
      send={send}
      refused="Could not add purchase bill"
      onSaved={onSaved}
      action="Add Bill"
      glyph={<Plus className="size-4" aria-hidden />}
    >
      {(bill, change) => (
        <>
          <VendorBox vendors={purchases.vendors} value={bill.vendorId} onChange={(vendorId) => change({ vendorId })} />
          <TextField
            label="Bill number"
            placeholder="Bill no"
            value={bill.billNumber}
            onChange={(billNumber) => change({ billNumber })}
          />
          <AmountField
            label={bill.isGst ? 'Taxable amount' : 'Amount'}
            placeholder={bill.isGst ? 'Taxable amount' : 'Amount'}
            value={bill.subtotal}
            onChange={(subtotal) => change({ subtotal })}
          />
          <Field label="Bill date">
            {(box) => (
              <DateInput
                {...box}
                className="field-box"
                value={bill.billDate}
                onChange={({ target }) => change({ billDate: target.value })}
              />
            )}
          </Field>
          <Field label="Due date">
            {(box) => (
              <DateInput
                {...box}
                className="field-box"
                value={bill.dueDate}
                onChange={({ target }) => change({ dueDate: target.value })}
              />
            )}
          </Field>
          <div className="col-span-2">
            <ChoiceButtons
              label="GST on this bill"
              hidesLabel
              className="grid-cols-2"
              choices={KINDS}
              value={bill.isGst ? 'GST' : 'NON_GST'}
              onChange={(kind) => change({ isGst: kind === 'GST' })}
            />
          </div>
          {bill.isGst && (
            <>
              <AmountField label="GST %" value={bill.gstRatePct} onChange={(gstRatePct) => change({ gstRatePct })} />
              <ChoiceBox
                label="GST Treatment"
                options={GST_TREATMENTS}
                value={bill.gstTreatment}
                onChange={(gstTreatment) => change({ gstTreatment })}
              />
            </>
          )}
          <TextField
            className="col-span-2"
            label="Description"
            placeholder="Description / notes (optional)"
            value={bill.notes}
            onChange={(notes) => change({ notes })}
          />
        </>
      )}
    </EntryForm>
  );
}
