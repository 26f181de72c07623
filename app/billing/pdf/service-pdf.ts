import { request } from '#app/foundation/service/request.ts';
import { downloadBlob } from '#app/foundation/ui/files/download.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';

/** The PDFs that the service makes: of invoices, receipts, estimates and statements. */

/** Fetches one; null after a failure. */
export async function fetchServicePdf(path: string): Promise<Blob | null> {
  const answer = await request<Blob>(path, { read: 'blob', on401: 'refuse' });
  return answer.ok ? answer.body : null;
}

/**
 * Saves one on the device, or tells that it couldn't:
 *
 *     downloadServicePdf(`/billing/estimates/${encodeURIComponent(id)}/pdf`, `Estimate_${estimateNumber}.pdf`)
 */
export async function downloadServicePdf(path: string, fileName: string): Promise<void> {
  const file = await fetchServicePdf(path);
  if (file) downloadBlob(toFileName(fileName), file);
  else await showMessage('Could not download PDF', { title: fileName });
}

/** Invoice numbers have slashes, which no device takes in a file's name. */
export function toFileName(text: string): string {
  return text.replace(/[\\/:*?"<>|]+/g, '-');
}
