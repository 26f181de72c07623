import { useCallback } from 'react';
import { type ReceiptRow, readReceiptRow } from '#app/accounts/records/receipts.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { PaymentAccount } from '#app/orders/records/orders.ts';
import { useBooks } from './billing-gst/use-books.ts';
import { useCommission } from './commission/use-commission.ts';
import {
  type CustomerOutstanding,
  type OutstandingOrderShipment,
  readOrderShipment,
  readOutstanding,
} from './customer-outstanding/records.ts';
import { type PendingDispatchOrder, readPendingDispatch } from './dispatch-approval/records.ts';
import { readCancellation, readPendingOrder, readUpsell } from './order-approval/read-rows.ts';
import type { CancellationRow, PendingApprovalOrder, UpsellRow } from './order-approval/records.ts';
import { useDeskList, useDeskLoad } from './use-desk-list.ts';
import { readStatementEntry, type VendorStatementEntry } from './vendor-statements/records.ts';

const ACCOUNTS_PATH = '/accounts/payment-accounts';

export type Desk = ReturnType<typeof useDesk>;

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
  const orders = useDeskList<PendingApprovalOrder>('/accounts/pending', {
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
  const dispatches = useDeskList<PendingDispatchOrder>('/accounts/pending-dispatch', {
    read: readPendingDispatch,
    area: 'Dispatch approvals',
    isOpen: tab === 'dispatch',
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
  const vendorStatements = useDeskList<VendorStatementEntry>('/accounts/vendor-statements', {
    read: readStatementEntry,
    area: 'Vendor statements',
    isOpen: tab === 'vendors',
  });
  const books = useBooks(tab === 'accounting');
  const outstanding = useDeskLoad<CustomerOutstanding[]>('/accounts/customer-outstanding', {
    accept: acceptOutstanding,
    area: 'Customer outstanding',
    isOpen: tab === 'outstanding',
  });
  const courierStatus = useDeskLoad<OutstandingOrderShipment[]>('/accounts/outstanding-order-shipments', {
    accept: acceptOrderShipments,
    area: 'Courier status',
    isOpen: tab === 'outstanding',
  });
  const commission = useCommission(tab === 'commission');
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
  const reloadOrders = useCallback(
    () => Promise.all([reloadOrderList(), reloadAccounts()]),
    [reloadOrderList, reloadAccounts],
  );
  const reloadReceipts = useCallback(
    () => Promise.all([reloadReceiptList(), reloadAccounts()]),
    [reloadReceiptList, reloadAccounts],
  );

  return {
    orders,
    cancellations,
    upsells,
    dispatches,
    receipts,
    receiptHistory,
    vendorStatements,
    /** Invoices, purchase bills, notes and their figures. */
    books,
    outstanding,
    courierStatus,
    commission,
    /** Where money is received. */
    accounts,
    reloadOrders,
    reloadReceipts,
  };
}

const acceptOutstanding = (rows: CustomerOutstanding[]) => asList(rows).map(readOutstanding);
const acceptOrderShipments = (rows: OutstandingOrderShipment[]) => asList(rows).map(readOrderShipment);

function readAccount({ id, name, bankName, accountNumber, accountType }: Partial<PaymentAccount>): PaymentAccount {
  return {
    id: readText(id),
    name: readText(name),
    bankName: readText(bankName),
    accountNumber: readText(accountNumber),
    accountType: accountType ?? 'BANK',
  };
}
