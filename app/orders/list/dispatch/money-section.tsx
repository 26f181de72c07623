/*
 * Shows the terms of payment for a batch and writes each choice back through `change`. The COD
 * tick decides the layout: with it the amount to collect and the notes stand side by side, without
 * it the payment box takes that place and the notes move below. Which terms are shown follows the
 * same conditions as `isOnCredit` and `writeRequest`, so the two have to be changed together.
 * Values of terms that are hidden stay in the form.
 */
import { accountsForMethod } from '#app/business/money/payment-accounts.ts';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import { PAYMENT_METHODS, type PaymentMethod } from '#app/business/orders/vocabularies.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { MissingAccounts } from '#app/orders/list/payments/missing-accounts.tsx';
import type { BatchSums } from './batch.ts';
import type { DispatchForm } from './dispatch-form.ts';
import type { ChangeForm } from './use-dispatch-form.ts';

type MoneySectionProps = {
  form: DispatchForm;
  change: ChangeForm;
  /** Undefined until it is known what leaves. */
  sums: BatchSums | undefined;
  /**
   * All of them are offered, whatever the method; the method only picks which one is preselected.
   */
  accounts: readonly PaymentAccount[];
  /**
   * Without it the choice of credit isn't shown, and an `isCredit` still set in the form is
   * disregarded.
   */
  ownerRights: boolean;
};

/** Who pays, and when: the courier collects it, it has been paid, or it stays open. */
export function MoneySection({ form, change, sums, accounts, ownerRights }: MoneySectionProps) {
  // Made once and placed in one of two spots below. The text lives in the form, so it outlasts the
  // move when COD is ticked or unticked.
  const notes = (
    <Field label="Notes for Accounts Team">
      {(box) => (
        <textarea
          {...box}
          className="field-box"
          rows={form.isCod ? 3 : 1}
          value={form.notes}
          onChange={({ target }) => change({ notes: target.value })}
        />
      )}
    </Field>
  );
  return (
    <>
      <div className="grid grid-cols-2 items-start gap-3 sheet:grid-cols-1">
        <CodBox form={form} change={change} sums={sums} />
        {form.isCod ? notes : <PaymentBox form={form} change={change} accounts={accounts} ownerRights={ownerRights} />}
      </div>
      {!form.isCod && notes}
    </>
  );
}

const BOX = 'flex min-w-0 flex-col gap-3 rounded-lg border p-3';

/**
 * An empty amount stands for the suggestion, which is why that is the placeholder and isn't
 * written into the form. `NumberInput` hands over the text as its second argument, and that is
 * what is stored: "" is sent as the suggested sum, "0" as zero.
 */
function CodBox({ form, change, sums }: Pick<MoneySectionProps, 'form' | 'change' | 'sums'>) {
  // Until `sums` is there, both the reckoning and the placeholder are left out, but an amount can
  // already be typed. The courier's part is named only for dispatch by courier, and the advance
  // only above zero.
  return (
    <section className={`${BOX} border-orange-200 bg-orange-50`}>
      <label className="flex items-center gap-2.5 font-medium phone:min-h-11">
        <input
          type="checkbox"
          className="size-4 shrink-0 phone:size-5"
          checked={form.isCod}
          onChange={({ target }) => change({ isCod: target.checked })}
        />
        Cash on Delivery (COD)
      </label>
      {form.isCod && (
        <>
          {sums && (
            <p className="text-slate-700">
              Suggested: Shipment {formatMoney(sums.shipmentValue)} − Advance left {formatMoney(sums.advanceLeft)}
              {form.dispatchType === 'COURIER' && ` + Courier ${formatMoney(sums.courierCharge)}`}
              {sums.courierAdvance > 0 && ` − Taken in advance ${formatMoney(sums.courierAdvance)}`} ={' '}
              <strong>{formatMoney(sums.suggestedCod)}</strong>
            </p>
          )}
          <Field label="COD ₹">
            {(box) => (
              <NumberInput
                {...box}
                className="field-box"
                placeholder={sums && String(sums.suggestedCod)}
                value={form.codAmount}
                onChange={(_, codAmount) => change({ codAmount })}
              />
            )}
          </Field>
        </>
      )}
    </section>
  );
}

/**
 * The form knows no such values, only the flag `isCredit`; they are translated in both directions
 * in `PaymentBox`.
 */
const TERMS = [
  { value: 'paid', label: 'Paid now' },
  { value: 'credit', label: 'On Credit' },
] as const;

/**
 * Rendered only while COD is off, so COD needn't be asked about again here.
 */
function PaymentBox({
  form,
  change,
  accounts,
  ownerRights,
}: Pick<MoneySectionProps, 'form' | 'change' | 'accounts' | 'ownerRights'>) {
  // The right is asked first: if it is lost after credit was chosen, the payment boxes come back,
  // and `findProblem` wants an account again.
  const isOnCredit = ownerRights && form.isCredit;
  // Another method replaces the account with the first that fits it, or with undefined where none
  // does, which `accountOf` treats as not chosen yet. "Select account..." stores an empty text
  // instead: that counts as a choice, so `accountOf` doesn't fill in an account. The `data-entry`
  // name is the one that `findProblem` gives as `entry` for a missing account, so both must stay
  // alike.
  return (
    <section className={`${BOX} border-emerald-200 bg-emerald-50`}>
      {ownerRights && (
        <ChoiceButtons
          label="Payment"
          choices={TERMS}
          value={isOnCredit ? 'credit' : 'paid'}
          onChange={(terms) => change({ isCredit: terms === 'credit' })}
          className="grid-cols-2"
        />
      )}
      {isOnCredit ? (
        <p className="text-slate-700">
          No payment collected now. The unpaid balance stays on this party's outstanding (Accounts → Outstanding).
        </p>
      ) : (
        <>
          <h3 className="font-semibold">Payment Receipt (Prepaid)</h3>
          <MobileSelect
            className="field-box"
            ariaLabel="Payment method"
            placeholder="Payment method"
            options={PAYMENT_METHODS}
            value={form.paymentMethod}
            onChange={(method) =>
              change({
                paymentMethod: method as PaymentMethod,
                paymentAccountId: accountsForMethod(accounts, method)[0]?.id,
              })
            }
          />
          <MissingAccounts />
          <MobileSelect
            className="field-box"
            data-entry="payment-account"
            ariaLabel="Payment account"
            placeholder="Payment account"
            options={[
              { value: '', label: 'Select account...' },
              ...accounts.map(({ id, name }) => ({ value: id, label: name })),
            ]}
            value={form.paymentAccountId ?? ''}
            onChange={(paymentAccountId) => change({ paymentAccountId })}
          />
          <input
            className="field-box"
            aria-label="UTR / Reference Number"
            placeholder="UTR / Reference Number"
            autoComplete="off"
            value={form.paymentReference}
            onChange={({ target }) => change({ paymentReference: target.value })}
          />
        </>
      )}
    </section>
  );
}
