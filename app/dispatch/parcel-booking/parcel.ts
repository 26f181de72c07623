import { customerBody, type DirectoryCustomer, type OrderCustomer } from '#app/business/customers/customers.ts';
import type { CreateOrderRequest } from '#app/business/orders/new-order.ts';
import type { PaymentMethod } from '#app/business/orders/vocabularies.ts';
import type { CourierPaymentType } from '#app/business/parcels/carriers.ts';
import type { OrderProduct } from '#app/business/products/products.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/** A gift or sample while it is written. */
export type Parcel = {
  customer: ParcelCustomer;
  lines: ParcelLine[];
  /** As typed. */
  courierCharge: string;
  paymentType: CourierPaymentType;
  /** How and into which account a prepaid charge was taken. */
  paymentMethod: PaymentMethod;
  paymentAccountId: string;
  notes: string;
};

/** `phone2` only comes with an old customer; no box shows it. */
export type ParcelCustomer = Omit<OrderCustomer, 'gstNumber' | 'contactPerson' | 'dateOfBirth'>;

export type ParcelLine = {
  id: number;
  product: OrderProduct | null;
  quantity: number;
  /** What a piece is worth, if anybody says. */
  unitPrice: number;
};

const NO_CUSTOMER: ParcelCustomer = {
  customerId: '',
  name: '',
  phone: '',
  phone2: '',
  email: '',
  address: '',
  city: '',
  state: '',
  pincode: '',
};

export const BLANK_PARCEL: Parcel = {
  customer: NO_CUSTOMER,
  lines: addLine([]),
  courierCharge: '',
  paymentType: 'COD',
  paymentMethod: 'CASH',
  paymentAccountId: '',
  notes: '',
};

/** Whether anything would be lost with it. How the charge is paid stays chosen from one parcel to the next. */
export function isBegun({ customer, lines, courierCharge, notes }: Parcel): boolean {
  return (
    `${courierCharge}${notes}` !== '' ||
    lines.some(({ product }) => product !== null) ||
    Object.values(customer).some((text) => Boolean(text))
  );
}

export function addLine(lines: readonly ParcelLine[]): ParcelLine[] {
  return [...lines, { id: (lines.at(-1)?.id ?? 0) + 1, product: null, quantity: 1, unitPrice: 0 }];
}

/** As the directory has him: a phone that isn't right there is mended by whoever books. */
export function oldCustomer(found: DirectoryCustomer): ParcelCustomer {
  const { id, businessName, phone, phone2, email, address, city, state, pincode } = found;
  return {
    customerId: readText(id),
    name: readText(businessName),
    phone: readText(phone),
    phone2: readText(phone2),
    email: readText(email),
    address: readText(address),
    city: readText(city),
    state: readText(state),
    pincode: readText(pincode),
  };
}

/** Another name or phone is another customer, who has no second phone yet. */
export function anotherCustomer(customer: ParcelCustomer, typed: { name: string } | { phone: string }): ParcelCustomer {
  return { ...customer, customerId: '', phone2: '', ...typed };
}

/** The courier charge that the customer has paid in advance, which needs a receipt; 0 for none. */
export function prepaidCharge({ paymentType, courierCharge }: Parcel): number {
  return paymentType === 'PREPAID' ? (readNumber(courierCharge) ?? 0) : 0;
}

/** A box's `data-entry`. */
export function lineEntry({ id }: ParcelLine, box: 'product' | 'quantity'): string {
  return `${box} ${id}`;
}

/** What keeps a parcel from being booked, from the top, each with the box that mends it. */
export function parcelProblems(parcel: Parcel): { entry: string; message: string }[] {
  const { customer, lines, paymentAccountId } = parcel;
  return [
    !customer.name.trim() && { entry: 'name', message: 'Customer name is required' },
    (!customer.phone.trim() || customer.phone.length !== 10) && {
      entry: 'phone',
      message: 'A 10-digit phone number is required',
    },
    ...lines.map(
      (line, index) =>
        (!line.product || line.quantity <= 0) && {
          entry: lineEntry(line, line.product ? 'quantity' : 'product'),
          message: `Item ${index + 1}: select a product from the dropdown and enter a quantity greater than 0`,
        },
    ),
    prepaidCharge(parcel) > 0 &&
      !paymentAccountId && {
        entry: 'account',
        message: 'Select a payment account to record the prepaid courier charge',
      },
  ].filter((problem) => problem !== false);
}

export function parcelBody({ customer, lines, notes, courierCharge, paymentType }: Parcel): CreateOrderRequest {
  return {
    customer: customerBody(customer),
    items: lines.map(({ product, quantity, unitPrice }) => ({ productId: product?.id ?? '', quantity, unitPrice })),
    notes: notes || undefined,
    leadSource: 'OTHER',
    isParcelBooking: true,
    courierCharge: readNumber(courierCharge) || undefined,
    parcelPaymentType: paymentType,
  };
}
