/*
 * Tells that a Fship B2B label is ready and links to its PDF, which opens in a new tab so that the
 * desk stays open. Without an `orderNo` the sentence ends after "ready". Closing is left to the
 * owner through `onDismiss`.
 */
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import type { CourierLabel } from './use-label.ts';

export function LabelBanner({ label: { url, orderNo }, onDismiss }: { label: CourierLabel; onDismiss: () => void }) {
  return (
    <ClosableNotice
      tone="success"
      // In sight also beside the card far down that was just booked.
      className="layer-page sticky top-(--page-top)"
      actions={
        <a
          href={url}
          target="_blank"
          rel="noopener noreferrer"
          className="inline-flex min-h-8 items-center font-medium underline underline-offset-4 phone:min-h-11"
        >
          🏷 Open label PDF
        </a>
      }
      closeLabel="Dismiss"
      onClose={onDismiss}
    >
      Fship B2B label ready{orderNo && ` for order ${orderNo}`}.
    </ClosableNotice>
  );
}
