/*
 * Lists the orders whose vendor cost ran over the prediction, with a red badge for the order's
 * total and one for each product's own increase. The answer passes through readOrders before
 * OrderList gets it, and IncreaseLine draws the items of a card. Nothing is added up or compared
 * here: the increases are shown as the service gives them.
 */
import { formatAmount } from '#app/catalog/cost-table/amounts.ts';
import { productFacts } from '#app/catalog/cost-table/product-summary.tsx';
import { readPlain, readRecords, readTexts } from '#app/foundation/service/read-fields.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { AuditNote } from './audit-note.tsx';
import { ItemLine } from './item-line.tsx';
import { OrderList } from './order-list.tsx';
import type { ItemWithIncreasedCost, OrderWithIncreasedCost } from './records.ts';

/** The orders for which outside vendors took more than the cost slabs predict. */
export function IncreasedCostTab({ isOpen }: { isOpen: boolean }) {
  // The loading is tied to the tab being open. readOrders is a const from further down, which
  // works because it is read when the component renders, after the whole module has run.
  const load = useServiceData<OrderWithIncreasedCost[]>('/cost-table/increased-cost', {
    accept: readOrders,
    enabled: isOpen,
  });
  return (
    <div className="flex flex-col gap-3">
      <AuditNote tone="red" title="Orders where actual vendor cost exceeded the predicted cost">
        "Actual cost" is the amount a production manager enters in Production &gt; Clubbing when marking a job work{' '}
        <strong>Received</strong>. Shown here whenever that real vendor cost came in higher than the Cost Table's
        predicted cost slab for that product/quantity — meaning the order's recorded margin is now overstated.
      </AuditNote>
      <OrderList
        load={load}
        allGood={{
          title: 'No cost overruns found!',
          text: 'No received job-work costs currently exceed their predicted cost slab.',
        }}
        badge={({ totalIncrease }) => <Badge tone="red">+{formatAmount(totalIncrease)}</Badge>}
        itemsTitle="Products over predicted cost"
        itemsOf={({ itemsWithIncreasedCost }) => itemsWithIncreasedCost}
      >
        {(item) => <IncreaseLine item={item} />}
      </OrderList>
    </div>
  );
}

function IncreaseLine({ item }: { item: ItemWithIncreasedCost }) {
  const { category, gsm, quantity, predictedCost, actualCost, vendors, invoiceNumbers, increase, increasePct } = item;
  // An absent or empty list of vendors or invoice numbers leaves undefined or false here, which
  // ItemLine skips. ItemLine also uses the texts as React keys, so the labels matter: without them
  // an equal quantity and amount could give the same key twice.
  const facts = [
    productFacts({ category, gsm }),
    `Qty: ${formatNumber(quantity)}`,
    `Predicted: ${formatAmount(predictedCost)}`,
    `Actual: ${formatAmount(actualCost)}`,
    vendors && vendors.length > 0 && `Vendor: ${vendors.join(', ')}`,
    invoiceNumbers && invoiceNumbers.length > 0 && `Inv: ${invoiceNumbers.join(', ')}`,
  ];
  // Anything but a number gives an empty text, and the badge then shows the amount alone. A 0 is a
  // number and is still shown.
  const percentage = typeof increasePct === 'number' ? ` (${formatNumber(increasePct, 2)}%)` : '';
  return (
    <ItemLine item={item} facts={facts}>
      <Badge tone="red">
        +{formatAmount(increase)}
        {percentage}
      </Badge>
    </ItemLine>
  );
}

/**
 * Works from the outside in: the list, each order, its items, and then the two lists of texts in
 * each item.
 */
const readOrders = (orders: OrderWithIncreasedCost[]) =>
  asList(orders).map((order) => readPlain(order, { itemsWithIncreasedCost: readItems }));

/**
 * IncreaseLine calls join on both fields once they have a length, so they have to be lists by
 * then, or absent.
 */
const readItems = (items: ItemWithIncreasedCost[]) =>
  readRecords(items).map((item) => readPlain(item, { vendors: readTexts, invoiceNumbers: readTexts }));
