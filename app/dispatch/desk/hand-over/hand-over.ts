import type { DispatchType } from '#app/business/orders/vocabularies.ts';
import { readText } from '#app/foundation/service/read-fields.ts';

/** What is typed for goods that somebody carries, as typed. */
export type HandOverForm = {
  deliveryBoyName: string;
  collectedByName: string;
  collectedByPhone: string;
  /** The code that the customer gives when the goods are there. */
  otp: string;
};

export const NO_HAND_OVER: HandOverForm = { deliveryBoyName: '', collectedByName: '', collectedByPhone: '', otp: '' };

/** What is still missing before the customer gets a code, or an empty text. */
export function findHandOverProblem(
  dispatchType: DispatchType,
  { deliveryBoyName, collectedByName }: HandOverForm,
  itemIds: readonly string[],
): string {
  if (itemIds.length === 0) return 'Select at least one item';
  if (dispatchType === 'BY_HAND' && !deliveryBoyName.trim()) return 'Enter delivery boy name';
  return dispatchType === 'SELF_COLLECTED' && !collectedByName.trim() ? 'Enter collected by name' : '';
}

/** The body of POST /dispatch/direct/send-otp. A name that was typed for the other way goes along. */
export function writeCodeRequest(
  orderId: string,
  itemIds: readonly string[],
  dispatchType: DispatchType,
  { deliveryBoyName, collectedByName, collectedByPhone }: HandOverForm,
) {
  return {
    orderId,
    itemIds,
    dispatchType,
    deliveryBoyName: deliveryBoyName || undefined,
    collectedByName: collectedByName || undefined,
    collectedByPhone: collectedByPhone || undefined,
  };
}

/** Where the message didn't reach the customer, the desk passes the code on. */
export function codeMessage(answer: { whatsappSent?: boolean; otp?: string | null } | null): string {
  if (answer?.whatsappSent === true) {
    return 'OTP sent to customer via WhatsApp. Enter OTP here after parcel is received.';
  }
  return `⚠️ WhatsApp message failed to send. OTP: ${readText(answer?.otp) || '—'}\n\nShare this with the customer manually (call/SMS), then enter it here after the parcel is received.`;
}
