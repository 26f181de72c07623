/*
 * Draws the small coloured icon for a call's direction, taken from one table and hidden from
 * screen readers.
 */
import { type LucideIcon, PhoneIncoming, PhoneMissed, PhoneOff, PhoneOutgoing } from 'lucide-react';
import type { CallDirection } from '#app/foundation/native/call-manager-plugin.ts';

const ICONS: Record<CallDirection, { Icon: LucideIcon; color: string }> = {
  INCOMING: { Icon: PhoneIncoming, color: 'text-blue-600' },
  OUTGOING: { Icon: PhoneOutgoing, color: 'text-green-600' },
  MISSED: { Icon: PhoneMissed, color: 'text-red-600' },
  REJECTED: { Icon: PhoneOff, color: 'text-red-600' },
  BLOCKED: { Icon: PhoneOff, color: 'text-red-600' },
};

export function DirectionIcon({ direction }: { direction: CallDirection }) {
  // A value outside the table at run time gets the missed icon; without the fallback, taking
  // undefined apart would throw.
  const { Icon, color } = ICONS[direction] ?? ICONS.MISSED;
  return <Icon className={`size-4 shrink-0 ${color}`} aria-hidden />;
}
