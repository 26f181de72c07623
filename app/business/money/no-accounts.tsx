import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { AdminLink } from '#app/foundation/ui/admin-link.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

type NoAccountsProps = {
  accounts: Pick<ServiceLoad<readonly unknown[]>, 'data' | 'error'>;
  className?: string;
};

/** Stands where a payment account must be chosen, and says so where the business has none yet. */
export function NoAccounts({ accounts: { data, error }, className }: NoAccountsProps) {
  // After a failed load there may be some by now.
  if (data?.length !== 0 || error) return null;
  return (
    <Notice tone="warning" className={className}>
      No payment accounts yet: <AdminLink to="/settings#payment-accounts">add the first one in Settings</AdminLink>.
    </Notice>
  );
}
