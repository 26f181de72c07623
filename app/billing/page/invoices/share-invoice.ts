import type { Invoice } from '#app/business/books/invoices.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { askToSendAgain } from '#app/foundation/service/send-once.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { readAnew } from './read-anew.ts';

type ShareAnswer = { sent?: boolean; withPdf?: boolean; reason?: string; message?: string } | null;

/**
 * The invoices that may have gone out, though no answer came, with their WhatsApp status before that. They outlive the
 * page: the next press may come from another visit.
 */
const doubtful = new Map<string, string>();

/** Has an invoice sent to its customer on WhatsApp, and tells what came of it. True when it was sent, or may have been. */
export async function shareInvoice(invoice: Invoice): Promise<boolean> {
  const { id, invoiceNumber, whatsappStatus } = invoice;
  // Several may be on their way at once, and the person on another page by now.
  const tell = (text: string) => showMessage(text, { title: `Invoice ${invoiceNumber}` });
  const before = doubtful.get(id) ?? whatsappStatus;
  /** Whether a try without an answer has arrived, which only a new status can tell. */
  const wasDone = async () => {
    const status = (await readAnew(invoice)).data?.find((other) => other.id === id)?.whatsappStatus;
    if (status === undefined || status === before) return false;
    doubtful.delete(id);
    tell(`Invoice sent via WhatsApp. Its status is ${status} now.`);
    return true;
  };
  if (doubtful.has(id)) {
    if (await wasDone()) return true;
    const known = 'The server gave no answer to your last try: the customer may have got the invoice.';
    if ((await askToSendAgain(known)) === 'unsure') return false;
  }

  let isFound = false;
  const answer = await request<ShareAnswer>(`/billing/invoices/${encodeURIComponent(id)}/share-whatsapp`, {
    method: 'POST',
    on401: 'refuse',
    wasDone: async () => {
      isFound = await wasDone();
      return isFound;
    },
  });
  if (isFound) return true;
  const body = answer.body as ShareAnswer;
  if (answer.ok && body?.sent === true) {
    doubtful.delete(id);
    tell(
      body.withPdf
        ? 'Invoice sent via WhatsApp with PDF attached.'
        : "Invoice notification sent via WhatsApp (text only — PDF attachment isn't configured yet).",
    );
    return true;
  }
  const message = readText(body?.reason) || (answer.ok ? readText(body?.message) : answer.message);
  const refused = 'Could not send WhatsApp message. Check customer phone number.';
  const isLost = !answer.ok && answer.isLost;
  if (isLost) doubtful.set(id, before);
  tell(failureText({ ...answer, message, isLost }, refused));
  return isLost;
}
