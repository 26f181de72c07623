/*
 * Lists the payment accounts and opens the dialog for a new one. The list, the open flag and the
 * draft come in through `accounts`, so removing the dialog when `isOpen` turns false loses no
 * typed text. The hint for an empty list needs loaded data of length 0; without data, neither the
 * hint nor a row shows.
 */
import { Plus, Wallet } from 'lucide-react';
import { SettingsSection } from '#app/admin/settings/settings-section.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import type { PaymentAccounts } from './use-payment-accounts.ts';

/**
 * Imported apart from the section, as the form is needed only once somebody adds an account.
 */
const AddAccountDialog = late(async () => (await import('./add-account-dialog.tsx')).AddAccountDialog);

/**
 * The small line under a name joins only those of type, bank and UPI ID that are filled, so a cash
 * account without the other two reads "CASH", with no loose dots.
 */
export function PaymentAccountsSection({ accounts }: { accounts: PaymentAccounts }) {
  const { load, isOpen, open } = accounts;
  return (
    <SettingsSection
      id="payment-accounts"
      Glyph={Wallet}
      title="Payment Accounts"
      text="Bank/cash/UPI accounts payments can be recorded against. Recording an order's advance payment (required before Accounts can approve it) needs at least one account here."
      action={
        <Button boxes="unused" onClick={open}>
          <Plus className="size-4" aria-hidden /> Add Account
        </Button>
      }
    >
      <FailedLoad loads={{ 'the payment accounts': load }} />
      {load.data?.length === 0 && (
        <p className="text-slate-500">
          No payment accounts yet — click <strong>Add Account</strong> above to create your first one.
        </p>
      )}
      <ul className="grid grid-cols-2 gap-2 phone:grid-cols-1">
        {load.data?.map(({ id, name, accountType, bankName, upiId }) => (
          <li key={id} className="min-w-0 break-words rounded-lg border border-slate-200 px-3 py-2">
            <p className="font-medium text-slate-900">{name}</p>
            <p className="text-slate-500 text-xs">{[accountType, bankName, upiId].filter(Boolean).join(' · ')}</p>
          </li>
        ))}
      </ul>
      {isOpen && <AddAccountDialog accounts={accounts} />}
    </SettingsSection>
  );
}
