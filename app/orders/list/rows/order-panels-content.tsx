/*
 * Puts the open panels under an order, payments before journey, for both the table and the card.
 * Each panel is wrapped on its own by `around`, and a closed one isn't wrapped at all, so the
 * table gets no empty row for it.
 */
import type { ReactNode } from 'react';
import { OrderJourney } from '#app/orders/list/journey/order-journey.tsx';
import { PaymentHistory } from '#app/orders/list/payments/payment-history.tsx';
import type { OrderRowProps } from './order-row.ts';

export type OrderPanelsProps = Pick<OrderRowProps, 'order' | 'view' | 'showsPayments' | 'showsJourney'> & {
  layout: 'table' | 'card';
  /** What each panel stands in. */
  around?: (panel: ReactNode) => ReactNode;
};

/** What `OrderPanels` shows once its code is there. */
export function OrderPanelsContent({ order, view, showsPayments, showsJourney, layout, around }: OrderPanelsProps) {
  const { rights, actions, onChanged } = view;
  // Cards give no `around`, and their panels then stand bare.
  const place = around ?? ((panel) => panel);
  return (
    <>
      {showsPayments &&
        place(
          <PaymentHistory
            order={order}
            ownerRights={rights.ownerRights}
            onEdit={(payment) => actions.openDialog({ about: 'correction', order, payment })}
            onChanged={onChanged}
            layout={layout}
          />,
        )}
      {showsJourney && place(<OrderJourney order={order} />)}
    </>
  );
}
