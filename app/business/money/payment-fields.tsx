/*
 * Draws the boxes of a payment correction as a controlled form that keeps no state of its own.
 * Each box shows its text from `payment` and reports an edit through `onChange` as an object with
 * just the changed field. The owner has to merge that into its form and pass the result back down,
 * or the edit won't show. Methods, accounts and the wording of the account box come from the desk
 * that uses it.
 */
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { accountOptions } from './payment-accounts.ts';

/** A received payment as it is corrected; `paymentDate` is a day. */
export type PaymentForm = Record<
  'amount' | 'paymentDate' | 'method' | 'paymentAccountId' | 'referenceNumber' | 'notes',
  string
>;

type PaymentFieldsProps = {
  /**
   * All values are texts, the amount included, so the owner has to convert it before calculating
   * with it.
   */
  payment: PaymentForm;
  /**
   * Gets one field at a time: storing the part as the whole form would lose the other five.
   */
  onChange: (part: Partial<PaymentForm>) => void;
  methods: readonly SelectOption[];
  /**
   * Listed as given, whatever the method is. A desk that wants only the fitting ones has to narrow
   * them beforehand, as `accountsForMethod` does.
   */
  accounts: readonly PaymentAccount[];
  /** What this desk calls the account, and what stands for none. */
  account: { label: string; placeholder: string };
  /** Takes a minus, for the desk to refuse. */
  signed?: boolean;
  notesRows: number;
};

/** The boxes in which a received payment is corrected, at every desk. */
export function PaymentFields(props: PaymentFieldsProps) {
  const { payment, onChange, methods, accounts, account, signed, notesRows } = props;
  // The account list opens with an entry of empty value, so a chosen account can be taken off
  // again and `paymentAccountId` goes back to an empty text.
  return (
    <>
      <div className="grid grid-cols-2 items-end gap-3">
        <Field label="Amount">
          {(box) => (
            <NumberInput
              {...box}
              className="field-box"
              signed={signed}
              step={0.01}
              value={payment.amount}
              onChange={(_, amount) => onChange({ amount })}
            />
          )}
        </Field>
        <Field label="Payment Date">
          {(box) => (
            <DateInput
              {...box}
              className="field-box"
              value={payment.paymentDate}
              onChange={({ target }) => onChange({ paymentDate: target.value })}
            />
          )}
        </Field>
      </div>
      <Field label="Method">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Method"
            options={methods}
            value={payment.method}
            onChange={(method) => onChange({ method })}
          />
        )}
      </Field>
      <Field label={account.label}>
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder={account.placeholder}
            options={[{ value: '', label: 'Select account' }, ...accountOptions(accounts)]}
            value={payment.paymentAccountId}
            onChange={(paymentAccountId) => onChange({ paymentAccountId })}
          />
        )}
      </Field>
      <TextField
        label="UTR / Reference No"
        value={payment.referenceNumber}
        onChange={(referenceNumber) => onChange({ referenceNumber })}
      />
      <Field label="Notes">
        {(box) => (
          <textarea
            {...box}
            className="field-box"
            rows={notesRows}
            value={payment.notes}
            onChange={({ target }) => onChange({ notes: target.value })}
          />
        )}
      </Field>
    </>
  );
}
