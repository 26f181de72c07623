import { readAmount } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { maxRedemption, redemptionOf } from '#app/orders/create/customer/redemption.ts';
import { orderTotal } from '#app/orders/create/lines/order-line.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';

/** The loyalty points of a picked customer, and what of them this order takes. */
export function useLoyalty({ customer, lines, redeemedPoints }: OrderEntry, capPct: number) {
  const phone = lastTenDigits(customer.phone);
  const isKnown = customer.customerId !== '' && phone.length === 10;
  const wallet = useServiceData<{ points?: number } | null, number>(isKnown ? `/loyalty/wallet/${phone}` : null, {
    on401: 'refuse',
    accept: (body) => readAmount(body?.points) ?? 0,
  });
  // Whom the service refuses to tell of has no points; while it can't be reached, nobody knows.
  const points = wallet.data ?? (wallet.error?.status ? 0 : null);
  const max = maxRedemption(points ?? 0, orderTotal(lines), capPct);
  return {
    isChecking: wallet.isLoading,
    /** Null while they aren't known. */
    points,
    max,
    redemption: redemptionOf(redeemedPoints, max),
    capPct,
  };
}

export type Loyalty = ReturnType<typeof useLoyalty>;
