import type { useNextBox } from '#app/foundation/ui/forms/use-next-box.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { SampleKitSwitch } from './details/sample-kit-switch.tsx';
import { LineSection } from './lines/line-section.tsx';
import { OfferSection } from './offers/offer-section.tsx';
import type { EntryLoads } from './use-entry-loads.ts';
import type { useOrderEntry } from './use-order-entry.ts';

type OrderItemsProps = {
  entry: ReturnType<typeof useOrderEntry>;
  loads: EntryLoads;
  way: ReturnType<typeof useNextBox>;
  /** The service prices the lines with an offer. What was changed meanwhile would be lost. */
  isPricing: boolean;
  onPricing: (isPricing: boolean) => void;
};

/** What is ordered: a sample kit or not, with which offer, and the products. */
export function OrderItems({ entry, loads, way, isPricing, onPricing }: OrderItemsProps) {
  const { order, change } = entry;
  const area = useRestWhileSending<HTMLDivElement>(isPricing);
  return (
    <>
      <SampleKitSwitch isSample={order.isSample} onChange={(isSample) => change({ isSample })} />
      <div ref={area} className="flex flex-col gap-3">
        <OfferSection order={order} loads={loads} onChange={change} onPricing={onPricing} />
        <LineSection entry={entry} loads={loads} way={way} />
      </div>
    </>
  );
}
