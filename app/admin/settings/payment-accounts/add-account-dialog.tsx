/*
 * Draws the form for a new payment account and writes what is typed straight into the draft of
 * `usePaymentAccounts`, so the text survives when the dialog is taken away. Submitting calls
 * `create`, which checks, sends and closes; a refusal comes back as `error` above the fields. The
 * account type decides which further fields show: BANK has three, UPI has one and CASH has none.
 */
import { latinDigits } from '#app/foundation/text/clean-text.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { type AccountDraft, PAYMENT_ACCOUNT_TYPES, type PaymentAccounts } from './use-payment-accounts.ts';

export function AddAccountDialog({ accounts }: { accounts: PaymentAccounts }) {
  // `close` hides the window and clears the error but leaves the draft, so opening it again shows
  // the same text. `cancel` is the one that `useKeptText` returns, and belongs to the Cancel
  // button.
  const { draft, type, close, cancel, error, isCreating, create } = accounts;
  // Ties a field to one key of the draft: `box('bankName')` gives its value and an `onChange` that
  // changes `bankName` alone. The opening balance is wired by hand, because `NumberInput` hands
  // over the text as its second argument. Fields hidden by a change of type keep their text, so
  // switching back shows it again.
  const box = (key: keyof AccountDraft) => ({
    value: draft[key],
    onChange: (text: string) => type({ [key]: text }),
  });
  return (
    <Dialog
      title="Add Payment Account"
      keepsText
      onClose={close}
      onSubmit={create}
      busy={isCreating}
      actions={
        <>
          <Button onClick={cancel}>Cancel</Button>
          <Button type="submit" tone="primary" busyText="Saving...">
            Create Account
          </Button>
        </>
      }
    >
      {error && <Notice tone="error">{error}</Notice>}
      <TextField label="Account Name" required placeholder="e.g. HDFC Current Account" {...box('name')} />
      <Field label="Type" required>
        {(attributes) => (
          <MobileSelect
            {...attributes}
            className="field-box"
            placeholder="Type"
            options={PAYMENT_ACCOUNT_TYPES}
            {...box('accountType')}
          />
        )}
      </Field>
      <Field label="Opening Balance">
        {(attributes) => (
          <NumberInput
            {...attributes}
            signed
            className="field-box"
            placeholder="0"
            value={draft.openingBalance}
            onChange={(_, openingBalance) => type({ openingBalance })}
          />
        )}
      </Field>
      {draft.accountType === 'BANK' && (
        <>
          <TextField label="Bank Name" placeholder="e.g. HDFC Bank" {...box('bankName')} />
          <TextField label="Account Number" inputMode="numeric" clean={latinDigits} {...box('accountNumber')} />
          <TextField label="IFSC Code" {...box('ifscCode')} />
        </>
      )}
      {draft.accountType === 'UPI' && <TextField label="UPI ID" placeholder="shop@upi" {...box('upiId')} />}
    </Dialog>
  );
}
