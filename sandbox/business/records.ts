import type { RazorpayPayment } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import type { NewNote } from '#app/business/books/notes.ts';
import type { NewPurchaseBill } from '#app/business/books/purchase-bills.ts';
import type { VendorPayment } from '#app/business/books/vendor-payments.ts';
import type { DialerResult } from '#app/business/calls/dialer.ts';
import type { FullLead, LeadCallOutcome, LeadImportList, LeadStatus } from '#app/business/leads/leads.ts';
import type { BankTransaction, ExpenseCategory } from '#app/business/money/bank-transactions.ts';
import type { DesignFile, PaymentAccount } from '#app/business/orders/orders.ts';
import type { ItemVariation } from '#app/business/orders/product-details.tsx';
import type { ItemDispatchStatus, PaymentVerificationStatus } from '#app/business/orders/vocabularies.ts';
import type { AddressOverride } from '#app/business/parcels/bookings.ts';
import type { PrintSheet, PrintSheetItem, SheetStageVendor } from '#app/business/production/sheets.ts';
import type { ItemProductionStage, ProductionCategory } from '#app/business/production/vocabularies.ts';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import type { Shipment } from '#app/dispatch/records/shipments.ts';
import type { RemittanceMatchStatus, RemittanceRecord, RemittanceSession } from '#app/dispatch/remittance/records.ts';
import type { DispatchRequest } from '#app/orders/list/dispatch/dispatch-request.ts';
import type { ClubbingJobWork } from '#app/production/records/job-works.ts';

/**
 * The records of the business, as the service itself holds them. Each exists once: a family of paths answers with forms
 * of them, and changes them for all the others.
 */
export type Business = {
  customers: StoredCustomer[];
  /** The newest first. */
  orders: StoredOrder[];
  /** The newest first. */
  shipments: StoredShipment[];
  paymentAccounts: PaymentAccount[];
  /** The lines of the imported bank statements, the newest first. */
  bankLines: StoredBankLine[];
  /** What customers paid through the online gateway, the newest first. */
  gatewayPayments: StoredGatewayPayment[];
  /** The imported reports of what couriers collected, the newest first, and their rows. */
  remittanceSessions: StoredRemittanceSession[];
  remittances: StoredRemittance[];
  /** Also those whom paper is bought from. */
  vendors: StoredVendor[];
  /** What is paid for without a vendor. */
  expenseCategories: ExpenseCategory[];
  /** What vendors have billed, what they were paid, and what changes invoices and bills afterwards: the newest first. */
  purchaseBills: StoredPurchaseBill[];
  vendorPayments: StoredVendorPayment[];
  notes: StoredNote[];
  /** The newest first. */
  sheets: StoredSheet[];
  /** Enquiries, the newest first. */
  leads: StoredLead[];
  /** Whom the business tagged at its WhatsApp provider, as the provider's export told. */
  importedContacts: StoredContact[];
  /** The calls that agents logged, the oldest first. */
  salesCalls: StoredSalesCall[];
  dialerCalls: StoredDialerCall[];
};

/** An enquiry with its history. Who else holds it, its score and what comes next follow from the others. */
export type StoredLead = Omit<
  FullLead,
  'agent' | 'score' | 'isDuplicate' | 'sharedWith' | 'nextFollowUp' | 'activityCount'
> & {
  status: LeadStatus;
  agentId: string | null;
  list: LeadImportList;
};

/** Of one who has become a lead since, the lead tells the status and what comes next. */
export type StoredContact = {
  id: string;
  name: string;
  phone: string;
  agentId: string | null;
  tagRaw: string | null;
  /** When it was given to the agent, and last active. */
  createdOnAt: string | null;
  lastActiveAt: string | null;
  status: LeadStatus;
  followUpAt: string | null;
};

/** A call of the auto dialer, with the reply that was saved for it. */
export type StoredDialerCall = DialerResult & { agentId: string };

export type StoredSalesCall = {
  agentId: string;
  /** Its last ten digits. */
  phone: string;
  at: string;
  outcome: LeadCallOutcome;
  note: string;
};

/** One that is no longer worked with stays for its bills. */
export type StoredVendor = Vendor & { isActive?: boolean };

/** A bill as it was entered. Its balance follows from the payments and notes. */
export type StoredPurchaseBill = NewPurchaseBill & { id: string };

export type StoredVendorPayment = VendorPayment & { id: string; paidOn: string };

