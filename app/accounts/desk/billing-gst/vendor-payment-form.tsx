/*
 * Draws the form for money paid out to a vendor, optionally against one of that vendor's bills.
 * The choices come from `data`, the snapshot of the books whose parts change together, while
 * `loads` hands the separate vendor and account loads to the notices beside the boxes. Each box
 * passes its part of the entry to `change`, `vendorPaymentOf` is the form's reader, and `send`
 * takes the entry to the service. `reload` is given as `onSaved`; it loads all the books again,
 * not just the bills.
 */
import { useSendVendorPayment } from '#app/business/books/use-send-entries.ts';
import { VENDOR_PAYMENT_DEFAULTS } from '#app/business/books/vendor-payments.ts';
import { NoAccounts } from '#app/business/money/no-accounts.tsx';
import { DESK_PAYMENT_METHODS } from '#app/business/money/receipts.ts';
import { NoVendors } from '#app/business/vendors/no-vendors.tsx';
import { formatMoney } from '#app/foundation/text/money.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { ChoiceBox, choicesOf, NumberBox } from '#app/foundation/ui/forms/entry-boxes.tsx';
import { EntryForm } from '#app/foundation/ui/forms/entry-form.tsx';
import { vendorPaymentOf } from './entries.ts';
import type { Books } from './use-books.ts';

/**
 * With no vendor chosen the bill box offers the bills of all vendors; with one chosen, only the
 * bills whose `vendorId` is the same. That is why a change of vendor empties `purchaseBillId` in
 * the same step: the old id would otherwise stay in the entry with no choice in the list to show
 * it.
 */
export function VendorPaymentForm({ books: { data, loads, reload } }: { books: Books }) {
  const send = useSendVendorPayment();
  // `data` is undefined until the books have first come, and a part can be missing after that,
  // hence the `?.` throughout. Vendors and accounts stand in `needs`; bills don't, as a payment
  // may go without one.
  return (
    <EntryForm
      title="Vendor Payment Out"
      defaults={VENDOR_PAYMENT_DEFAULTS}
      read={vendorPaymentOf}
      missing="Select vendor, payment account, and amount"
      needs={[data?.vendors, data?.accounts]}
      send={send}
      refused="Could not record payment"
      onSaved={reload}
      action="Record Payment"
    >
      {(payment, change) => (
        <>
          <ChoiceBox
            className="col-span-2"
            label="Vendor"
            options={choicesOf('Vendor', data?.vendors, ({ name }) => name)}
            value={payment.vendorId}
            // A bill of another vendor isn't paid with it.
            onChange={(vendorId) => change({ vendorId, purchaseBillId: '' })}
          />
          <NoVendors vendors={loads.vendors} className="col-span-2" />
          <ChoiceBox
            className="col-span-2"
            label="Against bill"
            options={choicesOf(
              'Against bill optional',
              data?.bills?.filter(({ vendorId }) => !payment.vendorId || vendorId === payment.vendorId),
              ({ billNumber, balanceAmount }) => `${billNumber} · ${formatMoney(balanceAmount)}`,
            )}
            value={payment.purchaseBillId}
            onChange={(purchaseBillId) => change({ purchaseBillId })}
          />
          <NoAccounts accounts={loads.accounts} className="col-span-2" />
          <ChoiceBox
            label="Account"
            options={choicesOf('Account', data?.accounts, ({ name }) => name)}
            value={payment.paymentAccountId}
            onChange={(paymentAccountId) => change({ paymentAccountId })}
          />
          <NumberBox label="Amount" value={payment.amount} onChange={(amount) => change({ amount })} />
          <ChoiceBox
            label="Method"
            options={DESK_PAYMENT_METHODS}
            value={payment.method}
            onChange={(method) => change({ method })}
          />
          <TextField
            label="Ref no"
            value={payment.referenceNumber}
            onChange={(referenceNumber) => change({ referenceNumber })}
          />
        </>
      )}
    </EntryForm>
  );
}
