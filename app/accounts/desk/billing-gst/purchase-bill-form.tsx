/*
 * Takes in a vendor's bill and sends it off. What is typed stays text until `purchaseBillOf` reads
 * it, which gives null while the vendor, the bill number or a readable amount is missing. A saved
 * bill makes the books reload, so that the lists and figures include it.
 */
import { GST_TREATMENTS } from '#app/business/books/purchase-bills.ts';
import { useSendPurchaseBill } from '#app/business/books/use-send-entries.ts';
import { NoVendors } from '#app/business/vendors/no-vendors.tsx';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { ChoiceBox, choicesOf, NumberBox } from '#app/foundation/ui/forms/entry-boxes.tsx';
import { EntryForm } from '#app/foundation/ui/forms/entry-form.tsx';
import { PURCHASE_BILL_DEFAULTS, purchaseBillOf } from './entries.ts';
import type { Books } from './use-books.ts';

export function PurchaseBillForm({ books: { data, loads, reload } }: { books: Books }) {
  // Gets the load of the bills, the list that a new bill belongs to.
  const send = useSendPurchaseBill(loads.bills);
  // The form names the vendors as something it needs, since no bill can be read without one, and
  // `NoVendors` gets their load to go by. Both dates may stay empty and then go out as empty
  // strings, and a cleared rate goes out as 0 percent, though the form starts at 18. The two date
  // boxes hand over the event and not the value, hence `target.value`. Each box changes its own
  // field alone, so the order of entry doesn't matter.
  return (
    <EntryForm
      title="Add Purchase Bill"
      defaults={PURCHASE_BILL_DEFAULTS}
      read={purchaseBillOf}
      missing="Select vendor, bill number, and amount"
      needs={[data?.vendors]}
      send={send}
      refused="Could not add purchase bill"
      onSaved={reload}
      action="Add Bill"
    >
      {(bill, change) => (
        <>
          <ChoiceBox
            className="col-span-2"
            label="Vendor"
            options={choicesOf('Vendor', data?.vendors, ({ name }) => name)}
            value={bill.vendorId}
            onChange={(vendorId) => change({ vendorId })}
          />
          <NoVendors vendors={loads.vendors} className="col-span-2" />
          <TextField label="Bill no" value={bill.billNumber} onChange={(billNumber) => change({ billNumber })} />
          <NumberBox label="Amount" value={bill.amount} onChange={(amount) => change({ amount })} />
          <fieldset className="col-span-2">
            <legend className="mb-1 font-medium text-slate-700 text-xs phone:text-sm">Bill date and due date</legend>
            <div className="grid grid-cols-2 gap-3">
              <DateInput
                className="field-box"
                aria-label="Bill date"
                value={bill.billDate}
                onChange={({ target }) => change({ billDate: target.value })}
              />
              <DateInput
                className="field-box"
                aria-label="Due date"
                value={bill.dueDate}
                onChange={({ target }) => change({ dueDate: target.value })}
              />
            </div>
          </fieldset>
          <NumberBox label="GST %" value={bill.gstRatePct} onChange={(gstRatePct) => change({ gstRatePct })} />
          <ChoiceBox
            label="GST Treatment"
            options={GST_TREATMENTS}
            value={bill.gstTreatment}
            onChange={(gstTreatment) => change({ gstTreatment })}
          />
        </>
      )}
    </EntryForm>
  );
}
