import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';

/** The service's own word for what became of a receipt. Any but "VERIFIED" means that the money wasn't found. */
export function VerificationBadge({ receipt: { verificationStatus } }: { receipt: ReceiptRow }) {
  return <Badge tone={verificationStatus === 'VERIFIED' ? 'green' : 'red'}>{verificationStatus}</Badge>;
}
