import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';

/** An order whose goods may only leave once accounts has agreed. Amounts are rupees. */
export type PendingDispatchOrder = {
  id: string;
  orderNo: string;
  isTest?: boolean;
  orderDate: string;
  /** When the sales agent asked for the dispatch. */
  dispatchSubmittedAt?: string | null;
  customerName: string;
  customerPhone?: string | null;
  shippingAddress?: string | null;
  customerAddress?: string | null;
  salesAgentName?: string | null;
  /** "COD", "CREDIT", or another word for what is already paid. */
  paymentType?: string | null;
  totalAmount: number;
  totalPaid: number;
  /** Below 0 when more was paid than the total. */
  balanceDue: number;
  /** Null when none was given. */
  courierCharge?: number | null;
  /** The customer's credit that is set off against it, and what then remains. */
  courierCreditApplied?: number | null;
  netCourierCharge?: number | null;
  /** What the courier collects; null when nothing is to be collected. */
  codAmount?: number | null;
  items?: PendingDispatchLine[] | null;
  /** Data URLs or links. The bill may be a PDF. */
  dispatchProductPhoto?: string | null;
  dispatchBillPhoto?: string | null;
  notes?: string | null;
};

export type PendingDispatchLine = {
  productName: string;
  sizeInches?: string | null;
  gsm?: number | string | null;
  paper?: string | null;
  /** "SINGLE_SIDE" or "DOUBLE_SIDE". */
  sides?: string | null;
  printingType?: string | null;
  quantity: number;
  lineTotal: number;
};

/** An order as its type says, whatever the service left out. */
export function readPendingDispatch(order: Partial<PendingDispatchOrder>): PendingDispatchOrder {
  return {
    id: readText(order.id),
    orderNo: readText(order.orderNo),
    isTest: order.isTest === true,
    orderDate: readText(order.orderDate),
    dispatchSubmittedAt: readText(order.dispatchSubmittedAt),
    customerName: readText(order.customerName),
    customerPhone: readText(order.customerPhone),
    shippingAddress: readText(order.shippingAddress),
    customerAddress: readText(order.customerAddress),
    salesAgentName: readText(order.salesAgentName),
    paymentType: readText(order.paymentType),
    totalAmount: readAmount(order.totalAmount) ?? 0,
    totalPaid: readAmount(order.totalPaid) ?? 0,
    balanceDue: readAmount(order.balanceDue) ?? 0,
    courierCharge: readAmount(order.courierCharge),
    courierCreditApplied: readAmount(order.courierCreditApplied),
    netCourierCharge: readAmount(order.netCourierCharge),
    codAmount: readAmount(order.codAmount),
    items: readRecords(order.items).map(readLine),
    dispatchProductPhoto: readText(order.dispatchProductPhoto),
    dispatchBillPhoto: readText(order.dispatchBillPhoto),
    notes: readText(order.notes),
  };
}

function readLine(line: Partial<PendingDispatchLine>): PendingDispatchLine {
  return {
    productName: readText(line.productName),
    sizeInches: readText(line.sizeInches),
    // What isn't made of paper has 0.
    gsm: readText(line.gsm || ''),
    paper: readText(line.paper),
    sides: readText(line.sides),
    printingType: readText(line.printingType),
    quantity: readAmount(line.quantity) ?? 0,
    lineTotal: readAmount(line.lineTotal) ?? 0,
  };
}
