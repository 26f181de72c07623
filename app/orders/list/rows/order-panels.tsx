import { late } from '#app/foundation/ui/loading/late.tsx';
import type { OrderPanelsProps } from './order-panels-content.tsx';

const Content = late(async () => (await import('./order-panels-content.tsx')).OrderPanelsContent);

/** The payments and the journey under an order, when they are open. */
export function OrderPanels(props: OrderPanelsProps) {
  return (props.showsPayments || props.showsJourney) && <Content {...props} />;
}
