/*
 * Builds the sandbox's records as one connected set. Orders, customers, shipments and leads are
 * made first and kept in constants, because later samples are derived from them: remittances from
 * orders, customers and shipments, calls and imported contacts from leads. Bank lines come from
 * the orders plus what was paid out in salaries and commissions. The commissions are worked out
 * from orders and customers alone, so they can be known before any bank line exists.
 */
import { paidSalaries } from '#sandbox/people/paid-salaries.ts';
import { paidCommissions } from './commission-sheets.ts';
import type { Business } from './records.ts';
import { samplePaymentAccounts } from './samples-of-accounts.ts';
import { sampleBankLines } from './samples-of-bank-lines.ts';
import { samplePurchaseBills, sampleVendorPayments } from './samples-of-bills.ts';
import { sampleCustomers } from './samples-of-customers.ts';
import { sampleExpenseCategories } from './samples-of-expense-categories.ts';
import { sampleGatewayPayments } from './samples-of-gateway-payments.ts';
import { sampleDialerCalls, sampleImportedContacts, sampleLeads, sampleSalesCalls } from './samples-of-leads.ts';
import { sampleOrders } from './samples-of-orders.ts';
import { sampleRemittanceSessions, sampleRemittances } from './samples-of-remittances.ts';
import { sampleSheets } from './samples-of-sheets.ts';
import { sampleShipments } from './samples-of-shipments.ts';
import { sampleVendors } from './samples-of-vendors.ts';

/** The one business behind the sandbox: `store.use(sampleBusiness)`. */
export const sampleBusiness = (): Business => {
  const orders = sampleOrders();
  const customers = sampleCustomers();
  // Needs the orders made above, and must itself stand before the return, where the remittances
  // take it together with the same orders and customers.
  const shipments = sampleShipments(orders);
  const leads = sampleLeads();
  return {
    customers,
    orders,
    shipments,
    remittanceSessions: sampleRemittanceSessions(),
    remittances: sampleRemittances({ orders, customers, shipments }),
    paymentAccounts: samplePaymentAccounts(),
    bankLines: sampleBankLines(orders, [...paidSalaries(), ...paidCommissions({ orders, customers })]),
    gatewayPayments: sampleGatewayPayments({ orders, customers }),
    vendors: sampleVendors(),
    expenseCategories: sampleExpenseCategories(),
    purchaseBills: samplePurchaseBills(),
    vendorPayments: sampleVendorPayments(),
    notes: [],
    sheets: sampleSheets(orders),
    leads,
    importedContacts: sampleImportedContacts(leads),
    salesCalls: sampleSalesCalls(leads),
    dialerCalls: sampleDialerCalls(leads),
  };
};
