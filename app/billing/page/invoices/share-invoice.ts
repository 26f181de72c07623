import type { Invoice } from '#app/business/books/invoices.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';

type ShareAnswer = { sent?: boolean; withPdf?: boolean; reason?: string; message?: string } | null;

/** Has an invoice sent to its customer on WhatsApp, and tells what came of it. True when it was sent, or may have been. */
export async function shareInvoice({ id }: Invoice): Promise<boolean> {
  const path = `/billing/invoices/${encodeURIComponent(id)}/share-whatsapp`;
  const answer = await request<ShareAnswer>(path, { method: 'POST', on401: 'refuse' });
  const body = answer.body as ShareAnswer;
  if (answer.ok && body?.sent === true) {
    showMessage(
      body.withPdf
        ? 'Invoice sent via WhatsApp with PDF attached.'
        : "Invoice notification sent via WhatsApp (text only — PDF attachment isn't configured yet).",
    );
    return true;
  }
  const message = readText(body?.reason) || (answer.ok ? readText(body?.message) : answer.message);
  const refused = 'Could not send WhatsApp message. Check customer phone number.';
  const isLost = !answer.ok && answer.isLost;
  showMessage(failureText({ ...answer, message, isLost }, refused));
  return isLost;
}
