/*
 * Lists the ready items of an order with a checkbox each, as a table or, on a phone, as a list of
 * larger boxes. The state is kept the other way round: `heldBack` names the items that stay, and
 * an item is chosen when it isn't in there. Nothing is stored here. Each press works out the whole
 * new list of held back items and hands it to `onHoldBack`, which replaces the old one.
 */
import { sidesText } from '#app/business/products/records.ts';
import type { DispatchQueueOrder, ReadyItem } from '#app/dispatch/records/queue-orders.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';

type ReadyItemsProps = {
  order: DispatchQueueOrder;
  /**
   * Only the keys count here, the ids of the items; what they map to is of no use to this list.
   */
  heldBack: ReadonlyMap<string, unknown>;
  /** Takes all that don't leave yet. */
  onHoldBack: (itemIds: readonly string[]) => void;
  isPhone: boolean;
};

/** What can leave of the order. All of it is chosen until somebody holds an item back. */
export function ReadyItems({ order: { orderNo, readyItems }, heldBack, onHoldBack, isPhone }: ReadyItemsProps) {
  // Also true without any items, but the button that depends on it isn't shown then. With even one
  // item held back, the button reads "Select All" and hands on an empty list; otherwise it hands
  // on all ids.
  const isAllChosen = readyItems.every(({ id }) => !heldBack.has(id));
  // Both layouts draw from the same rows, so they can't differ in what is chosen. The tag counts
  // from 1 by position: the second item of order 57 is "57-2".
  const rows = readyItems.map((item, index): ItemRowProps => {
    const isChosen = !heldBack.has(item.id);
    return {
      item,
      tag: `${orderNo}-${index + 1}`,
      isChosen,
      // With b held back, a press on a gives [b, a], and a press on b gives an empty list. The
      // item is taken out first and added again only if it was chosen, so no id comes twice.
      onToggle: () => {
        const others = [...heldBack.keys()].filter((id) => id !== item.id);
        onHoldBack(isChosen ? [...others, item.id] : others);
      },
    };
  });
  return (
    <section className="flex min-w-0 flex-col gap-1">
      <div className="flex items-center gap-3">
        <h3 className="font-semibold">Items</h3>
        {readyItems.length > 0 && (
          <LinkButton className="text-xs" onClick={() => onHoldBack(isAllChosen ? readyItems.map(({ id }) => id) : [])}>
            {isAllChosen ? 'Deselect All' : 'Select All'}
          </LinkButton>
        )}
      </div>
      {isPhone ? (
        <ul className="flex flex-col gap-2">
          {rows.map((row) => (
            <ItemLine key={row.item.id} {...row} />
          ))}
        </ul>
      ) : (
        <TableBox label="Items">
          <table className="data-table">
            <thead>
              <tr>
                <th className="w-10">
                  <span className="sr-only">Leaves now</span>
                </th>
                <th>Product</th>
                <th>Size</th>
                <th>GSM</th>
                <th>Paper</th>
                <th>Sides</th>
                <th>Print</th>
                <th className="amount">Qty</th>
                <th className="amount">Wt</th>
              </tr>
            </thead>
            <tbody>
              {rows.map((row) => (
                <ItemTableRow key={row.item.id} {...row} />
              ))}
            </tbody>
          </table>
        </TableBox>
      )}
    </section>
  );
}

/**
 * What a row needs, whichever layout draws it.
 */
type ItemRowProps = { item: ReadyItem; tag: string; isChosen: boolean; onToggle: () => void };

/**
 * A press anywhere in the row toggles the item, and so does the checkbox by its own change.
 * Without the stop on the checkbox, one press there would also reach the row and call `onToggle` a
 * second time. Empty details show as a dash, to keep the columns readable.
 */
function ItemTableRow({ item, tag, isChosen, onToggle }: ItemRowProps) {
  return (
    <tr onClick={onToggle} className={classNames('cursor-pointer', isChosen ? 'bg-sky-50' : 'hover:bg-slate-50')}>
      <td>
        <input
          type="checkbox"
          aria-label={item.productName}
          checked={isChosen}
          onChange={onToggle}
          // Its row takes the presses beside it.
          onClick={(event) => event.stopPropagation()}
          className="block size-4"
        />
      </td>
      <td>
        <ProductName item={item} tag={tag} />
      </td>
      <td>{item.size || '—'}</td>
      <td>{item.gsm || '—'}</td>
      <td>{item.paper || '—'}</td>
      <td>{sidesText(item.sides) || '—'}</td>
      <td>{item.printingType || '—'}</td>
      <td className="amount">{formatNumber(item.quantity)}</td>
      <td className="amount">{item.weightKg.toFixed(2)}kg</td>
    </tr>
  );
}

/**
 * The label wraps the checkbox, so the browser passes presses on the text to it and no handler is
 * needed on the line itself.
 */
function ItemLine({ item, tag, isChosen, onToggle }: ItemRowProps) {
  const { size, gsm, paper, sides, printingType, quantity, weightKg } = item;
  // Empty details are dropped before joining, so no separator stands alone. A GSM of 300 with only
  // a size of A4 gives "A4 · 300 GSM", and no details at all give a dash.
  const details = [size, gsm && `${gsm} GSM`, paper, sidesText(sides), printingType].filter(Boolean);
  return (
    <li>
      <label
        className={classNames(
          'flex min-h-11 items-start gap-2.5 rounded-lg border px-3 py-2',
          isChosen ? 'border-sky-300 bg-sky-50' : 'border-slate-200',
        )}
      >
        <input type="checkbox" checked={isChosen} onChange={onToggle} className="mt-0.5 size-5 shrink-0" />
        <span className="min-w-0 flex-1">
          <ProductName item={item} tag={tag} />
          <span className="block break-words text-slate-600 text-xs">{details.join(' · ') || '—'}</span>
        </span>
        <span className="shrink-0 text-right text-xs tabular-nums">
          <span className="block font-medium">Qty {formatNumber(quantity)}</span>
          <span className="text-slate-600">{weightKg.toFixed(2)}kg</span>
        </span>
      </label>
    </li>
  );
}

/**
 * Shared by both layouts, so tag, name and SKU read the same in each.
 */
function ProductName({ item: { productName, sku }, tag }: Pick<ItemRowProps, 'item' | 'tag'>) {
  return (
    <span className="flex min-w-0 flex-wrap items-center gap-x-1.5 gap-y-0.5">
      <Badge>{tag}</Badge>
      <span className="min-w-0 break-words font-medium text-slate-900">{productName}</span>
      <span className="text-slate-500 text-xs">({sku})</span>
    </span>
  );
}
