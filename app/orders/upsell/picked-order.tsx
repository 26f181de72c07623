/*
 * Shows in one line which order is being upsold, under the same section title as the list whose
 * place it takes, with a button to go back to the choice. The total is the service's own, without
 * the upsell being written, and leaving is up to the caller.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { statusText } from './order-words.ts';
import type { UpsellEligibleOrder } from './records.ts';

export function PickedOrder({ order, onChangeOrder }: { order: UpsellEligibleOrder; onChangeOrder: () => void }) {
  return (
    <FormSection title="Select Order">
      <div className="flex flex-wrap items-center justify-between gap-3">
        <p className="min-w-0 break-words">
          <strong>#{order.orderNo}</strong> · {order.customerName} · {statusText(order)} · Current total{' '}
          {formatMoney(order.grandTotal)}
        </p>
        {/* The row that was pressed is gone, and the focus must not be lost with it. */}
        <Button autoFocus onClick={onChangeOrder}>
          Change order
        </Button>
      </div>
    </FormSection>
  );
}
