import { ArrowLeft } from 'lucide-react';
import { Link } from 'react-router';
import { buttonLook } from '#app/foundation/ui/button.tsx';

export function InboxButton() {
  return (
    <Link to="/shopify" className={buttonLook()}>
      <ArrowLeft className="size-4" aria-hidden /> Shopify inbox
    </Link>
  );
}
