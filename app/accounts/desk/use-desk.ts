import { useCallback, useState } from 'react';
import { type ReceiptRow, readReceiptRow } from '#app/business/money/receipts.ts';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { useCommission } from './commission/use-commission.ts';
import { readCancellation, readPendingOrder, readUpsell } from './order-approval/read-rows.ts';
import type { CancellationRow, PendingApprovalOrder, UpsellRow } from './order-approval/records.ts';
import { useDeskList } from './use-desk-list.ts';
import type { TabLoads } from './use-told-load.ts';

const ACCOUNTS_PATH = '/accounts/payment-accounts';

export type Desk = ReturnType<typeof useDesk>;

export const PENDING_PATH = '/accounts/pending';

/**
 * The lists that several tabs read or reload, and the counts on the tabs. The page loads them and hands them to the
 * tabs; each has `data`, `error`, `isReloading`, `reload()` and `change(…)`:
 *
 *     desk.receipts.data        the receipts that wait; undefined until they are loaded
 *     desk.reloadOrders()       the waiting orders, after anything that may let them go on
 *     desk.reloadReceipts()     the waiting receipts
 *
 * `tab` is the open one, or null while that isn't known.
 */
export function useDesk(tab: string | null) {
  const orders = useDeskList<PendingApprovalOrder>(PENDING_PATH, {
    read: readPendingOrder,
    area: 'Order approvals',
    isOpen: true,
    on401: 'end-session',
  });
  const cancellations = useDeskList<CancellationRow>('/accounts/pending-cancellations', {
    read: readCancellation,
    area: 'Cancellation requests',
    isOpen: tab === 'pending',
  });
  const upsells = useDeskList<UpsellRow>('/accounts/pending-upsells', {
    read: readUpsell,
    area: 'Upsell requests',
    isOpen: tab === 'pending',
  });
  const receipts = useDeskList<ReceiptRow>('/accounts/pending-payments', {
    read: readReceiptRow,
    area: 'Pending receipts',
    isOpen: tab === 'receipts',
  });
  const receiptHistory = useDeskList<ReceiptRow>('/accounts/payment-history', {
    read: readReceiptRow,
    area: 'Receipt history',
    isOpen: tab === 'receipt_history',
  });
  const commission = useCommission(tab === 'commission');
  const [tabLoads, tellLoad] = useState<TabLoads>({});
  // They come with the orders, and anew with the receipts.
  const accounts = useDeskList<PaymentAccount>(ACCOUNTS_PATH, {
    area: 'Order approvals',
    isOpen: true,
    read: readAccount,
  });
  useDeskList<PaymentAccount>(ACCOUNTS_PATH, {
    area: 'Pending receipts',
    isOpen: tab === 'receipts',
    read: readAccount,
  });

  const { reload: reloadOrderList } = orders;
  const { reload: reloadReceiptList } = receipts;
  const { reload: reloadAccounts } = accounts;
  const reloadOrders = useCallback(async () => {
    const [list] = await Promise.all([reloadOrderList(), reloadAccounts()]);
    return list;
  }, [reloadOrderList, reloadAccounts]);
  const reloadReceipts = useCallback(async () => {
    const [list] = await Promise.all([reloadReceiptList(), reloadAccounts()]);
    return list;
  }, [reloadReceiptList, reloadAccounts]);

  return {
    orders,
    cancellations,
    upsells,
    receipts,
    receiptHistory,
    commission,
    /** What tabs load by themselves; see `useToldLoad`. */
    tabLoads,
    tellLoad,
    /** Where money is received. */
    accounts,
    reloadOrders,
    reloadReceipts,
  };
}

function readAccount({ id, name, bankName, accountNumber, accountType }: Partial<PaymentAccount>): PaymentAccount {
  return {
    id: readText(id),
    name: readText(name),
    bankName: readText(bankName),
    accountNumber: readText(accountNumber),
    accountType: accountType ?? 'BANK',
  };
}
