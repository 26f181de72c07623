import { readAmount, readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';

/** A customer with what was invoiced, received and is still due. */
export type PartyBalance = {
  customerId: string;
  customerName: string;
  phone: string;
  totalBilled: number;
  totalReceived: number;
  balanceDue: number;
};

/** What of a party can be corrected here. All of it is sent, also what is empty. */
export type PartyDetails = {
  businessName: string;
  phone: string;
  gstNumber: string;
  billingAddress: string;
  city: string;
  state: string;
  pincode: string;
};

/** The ledger of one party. */
export type PartyStatement = {
  customer: PartyDetails & { id: string };
  totalBilled: number;
  totalReceived: number;
  balanceDue: number;
  vouchers: PartyVoucher[];
  /** The service has the last word on who may edit the party. Without it nobody is offered to. */
  editLock: PartyEditLock | null;
};

export type PartyVoucher = {
  date: string;
  /** "Sale" for an invoice; the service has other words for receipts. */
  type: string;
  voucherNo: string;
  particulars: string;
  /** Billed and received; 0 when there is none. */
  debit: number;
  credit: number;
  /** What was due after it. */
  balance: number;
};

export type PartyEditLock = {
  canEdit: boolean;
  /** The orders that lock the party, by number; none when it is the user who may not. */
  dispatchedOrders: string[];
};

export function readParty(party: Partial<PartyBalance>): PartyBalance {
  return {
    customerId: readText(party.customerId),
    customerName: readText(party.customerName),
    phone: readText(party.phone),
    ...readTotals(party),
  };
}

/** A statement as its type says, whatever the service left out. One without its party is none. */
export function readStatement(statement: Partial<PartyStatement> | null): PartyStatement {
  const customer: Partial<PartyStatement['customer']> | undefined = statement?.customer;
  if (!customer?.id) throw new TypeError('The answer is no party statement.');
  const lock: Partial<PartyEditLock> | null | undefined = statement?.editLock;
  return {
    customer: { id: readText(customer.id), ...readDetails(customer) },
    ...readTotals(statement ?? {}),
    vouchers: readRecords(statement?.vouchers).map(readVoucher),
    editLock: lock
      ? {
          canEdit: lock.canEdit === true,
          dispatchedOrders: readTexts(lock.dispatchedOrders),
        }
      : null,
  };
}

/** For the form: an absent value is an empty text. */
export function readDetails(customer: Partial<PartyDetails>): PartyDetails {
  return {
    businessName: readText(customer.businessName),
    phone: readText(customer.phone),
    gstNumber: readText(customer.gstNumber),
    billingAddress: readText(customer.billingAddress),
    city: readText(customer.city),
    state: readText(customer.state),
    pincode: readText(customer.pincode),
  };
}

function readVoucher(voucher: Partial<PartyVoucher>): PartyVoucher {
  return {
    date: readText(voucher.date),
    type: readText(voucher.type),
    voucherNo: readText(voucher.voucherNo),
    particulars: readText(voucher.particulars),
    debit: readAmount(voucher.debit) ?? 0,
    credit: readAmount(voucher.credit) ?? 0,
    balance: readAmount(voucher.balance) ?? 0,
  };
}

function readTotals(record: Partial<Pick<PartyBalance, 'totalBilled' | 'totalReceived' | 'balanceDue'>>) {
  return {
    totalBilled: readAmount(record.totalBilled) ?? 0,
    totalReceived: readAmount(record.totalReceived) ?? 0,
    balanceDue: readAmount(record.balanceDue) ?? 0,
  };
}
