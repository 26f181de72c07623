/*
 * Draws the header of the order list, with links to create and to upsell an order, and a test
 * order button for admins alone.
 */
import { Plus } from 'lucide-react';
import { Link } from 'react-router';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { PageHeader } from '#app/foundation/ui/page-header.tsx';
import { TestOrderButton } from './test-order-button.tsx';

/**
 * The header loads nothing itself: reload is handed to the test order button, which gets it as
 * onMaybeCreated.
 */
export function OrderListHeader({ isAdmin, reload }: { isAdmin: boolean; reload: () => void }) {
  return (
    <PageHeader
      title="Orders"
      text="Create and track sales orders."
      mainAction={
        <Link to="/orders/create" className={`${buttonLook('primary')} desk:order-last`}>
          <Plus className="size-4" aria-hidden /> Create New Order
        </Link>
      }
    >
      {isAdmin && <TestOrderButton onMaybeCreated={reload} />}
      <Link to="/orders/upsell" className={buttonLook()}>
        <Plus className="size-4" aria-hidden /> Upsell Order
      </Link>
    </PageHeader>
  );
}
