/*
 * Lists customers with what they owe, shows or prints the statement of one, and changes his
 * details. The figures all come from partyLedger, so the list, the statement and the PDF agree.
 * Whether a user may edit is worked out from his role and the customer's orders. The statement
 * carries that answer to the page, and the change works it out again before it writes.
 */
import { type PartyBalance, type PartyStatement, readDetails } from '#app/billing/page/parties/records.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { isOrdered } from '#sandbox/business/orders.ts';
import { partyLedger } from '#sandbox/business/party-ledger.ts';
import type { StoredCustomer } from '#sandbox/business/records.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { BILLING_STAFF } from './invoices.ts';
import { printPdf } from './print-pdf.ts';

/**
 * One order in any of these states stops accounts from editing its customer.
 */
const LOCKING = ['PARTIALLY_DISPATCHED', 'DISPATCHED', 'DELIVERED'];

/** The customers' side of the ledger. */
export const parties: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  on(
    'GET',
    '/billing/parties',
    (): PartyBalance[] => {
      // Customers who have never ordered are left out. The set gives one row to a customer with
      // many orders.
      const buyers = new Set(business.orders.filter(isOrdered).map(({ customerId }) => customerId));
      return business.customers
        .filter(({ id }) => buyers.has(id))
        .map(({ id, businessName, phone }) => {
          const { totalBilled, totalReceived, balanceDue } = partyLedger(business, id);
          return { customerId: id, customerName: businessName, phone, totalBilled, totalReceived, balanceDue };
        })
        .sort((a, b) => a.customerName.localeCompare(b.customerName));
    },
    BILLING_STAFF,
  );

  on(
    'GET',
    '/billing/parties/:id/statement',
    ({ params, user }) => showStatement(findCustomer(params.id), user),
    BILLING_STAFF,
  );

  on(
    'GET',
    '/billing/parties/:id/statement/pdf',
    ({ params }) => {
      const customer = findCustomer(params.id);
      // The first ten characters are the day as it is stored, with no change of time zone.
      const lines = partyLedger(business, customer.id).vouchers.map(
        ({ date, type, voucherNo, balance }) => `${date.slice(0, 10)}  ${type}  ${voucherNo}  balance ${balance}`,
      );
      return printPdf([[`Statement of ${customer.businessName}`, ...lines]]);
    },
    BILLING_STAFF,
  );

  on(
    'PATCH',
    '/billing/parties/:id',
    ({ params, body, user }) => {
      const customer = findCustomer(params.id);
      // Checked again here because an order may have been dispatched since the page got its
      // statement.
      if (!editLockOf(customer, user).canEdit) throw new Refusal(403, 'You may not edit this party.');
      // The page says billingAddress where the record says address. Taken out here, it does not
      // end up on the record as a second field.
      const { billingAddress, ...details } = readDetails(body ?? {});
      if (!details.businessName.trim()) throw new Refusal(400, 'A party needs a name.');
      // An empty phone passes, so a number can be removed. Spaces or a country code are refused.
      if (details.phone && !/^\d{10}$/.test(details.phone)) throw new Refusal(400, 'A phone number has 10 digits.');
      // The stored record is changed in place, and only after all checks, so a refused request
      // leaves it as it was.
      Object.assign(customer, details, { address: billingAddress });
      return showStatement(customer, user);
    },
    BILLING_STAFF,
  );

  function findCustomer(id: unknown): StoredCustomer {
    const customer = business.customers.find((candidate) => candidate.id === id);
    if (!customer) throw new Refusal(404, 'This party no longer exists.');
    return customer;
  }

  function showStatement(customer: StoredCustomer, user: Call['user']): PartyStatement {
    const { id, businessName, phone, gstNumber, address, city, state, pincode } = customer;
    return {
      customer: { id, businessName, phone, gstNumber, billingAddress: address, city, state, pincode },
      ...partyLedger(business, id),
      editLock: editLockOf(customer, user),
    };
  }

  // An admin may always edit, and roles other than accounts never. Accounts may edit until
  // something has been sent, and then gets the numbers of the orders that stand in the way.
  function editLockOf({ id }: StoredCustomer, { role }: Call['user']): PartyStatement['editLock'] & object {
    if (role !== 'ACCOUNTS') return { canEdit: role === 'ADMIN', dispatchedOrders: [] };
    const sent = business.orders.filter(({ customerId, status }) => customerId === id && LOCKING.includes(status));
    return { canEdit: sent.length === 0, dispatchedOrders: sent.map(({ orderNo }) => orderNo) };
  }
};
