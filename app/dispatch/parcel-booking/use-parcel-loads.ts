import type { OrderListRow, PaymentAccount } from '#app/business/orders/orders.ts';
import { useProducts } from '#app/business/products/use-products.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { asList, asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';

/** What the form is filled in with, and the latest parcels. Only the products may end the session. */
export function useParcelLoads() {
  const products = useProducts();
  const accounts = useServiceData<PaymentAccount[]>('/orders/payment-accounts', {
    on401: 'refuse',
    accept: asPlainList,
  });
  const parcels = useServiceData('/orders?isParcelBooking=true&limit=25', { on401: 'refuse', accept: readParcels });
  return {
    products,
    accounts,
    parcels,
    reload: () => {
      for (const load of [products, accounts, parcels]) load.reload();
    },
  };
}

/** The list comes alone or as a page. */
function readParcels(answer: OrderListRow[] | { data: OrderListRow[] }) {
  return asList(Array.isArray(answer) ? answer : answer.data).map((parcel) => ({
    id: readText(parcel.id),
    orderNo: readText(parcel.orderNo),
    customerName: readText(parcel.customerName),
    customerPhone: readText(parcel.customerPhone),
    date: readText(parcel.date),
    status: readText(parcel.status),
    courierCharge: readAmount(parcel.parcelCourierCharge),
    paymentType: readText(parcel.parcelPaymentType),
    /** Undefined where the list doesn't tell. */
    goods: parcel.itemDetails ? goodsText(readRecords(parcel.itemDetails)) : undefined,
  }));
}

/** What a parcel holds, to be compared with another one. */
export function goodsText(items: readonly { productName: string; quantity: number }[]): string {
  return items
    .map(({ productName, quantity }) => `${quantity} × ${readText(productName).trim()}`)
    .sort()
    .join('\n');
}

export type BookedParcel = ReturnType<typeof readParcels>[number];