export type StoredNote = NewNote & { id: string; noteNumber: string; issuedOn: string };

export type StoredCustomer = {
  id: string;
  businessName: string;
  phone: string;
  phone2: string;
  email: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
  gstNumber: string;
  contactPerson: string;
  /** An instant, or none. */
  dateOfBirth: string | null;
  /** Orders of the years before these records. */
  earlierOrderCount: number;
};

export type StoredOrder = {
  id: string;
  orderNo: string;
  status: string;
  customerId: string;
  salesAgentId: string | null;
  orderDate: string;
  notes: string;
  leadSource: string;
  items: StoredItem[];
  payments: StoredPayment[];
  /** What accounts looked for in vain. It is no money of the order. */
  rejectedPayments?: StoredPayment[];
  /** The oldest first. */
  log: StoredLogEntry[];
  isTest: boolean;
  isSample: boolean;
  /** Who pays the courier of a sample kit. */
  samplePaymentType: string | null;
  isParcelBooking: boolean;
  parcelCourierCharge: number | null;
  parcelPaymentType: string | null;
  /** The courier charge taken in advance. */
  courierChargeQuoted: number | null;
  /** The loyalty points that paid for a part of it. Each takes a rupee off. */
  redeemedPoints?: number;
  /** What credit and debit notes have changed of what is owed for it. */
  notedAmount?: number;
  /** A request to cancel that waits at the accounts desk; without items it is about the whole order. */
  cancellation: { requestedAt: string; requestedBy: string; reason: string; itemIds: string[] | null } | null;
  /** A request for more that waits at the accounts desk. */
  upsell?: StoredUpsell;
  /** What was asked for when items of it were to leave last. */
  dispatchRequest?: StoredDispatchRequest;
  /** What accounts has let go of it. The dispatch desk books by it. */
  approvedDispatch?: StoredDispatchRequest;
  /** The courier who collects its money, as accounts wrote it down. */
  codBooking?: StoredCodBooking;
  /** Its invoice was sent on WhatsApp by hand. */
  invoiceSentAt?: string;
  /** Printed on the invoice of an order that was cancelled. */
  cancellationRemark?: string;
  customFields: Record<string, unknown>;
  /** Taken over from the books before this system, which held no items. */
  imported?: { products: string[]; total: number };
  /** What a draft held before it went into another order. */
  mergedInto?: string;
};

/** What an approved order is to become. Nothing of it is in the order yet. */
export type StoredUpsell = {
  requestedAt: string;
  requestedBy: string;
  /** Every item of the order, also those that stay as they are. */
  items: { itemId: string; quantity: number; unitPrice: number }[];
  newItems: StoredItem[];
};

export type StoredCodBooking = { courierPlatform: string; awbNumber: string; courierOrderId: string };

/** A request for one order, with what it was sent with. */
export type StoredDispatchRequest = Omit<DispatchRequest, 'orderIds' | 'itemIdsByOrder'> & {
  itemIds: string[];
  /** What the customer had paid for the courier by then. */
  courierAdvance: number;
  submittedAt: string;
  submittedBy: string;
};

/** Items of one order that have left together. What it shows of the order and its customer is read from them. */
export type StoredShipment = Omit<
  Shipment,
  'orderNo' | 'customerName' | 'customerPhone' | 'shippingAddress' | 'items' | 'shipmentNumber'
> & {
  shipmentNumber: string;
  itemIds: string[];
  /** Where it goes instead of to the customer. */
  sentTo?: AddressOverride;
  /** The part of its COD that pays the courier. */
  codForCourier?: number;
  /** Why the parcel comes back. */
  rtoReason?: string;
  /** What the courier charged, and what was taken from the customer for it. */
  actual?: number;
  taken?: number;
};

export type StoredItem = {
  id: string;
  productId: string;
  productName: string;
  categoryName: string | null;
  sku: string;
  size: string;
  gsm: number;
  paper: string;
  sides: string;
  variations?: ItemVariation[];
  quantity: number;
  unitPrice: number;
  lineTotal: number;
  artworkNotes: string;
  productionNotes: string;
  weightKg: number;
  designFiles: DesignFile[];
  productionCategory: ProductionCategory | null;
  itemProductionStage: ItemProductionStage;
  processingFollowUpDate: string | null;
  dispatchStatus: ItemDispatchStatus | null;
  /** Part of a dispatch request that accounts hasn't rejected. */
  dispatchLocked: boolean;
  cancelledAt: string | null;
  /** An order offer added or priced it. */
  offerLocked: boolean;
  offerCodeId: string | null;
  customFields: Record<string, unknown>;
  /** What outside vendors do for it, the oldest first. */
  jobWorks: StoredJobWork[];
  /** What outside vendors took for the whole line, once their work was received. */
  received?: { actualCost: number; vendors: string[]; invoiceNumbers: string[] };
};

