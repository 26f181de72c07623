/*
 * Renders a link, styled as a button, that leads to the inbox page with BACK as its navigation
 * state and INBOX in its data-entry attribute.
 */
import { ArrowLeft } from 'lucide-react';
import { Link } from 'react-router';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { BACK } from '#app/foundation/ui/page/visits.ts';

/** The way on once an order is decided. */
export const INBOX = 'shop-inbox';

export function InboxButton() {
  return (
    <Link to="/shopify" state={BACK} data-entry={INBOX} className={buttonLook()}>
      <ArrowLeft className="size-4" aria-hidden /> Shopify inbox
    </Link>
  );
}
