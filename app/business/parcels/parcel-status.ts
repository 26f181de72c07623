import type { BadgeTable, BadgeTone } from '#app/foundation/ui/badge.tsx';

/** Where a parcel is, as the dispatch staff record it; in the order in which it is offered. */
export const PARCEL_STATUS_OPTIONS = {
  PICKUP_SCHEDULED: { label: 'Pickup Scheduled', tone: 'slate' },
  NOT_PICKED: { label: 'Not Picked', tone: 'amber' },
  IN_TRANSIT: { label: 'In Transit', tone: 'blue' },
  UNDELIVERED: { label: 'Undelivered', tone: 'orange' },
  DELIVERED: { label: 'Delivered', tone: 'green' },
  RTO: { label: 'RTO', tone: 'red' },
  RTO_IN_TRANSIT: { label: 'RTO In Transit', tone: 'red' },
  RTO_DELIVERED: { label: 'RTO Delivered', tone: 'rose' },
  REBOOKED: { label: 'Rebooked', tone: 'purple' },
} as const satisfies BadgeTable;

export type ParcelStatus = keyof typeof PARCEL_STATUS_OPTIONS;

export function parcelStatusLabel(status: string | null | undefined): string {
  return status && Object.hasOwn(PARCEL_STATUS_OPTIONS, status)
    ? PARCEL_STATUS_OPTIONS[status as ParcelStatus].label
    : '—';
}

/** Null for none, which stands on white. */
export function parcelStatusTone(status: string | null | undefined): BadgeTone | null {
  return status && Object.hasOwn(PARCEL_STATUS_OPTIONS, status)
    ? PARCEL_STATUS_OPTIONS[status as ParcelStatus].tone
    : null;
}

/** Who may change where a parcel is, and sees the report of all parcels. */
export function canManageParcels(role: string | null | undefined): boolean {
  return role === 'ADMIN' || role === 'DISPATCH';
}
