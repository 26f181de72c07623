import type { Invoice } from '#app/business/books/invoices.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { askToSendAgain } from '#app/foundation/service/send-once.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { readAnew } from './read-anew.ts';

type ShareAnswer = { sent?: boolean; withPdf?: boolean; reason?: string; message?: string } | null;

/**
 * The invoices that may have gone out, though no answer came, with their WhatsApp status before that. They outlive the
 * page: the next press may come from another visit.
 */
const doubtful = new Map<string, string>();

/** Has an invoice sent to its customer on WhatsApp, and tells what came of it. True when its status may have changed. */
export async function shareInvoice(invoice: Invoice): Promise<boolean> {
  const { id, invoiceNumber, whatsappStatus } = invoice;
  // Several may be on their way at once, and the person on another page by now.
  const tell = (text: string) => showMessage(text, { title: `Invoice ${invoiceNumber}` });
  const readStatus = async () => (await readAnew(invoice)).data?.find((other) => other.id === id)?.whatsappStatus;
  /** Whether a try without an answer has arrived, which only a new status can tell. */
  const hasArrived = (status: string | undefined, before: string) => {
    if (status === undefined || status === before) return false;
    doubtful.delete(id);
    tell(`Invoice handed to WhatsApp. Its status is ${status} now.`);
    return true;
  };
  const lastTry = doubtful.get(id);
  // The list may be hours old, and a colleague have sent it since.
  const before = (await readStatus()) ?? lastTry ?? whatsappStatus;
  if (lastTry !== undefined && hasArrived(before, lastTry)) return true;
  if (lastTry !== undefined || before !== whatsappStatus) {
    const known =
      lastTry === undefined
        ? `The WhatsApp status of ${invoiceNumber} was ${whatsappStatus} when you saw it, and is ${before} now: somebody may have sent it.`
        : `The server gave no answer to an earlier try: the customer may have got ${invoiceNumber}.`;
    if ((await askToSendAgain(known)) === 'unsure') return before !== whatsappStatus;
  }

  let isFound = false;
  const answer = await request<ShareAnswer>(`/billing/invoices/${encodeURIComponent(id)}/share-whatsapp`, {
    method: 'POST',
    on401: 'refuse',
    wasDone: async () => {
      isFound = hasArrived(await readStatus(), before);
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
