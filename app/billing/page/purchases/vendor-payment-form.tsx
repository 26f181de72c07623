/*
 * Shows the form for money paid to a vendor, for one of its bills or for none. The chosen vendor
 * decides which bills payableBills offers, so the vendor box also resets the bill. vendorPaymentOf
 * turns the typed values into the payment, or into null while the vendor, the account or an amount
 * above 0 is missing.
 */
import { Check } from 'lucide-react';
import { useSendVendorPayment } from '#app/business/books/use-send-entries.ts';
import { VENDOR_PAYMENT_DEFAULTS } from '#app/business/books/vendor-payments.ts';
import { NoAccounts } from '#app/business/money/no-accounts.tsx';
import { DESK_PAYMENT_METHODS } from '#app/business/money/receipts.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { ChoiceBox, choicesOf } from '#app/foundation/ui/forms/entry-boxes.tsx';
import { EntryForm } from '#app/foundation/ui/forms/entry-form.tsx';
import { AmountField } from './amount-field.tsx';
import { payableBills, vendorPaymentOf } from './entries.ts';
import type { Purchases } from './use-purchases.ts';
import { VendorBox } from './vendor-box.tsx';

/**
 * Suppose a bill of vendor-1 is chosen and the vendor is then changed to vendor-2. Without the
 * reset of purchaseBillId the payment would name vendor-2 together with the other's bill, and the
 * choices wouldn't show it, as payableBills leaves out bills of other vendors even when chosen.
 * Choosing a bill changes purchaseBillId alone: the balance appears in its label, but the amount
 * has to be typed.
 */
export function VendorPaymentForm({ purchases, onSaved }: { purchases: Purchases; onSaved: () => Promise<unknown> }) {
  const { vendors, accounts } = purchases;
  // Bills that aren't loaded yet count as an empty list. They aren't among the needs below, and
  // vendorPaymentOf accepts a payment without a bill, so only vendors and accounts are required.
  const bills = purchases.bills.data ?? [];
  const send = useSendVendorPayment();
  return (
    <EntryForm
      title="Vendor Payment Out"
      defaults={VENDOR_PAYMENT_DEFAULTS}
      read={vendorPaymentOf}
      missing="Select vendor, payment account, and amount"
      needs={[vendors.data, accounts.data]}
      send={send}
      refused="Could not record payment"
      onSaved={onSaved}
      action="Record Payment"
      glyph={<Check className="size-4" aria-hidden />}
    >
      {(payment, change) => (
        <>
          <VendorBox
            vendors={vendors}
            value={payment.vendorId}
            // A bill of another vendor isn't paid with it.
            onChange={(vendorId) => change({ vendorId, purchaseBillId: '' })}
          />
          <ChoiceBox
            className="col-span-2"
            label="Against bill"
            options={choicesOf(
              'Against bill (optional)',
              payableBills(bills, payment),
              ({ billNumber, balanceAmount }) => `${billNumber} · ${formatMoney(balanceAmount)} due`,
            )}
            value={payment.purchaseBillId}
            onChange={(purchaseBillId) => change({ purchaseBillId })}
          />
          <NoAccounts accounts={accounts} className="col-span-2" />
          <ChoiceBox
            className="col-span-2"
            label="Account"
            options={choicesOf('Paid from account', accounts.data, ({ name }) => name)}
            value={payment.paymentAccountId}
            onChange={(paymentAccountId) => change({ paymentAccountId })}
          />
          <AmountField
            label="Amount"
            placeholder="Amount"
            value={payment.amount}
            onChange={(amount) => change({ amount })}
          />
          <ChoiceBox
            label="Method"
            options={DESK_PAYMENT_METHODS}
            value={payment.method}
            onChange={(method) => change({ method })}
          />
          <TextField
            className="col-span-2"
            label="Reference"
            placeholder="Ref no"
            value={payment.referenceNumber}
            onChange={(referenceNumber) => change({ referenceNumber })}
          />
        </>
      )}
    </EntryForm>
  );
}
