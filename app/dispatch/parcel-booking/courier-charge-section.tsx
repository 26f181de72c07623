/*
 * Edits the courier charge of a parcel and, once a prepaid amount above zero is typed, how and
 * into which account it was paid. It holds no state: values come from the parcel and each change
 * goes up through `onChange` as a partial parcel. The amount worked out by `prepaidCharge` decides
 * whether the payment fields and the receipt note appear, so switching to COD hides them without
 * erasing what was chosen.
 */
import { NoAccounts } from '#app/business/money/no-accounts.tsx';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import type { PaymentMethod } from '#app/business/orders/vocabularies.ts';
import type { CourierPaymentType } from '#app/business/parcels/carriers.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { type Parcel, prepaidCharge } from './parcel.ts';

/**
 * The values are stored in the parcel and sent with the booking, while the labels are only shown.
 */
const PAYMENT_TYPES: { value: CourierPaymentType; label: string }[] = [
  { value: 'COD', label: 'COD' },
  { value: 'PREPAID', label: 'Prepaid' },
];

const METHODS: { value: PaymentMethod; label: string }[] = [
  { value: 'CASH', label: 'Cash' },
  { value: 'BANK_TRANSFER', label: 'Bank Transfer' },
  { value: 'UPI', label: 'UPI' },
  { value: 'CHEQUE', label: 'Cheque' },
  { value: 'CARD', label: 'Card' },
];

/**
 * Stands in as the sole option when there are no accounts. Its empty value equals an unset
 * `paymentAccountId`, so the select still has an option that matches.
 */
const NO_ACCOUNT: SelectOption = { value: '', label: 'Select account...' };

type CourierChargeSectionProps = {
  /**
   * ParcelForm has already filled `paymentAccountId` with a fitting account where none was chosen,
   * so the select shows that default.
   */
  parcel: Parcel;
  accountList: ServiceLoad<PaymentAccount[]>;
  /**
   * Takes just the changed fields, which the form merges over the rest. A new payment method also
   * sends an empty `paymentAccountId`, which drops the earlier choice and lets the form pick the
   * first account that fits the new method.
   */
  onChange: (part: Partial<Parcel>) => void;
};

/** What the courier takes, and who pays it. */
export function CourierChargeSection({ parcel, accountList, onChange }: CourierChargeSectionProps) {
  // Accounts that aren't loaded count as none here. NoAccounts gets the whole load instead of this
  // list.
  const accounts = accountList.data ?? [];
  // With PREPAID and '80' this is 80, so the payment fields and the receipt note show. With COD
  // and '80', or PREPAID and an empty box, it is 0 and they stay away.
  const charge = prepaidCharge(parcel);
  return (
    <FormSection title="Courier Charge">
      <div className="grid grid-cols-2 items-start gap-3">
        <Field label="Courier Charge (₹)">
          {(box) => (
            <NumberInput
              {...box}
              data-entry="charge"
              className="field-box"
              placeholder="0.00"
              value={parcel.courierCharge}
              onChange={(_, courierCharge) => onChange({ courierCharge })}
            />
          )}
        </Field>
        <ChoiceButtons
          label="Payment Type"
          choices={PAYMENT_TYPES}
          value={parcel.paymentType}
          onChange={(paymentType) => onChange({ paymentType })}
          className="grid-cols-2"
        />
        {charge > 0 && (
          <>
            <Field label="Payment Method">
              {(box) => (
                <MobileSelect
                  {...box}
                  className="field-box"
                  placeholder="Payment Method"
                  options={METHODS}
                  value={parcel.paymentMethod}
                  onChange={(method) => onChange({ paymentMethod: method as PaymentMethod, paymentAccountId: '' })}
                />
              )}
            </Field>
            <Field label="Payment Account">
              {(box) => (
                <MobileSelect
                  {...box}
                  data-entry="account"
                  className="field-box"
                  placeholder={NO_ACCOUNT.label}
                  options={
                    accounts.length > 0 ? accounts.map(({ id, name }) => ({ value: id, label: name })) : [NO_ACCOUNT]
                  }
                  value={parcel.paymentAccountId}
                  onChange={(paymentAccountId) => onChange({ paymentAccountId })}
                />
              )}
            </Field>
            <NoAccounts accounts={accountList} className="col-span-2" />
          </>
        )}
      </div>
      {charge > 0 && (
        <p className="text-slate-500 text-xs">
          A payment receipt for ₹{formatNumber(charge)} will be created and sent to Accounts for verification, same as
          any order payment.
        </p>
      )}
      {parcel.paymentType === 'COD' && (
        <p className="text-slate-500 text-xs">Courier collects this on delivery — no payment receipt is created now.</p>
      )}
    </FormSection>
  );
}
