/*
 * Loads the payment accounts, keeps the draft of a new one and creates it. The draft and the open
 * flag are separate states: closing hides the dialog and clears the failure, while the draft is
 * emptied only after a create has gone through. `create` checks the required fields, turns the
 * balance into a number and sends through `sendNew`, which also gets the list and a test that
 * recognises the sent account in it.
 */
import { useState } from 'react';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { useKeptText } from '#app/foundation/ui/unsaved/use-kept-text.ts';
import { isChanged } from '#app/foundation/ui/unsaved/use-leave-guard.ts';

const PATH = '/accounts/payment-accounts';

/** What can be made here; the service also keeps those of cash that couriers collect. */
export const PAYMENT_ACCOUNT_TYPES = [
  { value: 'BANK', label: 'Bank' },
  { value: 'CASH', label: 'Cash' },
  { value: 'UPI', label: 'UPI' },
] as const;

/**
 * Both the starting draft and the measure of whether anything was typed.
 */
const EMPTY_ACCOUNT = {
  name: '',
  accountType: 'BANK',
  openingBalance: '',
  bankName: '',
  accountNumber: '',
  ifscCode: '',
  upiId: '',
};

/**
 * Each field is a plain string, `accountType` too, because the object above isn't `as const`.
 */
export type AccountDraft = typeof EMPTY_ACCOUNT;

/** What the list tells of an account. */
const IDENTITY = ['name', 'accountType', 'bankName', 'accountNumber', 'ifscCode', 'upiId'] as const;

/** The accounts, and the one that is being typed, which outlives its dialog. */
export function usePaymentAccounts() {
  const load = useServiceData<PaymentAccount[], PaymentAccount[]>(PATH, { accept: asPlainList, on401: 'refuse' });
  const [draft, setDraft] = useState(EMPTY_ACCOUNT);
  const [isOpen, setIsOpen] = useState(false);
  const failure = useFailure();
  const close = () => {
    setIsOpen(false);
    failure.clear();
  };
  const isTyped = isChanged(EMPTY_ACCOUNT, draft);
  const cancel = useKeptText(isTyped, "The new payment account hasn't been created yet.", { isOpen, close });
  const { run, isBusy } = useBusy();
  // Nobody can delete an account that was made twice.
  const sendNew = useSendNew<PaymentAccount, Omit<AccountDraft, 'openingBalance'>>({
    list: load,
    // Missing, null and '' count as equal, so an account stored without a UPI ID still matches a
    // draft whose `upiId` is ''. The opening balance takes no part in the comparison.
    isSent: (account, sent) => IDENTITY.every((name) => (account[name] || '') === (sent[name] || '')),
  });

  return {
    load,
    draft,
    // Merges into the latest draft, so two calls before the next render both last.
    type: (part: Partial<AccountDraft>) => setDraft((latest) => ({ ...latest, ...part })),
    isOpen,
    open: () => setIsOpen(true),
    close,
    cancel,
    error: failure.text,
    /** Also true of one whose window was closed: the same text sent again would make a second account. */
    isCreating: isBusy(),
    create: () =>
      run('create', async () => {
        failure.clear();
        // A name of nothing but spaces counts as empty; the trimming serves this test alone, and
        // the name is sent as typed.
        if (draft.name.trim() === '' || draft.accountType.trim() === '') {
          return failure.tell('', 'Name and account type are required.');
        }
        const { openingBalance, ...rest } = draft;
        // An empty balance becomes undefined, which JSON leaves out, so it isn't sent as 0. The
        // commas must go first, since `Number` gives NaN for them: '1,50,000' becomes 150000.
        const balance = openingBalance === '' ? undefined : Number(openingBalance.replaceAll(',', ''));
        const json = { ...rest, openingBalance: balance };
        const sent = await sendNew(json, () => request(PATH, { json, on401: 'refuse' }));
        if (!sent.ok) {
          const refused = 'Failed to create payment account.';
          // `arrived` is the account that an earlier send did create. The draft and the window
          // stay as they are, so the later changes can still be seen.
          return failure.tell(
            `Account "${draft.name}"`,
            sent.arrived
              ? `"${sent.arrived.name}" was created as you first sent it. What you changed since isn't saved.`
              : failureText(sent, refused, refused),
          );
        }
        // When no row came back, reading the list again is what brings the new account in.
        if (!sent.row) load.reload();
        setDraft(EMPTY_ACCOUNT);
        setIsOpen(false);
      }),
  };
}

export type PaymentAccounts = ReturnType<typeof usePaymentAccounts>;
