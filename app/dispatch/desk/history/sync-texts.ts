/*
 * Turns the answers of a courier sync into the text of a message box. `syncText` words the answer
 * for one shipment, and `syncAllText` builds paragraphs for all of them, with one line for each
 * platform. Missing answers and missing fields get a wording of their own, so neither function
 * needs a complete answer.
 */
import { readAmount, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { COURIER_CANCELLED_ADVICE } from './tracking.ts';

/** The answer to the sync of one shipment. */
export type SyncResult = {
  success?: boolean;
  cancelledAtCourier?: boolean;
  status?: string | null;
  awbNumber?: string | null;
  message?: string | null;
};

export function syncText(courier: 'Bigship' | 'Fship', result: SyncResult | null): string {
  // This comes first: a null answer ends here, and the lines below can read `result` without a
  // check.
  if (!result?.success) return `Could not sync: ${readText(result?.message) || 'unknown error'}`;
  if (result.cancelledAtCourier) {
    return `⚠️ ${courier} shows this booking as Cancelled. The order was NOT put back in the queue.\n\n${COURIER_CANCELLED_ADVICE}`;
  }
  const awb = courier === 'Bigship' ? `AWB: ${readText(result.awbNumber) || 'not yet assigned'}, ` : '';
  return `Synced from ${courier} — ${awb}Status: ${readText(result.status) || 'unknown'}`;
}

/** What one platform made of the sync of all shipments. */
export type CourierSync = {
  synced: number;
  total: number;
  failed?: number;
  error?: string | null;
  /** The bookings that it shows as cancelled. */
  cancelledAtCourier?: string[];
};

export type SyncAllResult = {
  bigship?: CourierSync | null;
  fship?: CourierSync | null;
  /** Parcels that no courier tells of. */
  notSyncable?: number;
};

export function syncAllText(result: SyncAllResult | null): string {
  const { bigship, fship } = result ?? {};
  const paragraphs = [`${courierLine('Bigship', bigship)}\n${courierLine('Fship', fship)}`];

  // A missing count is taken as 0, which adds no paragraph.
  const byHand = readAmount(result?.notSyncable) ?? 0;
  if (byHand === 1) {
    paragraphs.push(
      '1 parcel was booked manually, by transport or hand delivery. No courier updates it, so press ✅ Delivered when it arrives.',
    );
  } else if (byHand > 1) {
    paragraphs.push(
      `${byHand} parcels were booked manually, by transport or hand delivery. No courier updates them, so press ✅ Delivered when they arrive.`,
    );
  }

  // Both lists are merged before they are counted: one booking at each platform makes two, hence
  // "these bookings".
  const cancelled = [bigship, fship].flatMap((sync) => listOf(sync?.cancelledAtCourier));
  if (cancelled.length > 0) {
    const bookings = cancelled.length === 1 ? 'this booking' : 'these bookings';
    paragraphs.push(
      `⚠️ The courier shows ${bookings} as Cancelled: ${cancelled.join(', ')}. They were NOT put back in the queue.\n${COURIER_CANCELLED_ADVICE}`,
    );
  }
  return paragraphs.join('\n\n');
}

function courierLine(name: string, sync: CourierSync | null | undefined): string {
  if (!sync) return `${name}: no result`;
  // Tested before the counts, which say nothing useful after an error.
  if (sync.error) return `${name}: could not sync (${readText(sync.error)})`;
  const line = `${name}: ${readAmount(sync.synced) ?? 0}/${readAmount(sync.total) ?? 0} synced`;
  // A `failed` of 0 or none ends the line after the counts, as in "1/1 synced".
  return sync.failed
    ? `${line}, ${readText(sync.failed)} could not be synced (check they're actually shipped in ${name})`
    : line;
}

/**
 * Empty texts are dropped, since they would count towards the plural and leave a stray comma in
 * the joined list.
 */
function listOf(texts: unknown): string[] {
  return readTexts(texts).filter(Boolean);
}
