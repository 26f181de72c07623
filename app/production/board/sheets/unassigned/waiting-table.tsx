/*
 * Gives the table form of the waiting items: the headings, their number, and the row that fills
 * them. These three belong together, so a column added to one has to be added to the others in the
 * same place. The row passes its props on to the sheet chooser with the layout fixed to "table".
 */
import { Instructions } from '#app/business/orders/product-details.tsx';
import { formatNumber } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { JobFiles } from '#app/production/board/clubbing/job-files.tsx';
import { FilesRow } from '#app/production/board/design-files/files-row.tsx';
import { OrderNoteBox } from '#app/production/board/items/order-note-box.tsx';
import { SheetChooser, type SheetChooserProps } from './sheet-chooser.tsx';

/**
 * Has to equal the number of `th` in the headings and of `td` in the row. The list and the files
 * row are both given it as their column count.
 */
export const WAITING_COLUMNS = 13;

export const WAITING_HEADINGS = (
  <>
    <th>Order</th>
    <th>Age</th>
    <th className="w-[15%]">Customer</th>
    <th>Agent</th>
    <th>Product</th>
    <th>Size</th>
    <th>GSM</th>
    <th>Sides</th>
    <th className="amount">Order Qty</th>
    <th className="amount">Assigned</th>
    <th className="amount">Balance</th>
    <th>Files</th>
    <th>Assign Sheet</th>
  </>
);

/** An item in it, with its files under it while they are open. */
export function WaitingTableRow(props: Omit<SheetChooserProps, 'layout'>) {
  // `balance` starts from the effective quantity if the item has one, but the "Order Qty" cell
  // shows `item.quantity`. So the three numbers need not add up: 1000 ordered, 1200 effective and
  // 500 assigned leave a balance of 700.
  const { order, item, specs, assigned, balance } = props.waiting;
  // A fragment, since the files row has to be a sibling of the item's own row. Specs that are
  // empty show a dash.
  return (
    <>
      <tr>
        <td>
          <strong className="whitespace-nowrap font-bold text-slate-900">{order.orderNo}</strong>
        </td>
        <td>
          <Badge tone={orderAgeTone(order.orderDate)}>{orderAgeText(order.orderDate, 'short')}</Badge>
        </td>
        <td className="name">
          <span className="font-medium text-slate-900">{order.customerName}</span>
          <OrderNoteBox notes={order.notes} compact />
        </td>
        <td className="*:whitespace-normal">{order.salesAgentName ? <Badge>{order.salesAgentName}</Badge> : '—'}</td>
        <td className="break-words text-slate-600">
          <strong className="font-bold text-slate-900">{item.productName}</strong>
          <Instructions notes={item.artworkNotes} />
        </td>
        <td>{specs.size || '—'}</td>
        <td>{specs.gsm || '—'}</td>
        <td>{specs.sides || '—'}</td>
        <td className="amount">{formatNumber(item.quantity)}</td>
        <td className="amount">{formatNumber(assigned)}</td>
        <td className="amount font-medium text-slate-900">{formatNumber(balance)}</td>
        <td>
          <span className="flex gap-1">
            <JobFiles item={item} layout="table" />
          </span>
        </td>
        <td>
          <SheetChooser {...props} layout="table" />
        </td>
      </tr>
      <FilesRow item={item} columns={WAITING_COLUMNS} />
    </>
  );
}
