import { useNoneYet } from '#app/foundation/service/use-none-yet.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { AdminLink } from '#app/foundation/ui/admin-link.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

type NoAccountsProps = {
  accounts: Pick<ServiceLoad<readonly unknown[]>, 'data' | 'error' | 'reloadIfOld'>;
  className?: string;
};

/** Stands where a payment account must be chosen, and says so where the business has none yet. */
export function NoAccounts({ accounts, className }: NoAccountsProps) {
  if (!useNoneYet(accounts)) return null;
  return (
    <Notice tone="warning" className={className}>
      No payment accounts yet: <AdminLink to="/settings#payment-accounts">add the first one in Settings</AdminLink>.
    </Notice>
  );
}
