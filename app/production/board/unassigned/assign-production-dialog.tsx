/*
 * Lets a person pick a production category for each unassigned item of an order and writes the
 * picks one request after another. Before the first write the items are checked against the
 * current orders, and a mismatch stops everything. Answers are gathered during the loop;
 * afterwards refusals are told together, accepted items are changed on the board, and the lists
 * are loaded anew. The dialog closes only when each item got an answer.
 */
import { useState } from 'react';
import { PRODUCTION_CATEGORIES, type ProductionCategory } from '#app/business/production/vocabularies.ts';
import { BADGE_TONES } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { watchPage } from '#app/foundation/ui/messages/show-failure.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { makerFacts } from '#app/production/board/items/item-facts.ts';
import { ItemProduct } from '#app/production/board/items/item-product.tsx';
import { assignCategory } from '#app/production/board/items/item-requests.ts';
import { isUnassigned } from '#app/production/board/items/item-states.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { parseProductionNotes } from '#app/production/records/item-specs.ts';
import type { ProductionItem, ProductionOrder } from '#app/production/records/orders.ts';

type AssignProductionDialogProps = { order: ProductionOrder; board: Board; onClose: () => void };

/** Says for each waiting item of an order how it is made. */
export function AssignProductionDialog({ order, board, onClose }: AssignProductionDialogProps) {
  // Somebody else may assign some of them meanwhile.
  const items = order.items.filter(isUnassigned);
  // Holds only what was clicked, by item id. It outlives a reload of the order, so picks stay
  // while `items` shrinks.
  const [chosen, setChosen] = useState<Record<string, ProductionCategory>>({});
  // An item nobody touched counts as 'INHOUSE', so Confirm sends that for it too.
  const categoryOf = ({ id }: ProductionItem) => chosen[id] ?? 'INHOUSE';

  const assignCategories = async () => {
    if (items.length === 0) return showMessage('Select a category for at least one item');
    const list = { reloadIfOld: board.itemsNow.orders };
    // Nothing has been sent yet at this point, so leaving here changes nothing.
    if (!(await checkRows(items, list, makerFacts, ({ productName }) => productName)).stand) return;
    const title = `Production type of ${order.orderNo}`;
    const tellIfGone = watchPage(title);
    const assigned: ProductionItem[] = [];
    const refusals: string[] = [];
    let answered = 0;
    for (const item of items) {
      const category = categoryOf(item);
      const answer = await assignCategory(item.id, category, {
        // Loads the orders anew and looks whether the item has this category by now, so that a
        // write whose answer got lost can still count as done.
        wasDone: () => board.hasBecome(item.id, ({ productionCategory }) => productionCategory === category),
      });
      // Out of reach, as the problem bar tells, or signed out: the rest stays in the dialog.
      if (answer.status === null || answer.status === 401) {
        tellIfGone(answer);
        // Items already accepted are still handled below; only the remaining requests are dropped.
        break;
      }
      // Counts refusals as well as successes. Of three items, one accepted, one refused and one
      // out of reach give 2, so the dialog stays open; had the third been refused too, it would
      // close with two refusals told.
      answered++;
      if (answer.ok) assigned.push(item);
      else refusals.push(`${item.productName}: ${answer.message || 'Failed'}`);
    }
    if (refusals.length > 0) showMessage(refusals.join('\n'), { title });
    // Shows the new category before the reload is back. Any category but 'CLUBBING' also takes the
    // item off the vendors' list.
    for (const item of assigned) board.changeItem(item.id, { productionCategory: categoryOf(item) });
    if (answered === items.length) onClose();
    // Runs after a broken-off loop too, and isn't awaited.
    board.reload();
  };

  return (
    <Dialog
      title="Assign Production Type"
      onClose={onClose}
      onSubmit={assignCategories}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary">
            Confirm
          </Button>
        </>
      }
    >
      <p className="break-words text-slate-600">
        {order.orderNo} — {order.customerName}
      </p>
      {items.length === 0 && <p>All items already assigned</p>}
      {items.map((item) => (
        <fieldset key={item.id} aria-label={item.productName} className="flex flex-col gap-2">
          {/* Size and GSM as the order was entered, whatever has become of the item since. */}
          <ItemProduct
            item={item}
            specs={parseProductionNotes(item.productionNotes)}
            paper={['size', 'gsm']}
            showQuantity
          />
          <div className="grid grid-cols-3 gap-2">
            {Object.entries(PRODUCTION_CATEGORIES).map(([category, { label, tone }]) => (
              <Button
                key={category}
                tone="own"
                aria-pressed={category === categoryOf(item)}
                onClick={() => setChosen({ ...chosen, [item.id]: category as ProductionCategory })}
                className={classNames(
                  'border px-1',
                  category === categoryOf(item)
                    ? `${BADGE_TONES[tone]} border-current font-semibold`
                    : 'border-slate-300 text-slate-600 hover:bg-slate-50',
                )}
              >
                {label}
              </Button>
            ))}
          </div>
        </fieldset>
      ))}
    </Dialog>
  );
}
