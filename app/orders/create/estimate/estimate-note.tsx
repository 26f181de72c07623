/*
 * Tells which estimate the form was filled from; it only shows text and changes nothing in the
 * order.
 */
import { Notice } from '#app/foundation/ui/notice.tsx';

export function EstimateNote({ estimateNumber }: { estimateNumber: string }) {
  return (
    <Notice tone="news">
      Creating an order from estimate <strong>{estimateNumber}</strong> — party and items are pre-filled. Check
      everything, fill in the remaining fields, then create the order.
    </Notice>
  );
}
