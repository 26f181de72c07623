import { readPlainList, readText } from '#app/foundation/service/read-fields.ts';

export type ParcelReportRow = {
  shipmentId: string;
  orderNo: string | null;
  customerName: string | null;
  customerPhone: string | null;
  carrierName: string | null;
  awbNumber: string | null;
  /** Since the booking. */
  ageDays: number;
  bookedAt: string;
  parcelStatus: string | null;
  /** False for a parcel that no courier reports on. */
  courierTracked?: boolean;
  rtoReason: string | null;
};

export type ParcelReport = {
  /** It covers the parcels that were booked in these last days. */
  lookbackDays: number;
  stuckAfterDays: number;
  notPicked: ParcelReportRow[];
  /** Coming back. */
  rto: ParcelReportRow[];
  stuck: ParcelReportRow[];
};

export type ParcelListId = 'notPicked' | 'rto' | 'stuck';

export const PARCEL_LISTS: {
  id: ParcelListId;
  title: (report: ParcelReport) => string;
  empty: string;
  /** Of a count above 0. */
  look: string;
}[] = [
  {
    id: 'notPicked',
    title: () => 'Not picked',
    empty: 'No parcels waiting for pickup.',
    look: 'text-amber-700',
  },
  { id: 'rto', title: () => 'RTO and RTO in transit', empty: 'No parcels coming back.', look: 'text-red-700' },
  {
    id: 'stuck',
    title: ({ stuckAfterDays }) => `Not delivered after ${stuckAfterDays} days`,
    empty: 'Nothing stuck.',
    look: 'text-orange-700',
  },
];

export function readParcelReport(body: ParcelReport | null): ParcelReport {
  if (!body) throw new TypeError('This is no parcel report.');
  const { notPicked, rto, stuck } = body;
  return {
    ...body,
    notPicked: readPlainList(notPicked),
    rto: readPlainList(rto).map((row) => ({ ...row, rtoReason: readText(row.rtoReason) })),
    stuck: readPlainList(stuck),
  };
}

/** Tells of the parcels that stay in a list until somebody says that they arrived. */
export function manualNote(rows: readonly ParcelReportRow[]): string | null {
  const count = rows.filter(({ courierTracked }) => courierTracked === false).length;
  if (count === 0) return null;
  const [were, them, theyStay] = count === 1 ? ['was', 'it', 'it stays'] : ['were', 'them', 'they stay'];
  return `${count} of these ${were} booked manually, by transport or hand delivery. No courier updates ${them}, so ${theyStay} here until someone presses ✅ Delivered in Dispatch.`;
}
