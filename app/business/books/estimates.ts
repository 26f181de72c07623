import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

/** A quotation that can become an order. */
export type Estimate = {
  id: string;
  estimateNumber: string;
  /** A day. */
  estimateDate?: string | null;
  /** The last day on which it holds. */
  validUntil?: string | null;
  /** "OPEN" until it has become an order, then "CONVERTED". */
  status: string;
  convertedOrderNumber?: string | null;
  /** Whom it is for, when he was found in the customer directory. */
  customerId?: string | null;
  customerName?: string | null;
  customerPhone?: string | null;
  customerAddress?: string | null;
  customerCity?: string | null;
  customerState?: string | null;
  customerPincode?: string | null;
  customerGstin?: string | null;
  notes?: string | null;
  items?: EstimateItem[] | null;
};

export type EstimateItem = {
  productId: string;
  sizeInches?: string | null;
  gsm?: number | null;
  paperType?: string | null;
  sides?: string | null;
  quantity: number;
  unitPrice: number;
  lineTotal: number;
  notes?: string | null;
};

/** An estimate as the list shows it. */
export type ListedEstimate = {
  id: string;
  estimateNumber: string;
  estimateDate: string;
  status: string;
  convertedOrderNumber: string;
  customerName: string;
  customerPhone: string;
  itemCount: number;
  totalAmount: number;
};

/** The list as the service sends it, whatever an entry lacks. */
export function readListedEstimates(estimates: readonly Partial<ListedEstimate>[]): ListedEstimate[] {
  return asList(estimates).map((estimate) => ({
    id: readText(estimate.id),
    estimateNumber: readText(estimate.estimateNumber),
    estimateDate: readText(estimate.estimateDate),
    status: readText(estimate.status),
    convertedOrderNumber: readText(estimate.convertedOrderNumber),
    customerName: readText(estimate.customerName),
    customerPhone: readText(estimate.customerPhone),
    itemCount: readAmount(estimate.itemCount) ?? 0,
    totalAmount: readAmount(estimate.totalAmount) ?? 0,
  }));
}

/** What is sent to write an estimate. The service works out all amounts. */
export type EstimateBody = {
  /** Left out, the service takes its own day. */
  estimateDate?: string;
  validUntil: string | null;
  notes: string;
  customer: {
    customerId: string | null;
    name: string;
    phone: string;
    gstNumber: string;
    address: string;
    city: string;
    state: string;
    pincode: string;
  };
  items: { productId: string; quantity: number; unitPrice: number; notes: string }[];
};
