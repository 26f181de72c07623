import type { Estimate, EstimateBody } from '#app/business/books/estimates.ts';
import type { DirectoryCustomer } from '#app/business/customers/customers.ts';
import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { lastTenDigits, normalizePhone } from '#app/foundation/text/phones.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/** An estimate while it is written. Numbers are kept as they were typed. */
export type EstimateForm = {
  /** Both empty in a new one. */
  id: string;
  estimateNumber: string;
  /** Empty unless the party was picked from the directory. */
  customerId: string;
  name: string;
  phone: string;
  gstNumber: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
  /** Null in a new one until a date is chosen: it is of the day on which it is written. */
  estimateDate: string | null;
  validUntil: string;
  notes: string;
  items: FormItem[];
};

export type FormItem = {
  /** Tells the lines of the form apart. */
  key: number;
  productId: string;
  /** Narrows the products that the line offers. */
  productSearch: string;
  quantity: string;
  unitPrice: string;
  notes: string;
};

export function newEstimate(): EstimateForm {
  return {
    id: '',
    estimateNumber: '',
    customerId: '',
    name: '',
    phone: '',
    gstNumber: '',
    address: '',
    city: '',
    state: '',
    pincode: '',
    estimateDate: null,
    validUntil: '',
    notes: '',
    items: addItem([]),
  };
}

export function formOf(estimate: Estimate): EstimateForm {
  const items = readRecords(estimate.items).map((item, index) => ({
    key: index + 1,
    productId: readText(item.productId),
    productSearch: '',
    quantity: readText(item.quantity),
    unitPrice: readText(item.unitPrice),
    notes: readText(item.notes),
  }));
  return {
    id: readText(estimate.id),
    estimateNumber: readText(estimate.estimateNumber),
    customerId: readText(estimate.customerId),
    name: readText(estimate.customerName),
    phone: normalizePhone(readText(estimate.customerPhone)),
    gstNumber: readText(estimate.customerGstin),
    address: readText(estimate.customerAddress),
    city: readText(estimate.customerCity),
    state: readText(estimate.customerState),
    pincode: readText(estimate.customerPincode),
    estimateDate: readText(estimate.estimateDate).slice(0, 10),
    validUntil: readText(estimate.validUntil).slice(0, 10),
    notes: readText(estimate.notes),
    items: items.length > 0 ? items : addItem([]),
  };
}

/** What the form takes over from an old customer. */
export function partyOf(customer: DirectoryCustomer): Partial<EstimateForm> {
  return {
    customerId: readText(customer.id),
    name: readText(customer.businessName),
    phone: lastTenDigits(readText(customer.phone)),
    gstNumber: readText(customer.gstNumber),
    address: readText(customer.address),
    city: readText(customer.city),
    state: readText(customer.state),
    pincode: readText(customer.pincode),
  };
}

export function addItem(items: readonly FormItem[]): FormItem[] {
  const key = Math.max(0, ...items.map((item) => item.key)) + 1;
  return [...items, { key, productId: '', productSearch: '', quantity: '', unitPrice: '', notes: '' }];
}

export function itemAmount({ quantity, unitPrice }: Pick<FormItem, 'quantity' | 'unitPrice'>): number {
  return Math.round((readNumber(quantity) ?? 0) * (readNumber(unitPrice) ?? 0) * 100) / 100;
}

export function formTotal(items: readonly Pick<FormItem, 'quantity' | 'unitPrice'>[]): number {
  return Math.round(items.reduce((total, item) => total + itemAmount(item), 0) * 100) / 100;
}

/** What keeps an estimate from being saved, and the box that mends it; null when it can be sent. */
export function findProblem({ name, items }: EstimateForm): { message: string; entry: string } | null {
  if (!name.trim()) return { message: 'Party name is required', entry: PARTY_ENTRY };
  for (const [index, item] of items.entries()) {
    const [entry] = missingBoxes(item);
    if (entry) return { message: `Item ${index + 1}: select a product and enter quantity and rate`, entry };
  }
  return null;
}

export const PARTY_ENTRY = 'estimate-party';

/** The `data-entry` of a line's box. */
export function itemEntry({ key }: FormItem, box: 'search' | 'product' | 'quantity' | 'rate'): string {
  return `estimate-item-${key}-${box}`;
}

/** The boxes of a line that must still be filled in. */
export function missingBoxes(item: FormItem): string[] {
  return [
    ...(item.productId ? [] : [itemEntry(item, 'product')]),
    ...((readNumber(item.quantity) ?? 0) >= 1 ? [] : [itemEntry(item, 'quantity')]),
    ...((readNumber(item.unitPrice) ?? -1) >= 0 ? [] : [itemEntry(item, 'rate')]),
  ];
}

export function estimateBody(form: EstimateForm): EstimateBody {
  const { customerId, name, phone, gstNumber, address, city, state, pincode } = form;
  return {
    ...(form.estimateDate ? { estimateDate: form.estimateDate } : {}),
    validUntil: form.validUntil || null,
    notes: form.notes,
    customer: { customerId: customerId || null, name, phone, gstNumber, address, city, state, pincode },
    items: form.items.map(({ productId, quantity, unitPrice, notes }) => ({
      productId,
      quantity: readNumber(quantity) ?? 0,
      unitPrice: readNumber(unitPrice) ?? 0,
      notes,
    })),
  };
}
