import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { dateText } from '#app/dispatch/remittance/texts.ts';

/** From the pickup to the receiver's door; the line breaks only between the two dates. */
export function Journey({ row: { pickupDate, deliveryDate } }: { row: RemittanceRecord }) {
  return (
    <>
      <span className="whitespace-nowrap">{dateText(pickupDate)} →</span>{' '}
      <span className="whitespace-nowrap">{dateText(deliveryDate)}</span>
    </>
  );
}
