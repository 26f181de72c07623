/*
 * Turns a typed reply into plain text for the copy button, one line for each part that has
 * something to say.
 */
import { callbackInstant } from '#app/business/calls/callback-time.ts';
import { type DialerLiveCall, notInterestedReasonLabel, outcomeLabel } from '#app/business/calls/dialer.ts';
import { describeReplyProducts } from '#app/business/calls/replies.ts';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import type { DeskForm } from './desk-state.ts';

/** A reply as typed, and whose it is, for wherever it is kept instead. `nameOf` knows the catalogue. */
export function textOfReply(
  { name, phone }: DialerLiveCall,
  { outcome, reason, rows, callbackAt, note }: DeskForm,
  nameOf: (productId: string) => string,
): string {
  // Drops untouched rows, which would otherwise appear as a product nobody chose. A row with only
  // a number stays, as it was typed.
  const products = rows
    .filter(({ productId, quantity, rate }) => productId || quantity || rate)
    .map(({ productId, quantity, rate }) => ({
      productId,
      productName: nameOf(productId),
      quantity: readAmount(quantity),
      rate: readAmount(rate),
    }));
  // False for any other outcome, so a time left over from an earlier choice of CALLBACK is
  // filtered out below.
  const callback = outcome === 'CALLBACK' && callbackInstant(callbackAt);
  return [
    [name, phone].filter(Boolean).join(', '),
    [outcomeLabel(outcome), notInterestedReasonLabel(reason)].filter(Boolean).join(' · '),
    describeReplyProducts(products),
    callback && `Callback: ${formatDate(callback, 'short day month year time')}`,
    note.trim(),
  ]
    .filter(Boolean)
    .join('\n');
}
