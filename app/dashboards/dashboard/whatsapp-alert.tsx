/*
 * Draws a red alert that says how many WhatsApp messages failed in a row, since when and why. It
 * doesn't look at `status.alert`: whoever draws it decides whether it is due.
 */
import { WHATSAPP_WALLET_URL } from '#app/foundation/settings.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import type { WhatsAppStatus } from './records.ts';

/** The provider's code for an empty wallet. */
const NO_CREDIT = 402;

/** Customers don't get their messages: until somebody acts, nobody else would notice. */
export function WhatsAppAlert({ status }: { status: WhatsAppStatus }) {
  // An empty text here drops the words about the start from the sentence.
  const since = formatDate(status.firstFailureAt, 'date time');
  // The code is tested by its type below, since `code &&` would print a bare 0. Only 402 adds the
  // advice to recharge.
  const { lastFailureCode: code, lastFailureCampaign: campaign } = status;
  return (
    <div role="alert" className="break-words rounded-xl border border-red-300 bg-red-50 px-4 py-3 text-red-900">
      <p className="font-bold">
        ⚠ WhatsApp messages are failing — customers are not receiving them ({status.failuresSinceLastSuccess} failed in
        a row{since && ` since ${since}`})
      </p>
      <p>
        AiSensy says: <strong>{status.lastFailureReason || 'Unknown error'}</strong>
        {typeof code === 'number' && ` (code ${code})`}
        {campaign && ` — last on ${campaign}`}
      </p>
      {code === NO_CREDIT && (
        <p>
          Fix: recharge WhatsApp Conversation Credits in the AiSensy wallet
          {WHATSAPP_WALLET_URL && ` (${WHATSAPP_WALLET_URL})`}. Messages that failed are not resent automatically.
        </p>
      )}
    </div>
  );
}
