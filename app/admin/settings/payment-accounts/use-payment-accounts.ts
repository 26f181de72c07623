import { useState } from 'react';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';

const PATH = '/accounts/payment-accounts';

/** What can be made here; the service also keeps those of cash that couriers collect. */
export const PAYMENT_ACCOUNT_TYPES = [
  { value: 'BANK', label: 'Bank' },
  { value: 'CASH', label: 'Cash' },
  { value: 'UPI', label: 'UPI' },
] as const;

const EMPTY_ACCOUNT = {
  name: '',
  accountType: 'BANK',
  openingBalance: '',
  bankName: '',
  accountNumber: '',
  ifscCode: '',
  upiId: '',
};

export type AccountDraft = typeof EMPTY_ACCOUNT;

/** The accounts, and the one that is being typed, which outlives its dialog. */
export function usePaymentAccounts() {
  const load = useServiceData<PaymentAccount[], PaymentAccount[]>(PATH, { accept: asPlainList, on401: 'refuse' });
  const [draft, setDraft] = useState(EMPTY_ACCOUNT);
  const [isOpen, setIsOpen] = useState(false);
  const [error, setError] = useState<string | null>(null);
  const { run, isBusy } = useBusy();

  return {
    load,
    draft,
    type: (part: Partial<AccountDraft>) => setDraft((latest) => ({ ...latest, ...part })),
    isOpen,
    open: () => setIsOpen(true),
    close: () => {
      setIsOpen(false);
      setError(null);
    },
    error,
    /** Also true of one whose window was closed: the same text sent again would make a second account. */
    isCreating: isBusy(),
    create: () =>
      run('create', async () => {
        setError(null);
        if (draft.name.trim() === '' || draft.accountType.trim() === '') {
          setError('Name and account type are required.');
          return;
        }
        const { openingBalance, ...rest } = draft;
        const balance = openingBalance === '' ? undefined : Number(openingBalance.replaceAll(',', ''));
        const answer = await request(PATH, { json: { ...rest, openingBalance: balance }, on401: 'refuse' });
        if (answer.ok || answer.isLost) load.reload();
        if (!answer.ok) {
          // Nobody can delete an account that was made twice.
          const refused = 'Failed to create payment account.';
          const among = answer.isLost ? ' The list behind this window is read anew: it may be among them.' : '';
          setError(`${failureText(answer, refused, refused)}${among}`);
          return;
        }
        setDraft(EMPTY_ACCOUNT);
        setIsOpen(false);
      }),
  };
}

export type PaymentAccounts = ReturnType<typeof usePaymentAccounts>;
