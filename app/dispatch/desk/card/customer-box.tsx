/*
 * Shows the customer of an order with phone, address and sales agent, and a button to correct the
 * address. The editor itself isn't drawn here: the button reports the press, and the card shows
 * the editor below.
 */
import { Pencil } from 'lucide-react';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { shipToLine } from './order-texts.ts';

type CustomerBoxProps = {
  order: DispatchQueueOrder;
  /**
   * Only tells assistive technology whether the editor is open; the button looks the same.
   */
  isEditing: boolean;
  onEdit: (order: DispatchQueueOrder) => void;
};

export function CustomerBox({ order, isEditing, onEdit }: CustomerBoxProps) {
  const { customerName, customerPhone, salesAgentName } = order;
  // Empty when neither the order nor the customer has any part of an address, and its line is then
  // left out.
  const address = shipToLine(order);
  return (
    <section className="min-w-0 rounded-lg border border-slate-200 px-3 py-2">
      <div className="flex items-center justify-between gap-2">
        <h3 className="font-semibold text-slate-600 text-xs">Customer</h3>
        <LinkButton
          className="text-xs"
          title="Edit this customer's address/pincode"
          aria-expanded={isEditing}
          onClick={() => onEdit(order)}
        >
          <Pencil className="size-3" aria-hidden /> Edit address
        </LinkButton>
      </div>
      <div className="flex flex-col gap-0.5 break-words text-slate-700">
        <p className="font-medium text-slate-900">{customerName}</p>
        {customerPhone && <p>📞 {customerPhone}</p>}
        {address && <p>📍 {address}</p>}
        {salesAgentName && <p>Agent: {salesAgentName}</p>}
      </div>
    </section>
  );
}
