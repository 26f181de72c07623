import { failureText, request } from '#app/foundation/service/request.ts';
import { isWebAddress } from '#app/foundation/text/web-address.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';

type LabelAddresses = { labelUrl?: string | null; manifestUrl?: string | null; invoiceUrl?: string | null };

/** Shows the label of a freight booking in a window of its own. */
export async function openLabel(shipmentId: string, title: string): Promise<void> {
  // Opened before the answer: later the browser would no longer take it for the person's wish.
  const label = window.open('', '_blank');
  const { pathname } = window.location;
  const path = `/dispatch/shipments/${encodeURIComponent(shipmentId)}/fship-b2b-label`;
  const answer = await request<LabelAddresses | null>(path, { on401: 'refuse' });
  const { labelUrl, manifestUrl, invoiceUrl } = (answer.ok && answer.body) || {};
  const address = [labelUrl, manifestUrl, invoiceUrl].find((url) => isWebAddress(String(url)));
  if (!address) {
    label?.close();
    showMessage(`Could not get label: ${answer.ok ? 'Failed' : failureText(answer, 'Failed')}`, { title });
  } else if (label) {
    // The courier's page must not reach back to ours.
    label.opener = null;
    label.location.replace(address);
  } else if (window.location.pathname === pathname) {
    // Whoever has gone on isn't called away.
    window.location.assign(address);
  }
}
