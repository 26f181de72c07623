/*
 * Lays out the page on which an order is written, around one order held by useOrderEntry. Each
 * section gets its part of that order and hands changes back through change or changeCustomer. The
 * problems, the redemption and the boxes still open are worked out from the current order on each
 * render, so they can't lag behind what is typed. Submitting goes to useSendOrder, which gets the
 * same order and problems that the page shows.
 */
import { type ReactNode, useEffect, useState } from 'react';
import type { Estimate } from '#app/business/books/estimates.ts';
import { Form } from '#app/foundation/ui/form.tsx';
import { beginAt, useNextBox } from '#app/foundation/ui/forms/use-next-box.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { LatePlace } from '#app/foundation/ui/loading/late-place.tsx';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { KeptNotice } from '#app/foundation/ui/unsaved/kept-notice.tsx';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { FormHeader } from '#app/orders/change-form/form-header.tsx';
import { CourierCharge } from '#app/orders/courier-charge.tsx';
import { OrderNotes } from '#app/orders/order-notes.tsx';
import { CustomerSection } from './customer/customer-section.tsx';
import { useLoyalty } from './customer/use-loyalty.ts';
import { LeadSourceSection } from './details/lead-source-section.tsx';
import { EntryBar } from './entry-bar.tsx';
import { openBoxes } from './lines/open-boxes.ts';
import type { OrderEntry } from './order-entry.ts';
import { orderProblems } from './sending/order-problems.ts';
import { useSendOrder } from './sending/use-send-order.ts';
import type { EntryLoads } from './use-entry-loads.ts';
import { useKeptOrder } from './use-kept-order.ts';
import { useOrderEntry } from './use-order-entry.ts';

// What waits for the service's answers, or stands further down than anybody sees at first.
const LoyaltyStrip = late(async () => (await import('./customer/loyalty-strip.tsx')).LoyaltyStrip);
const CustomOrderFields = late(async () => (await import('./details/custom-order-fields.tsx')).CustomOrderFields);
const OrderItems = late(async () => (await import('./order-items.tsx')).OrderItems);

type OrderFormProps = {
  loads: EntryLoads;
  start: OrderEntry;
  /** What the order is made from, if anything, and what to say of it. */
  estimate?: Estimate;
  note?: ReactNode;
};

export function OrderForm({ loads, start, estimate, note }: OrderFormProps) {
  const entry = useOrderEntry(start);
  const { order, change, changeCustomer } = entry;
  // Without a setter this stays the order of the first render, the measure for whether anything
  // has been changed. Comparing with a later one would make typed work look untouched.
  const [opened] = useState(order);
  const isBegun = isChanged(opened, order);
  useLeaveGuard(isBegun, "This order hasn't been created yet.");
  const { orderFields, catalogue } = loads;
  // Its redemption, not the typed redeemedPoints, goes both into the request and to the bar below,
  // so the two work with the same number.
  const loyalty = useLoyalty(order, loads.redemptionCapPct);
  // Held here because OrderItems sets it while EntryBar, its sibling, has to wait for it.
  const [isPricing, setIsPricing] = useState(false);
  // One list serves three: the way to the next box, the sending and the bar. A rule added to
  // orderProblems therefore reaches them all.
  const problems = orderProblems(order, loads);
  // Passed as a function that reads the order and problems of this render. The problems keep their
  // order, so the first entry in missing belongs to the first problem.
  const way = useNextBox(() => ({
    missing: problems.map((problem) => problem.entry),
    open: order.lines.flatMap((line) => openBoxes(line, catalogue)),
  }));
  // The loads bring the catalogue, codes and field definitions that the request body is built
  // from; redemption is added because it depends on the order too.
  const { send, wasChecked, tries } = useSendOrder({
    order,
    problems,
    context: { ...loads, redemption: loyalty.redemption },
    estimate,
  });
  // While nothing differs from the opened order, null is passed in place of the order, so an
  // untouched form isn't taken for begun work.
  const startAnew = useKeptOrder({ order: isBegun ? order : null, opened, tries, estimateId: estimate?.id, change });

  // The first view takes no focus.
  const isAlive = useIsAlive();
  // Depends on isAlive alone: with the order among the dependencies, each typed letter would send
  // the cursor back to the name.
  useEffect(() => {
    if (isAlive) beginAt('name');
  }, [isAlive]);

  // The key handler sits on the form, so it also gets the keys that bubble up from the boxes
  // inside. An own field's answer is laid over the earlier ones before change gets them: with { a:
  // 'x' } filled, typing y in b hands on { a: 'x', b: 'y' }, and a isn't lost.
  return (
    <Form onSubmit={send} onKeyDown={way.onKeyDown} className="flex flex-col gap-3 px-3 pt-3">
      <FormHeader title="Create New Order" text="Fill in customer and product details" />
      {note}
      <KeptNotice onStartAnew={startAnew} />
      <FailedLoad loads={loads.loads} />
      <CustomerSection customer={order.customer} onChange={changeCustomer} wasChecked={wasChecked} goOn={way.goOn} />
      <LoyaltyStrip
        loyalty={loyalty}
        redeemedPoints={order.redeemedPoints}
        onChange={(redeemedPoints) => change({ redeemedPoints })}
      />
      <LatePlace name="own order fields" isComing={loads.areFieldsComing}>
        {orderFields.length > 0 && (
          <CustomOrderFields
            fields={orderFields}
            values={order.customFields}
            onChange={(id, value) => change({ customFields: { ...order.customFields, [id]: value } })}
          />
        )}
      </LatePlace>
      <div className="grid gap-3 lg:grid-cols-3">
        <LeadSourceSection leadSource={order.leadSource} onChange={(leadSource) => change({ leadSource })} />
        <OrderNotes
          notes={order.notes}
          placeholder="Any additional notes or instructions..."
          rows={4}
          onChange={(notes) => change({ notes })}
        />
        <CourierCharge charge={order.courierCharge} onChange={(courierCharge) => change({ courierCharge })} />
      </div>
      <OrderItems entry={entry} loads={loads} way={way} isPricing={isPricing} onPricing={setIsPricing} />
      <EntryBar
        lines={order.lines}
        redemption={loyalty.redemption}
        problems={problems}
        isWaiting={isPricing || loads.areRulesComing}
      />
    </Form>
  );
}