/** The job of one vendor. Accounts owes him its cost from `receivedAt` on. */
export type StoredJobWork = ClubbingJobWork & { orderedAt: string; receivedAt: string | null; paidAt?: string };

/** A press sheet, with the items that share it and the outside work on it. */
export type StoredSheet = Omit<PrintSheet, 'usedAreaSqInches' | 'items' | 'stageVendors'> & {
  placements: StoredPlacement[];
  stageVendors: StoredSheetWork[];
  /** Each time that it was sent on, the oldest first. */
  moves: StoredSheetMove[];
};

export type StoredPlacement = Pick<PrintSheetItem, 'id' | 'multiple' | 'quantityOnSheet' | 'dueDate'> & {
  orderItemId: string;
  areaSqInches: number;
};

/** The plates or the printing of a sheet. Accounts owes the vendor its cost from `assignedAt` on. */
export type StoredSheetWork = Omit<SheetStageVendor, 'vendor'> & { assignedAt: string; paidAt?: string };

/** A step of a sheet, with what the sheet was at that moment. */
export type StoredSheetMove = Pick<StoredSheet, 'sheetNo' | 'gsm' | 'sizeInches' | 'quantity' | 'status'> & {
  id: string;
  movedAt: string;
  movedBy: string;
  itemCount: number;
};

export type StoredPayment = {
  id: string;
  amount: number;
  /** The part of it that a courier has collected for himself: it pays nothing of the order. */
  forCourier?: number;
  method: string;
  paymentAccountId: string;
  referenceNumber: string | null;
  notes: string | null;
  /** The day on which the money came. */
  paymentDate: string;
  verificationStatus: PaymentVerificationStatus;
  createdAt: string;
  verifiedBy?: string;
  verifiedAt?: string;
};

/** A line of a bank statement. What explains it is named by its id. */
export type StoredBankLine = Pick<
  BankTransaction,
  'id' | 'accountNumber' | 'txnDate' | 'description' | 'crDr' | 'chequeNo' | 'reconcileStatus'
> & {
  amount: number;
  balance: number;
  reviewNote: string;
  matchedPaymentId: string | null;
  matchedVendorId: string | null;
  /** The category of an expense that no vendor bills, such as the rent. */
  expenseCategoryId?: string | null;
  /** The name of who explained it; nobody when it was matched at import. */
  reconciledBy: string | null;
  /** The employee, or the owner's login account, whose pay for this month ("2027-01") it was. */
  salaryOf?: { payeeId: string; month: string };
  /** The key of the commission sheet that it paid. */
  commissionOf?: string;
  /** What accounts has said of a debit. */
  explanation?: DebitExplanation;
};

export type DebitExplanation = {
  /** The month that it is an expense of, "2027-01"; null for the one in which it was paid. */
  month: string | null;
  note: string;
  checked: Signature | null;
  verified: Signature | null;
};

type Signature = { at: string; by: string };

export type StoredGatewayPayment = Omit<RazorpayPayment, 'matchedOrderNo'>;

/** How many of its rows are matched or posted is counted from them. */
export type StoredRemittanceSession = Omit<
  RemittanceSession,
  'rowsMatched' | 'rowsNeedReview' | 'rowsPosted' | 'importedBy'
> & { importedBy: string };

/** A row of such a report. Its orders and its receipt are named by their ids. */
export type StoredRemittance = Omit<
  RemittanceRecord,
  'collectableAmount' | 'netPayableAmount' | 'suggestedOrder' | 'matchedOrder' | 'postedPayment' | 'postedBy'
> & {
  sessionId: string;
  status: RemittanceMatchStatus;
  collectableAmount: number;
  netPayableAmount: number;
  /** The order that it is matched to, or that is suggested while it waits for a review. */
  orderId: string | null;
  paymentId: string | null;
  postedBy: string | null;
};

export type StoredLogEntry = {
  id: string;
  fromStatus?: string;
  toStatus: string;
  changedBy: string;
  changedAt: string;
  reason?: string;
  type?: string;
  metadata?: Record<string, unknown>;
};
