/*
 * Supplies the table form of the processing list: the headings, their number, and the row for one
 * line. The three belong together, since the cells of a row follow the headings by position only.
 * The row gets the same props as the card for phones and uses the same controls, so vendor, due
 * date and "ready" behave alike in both.
 */
import { Instructions } from '#app/business/orders/product-details.tsx';
import { sheetNoText } from '#app/business/production/sheets.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { ScheduleDate } from '#app/production/board/items/schedule-date.tsx';
import { saveSheetItemDueDate } from '#app/production/board/sheets/sheet-requests.ts';
import { inchText } from '#app/production/board/sheets/sheet-texts.ts';
import { type LineRowProps, ReadyButton, StageAge, VendorSelect } from './line-controls.tsx';

/**
 * Must equal the number of headings below and of cells in `LineTableRow`; whoever adds or removes
 * a column changes all three.
 */
export const LINE_COLUMNS = 12;

/**
 * The arrow is plain text, not a control: it states the order that `listProcessingLines` gives,
 * with the sheet that was updated longest ago first.
 */
export const LINE_HEADINGS = (
  <>
    <th>Sheet No</th>
    <th>Order</th>
    <th>Order Age</th>
    <th>Stage Age ↑</th>
    <th className="w-[15%]">Customer</th>
    <th>Agent</th>
    <th className="w-[15%]">Product</th>
    <th>Size</th>
    <th className="amount">Qty</th>
    <th>Processing Vendor</th>
    <th>Schedule</th>
    <th>Action</th>
  </>
);

/**
 * Where the card leaves out a missing stage age, a row shows a dash, so that the cell isn't blank.
 * A missing order date or agent gets a dash too.
 */
export function LineTableRow(props: LineRowProps) {
  // `props` stays whole beside the parts taken from it, as the vendor select and the button need
  // the entire row.
  const { mark, line, instructions } = props;
  // The item's own id serves for saving the due date; it isn't the id of the order item, which the
  // vendor and "ready" go by.
  const { sheet, item } = line;
  const { product, order } = item.orderItem;
  // Taken out first because it decides between a badge and a dash; an empty name would otherwise
  // leave an empty badge.
  const agent = order.salesAgent.fullName;
  return (
    <tr {...mark}>
      <td className="whitespace-nowrap font-medium text-slate-900">{sheetNoText(sheet.sheetNo)}</td>
      <td>
        <strong className="whitespace-nowrap font-bold text-slate-900">{order.orderNumber}</strong>
      </td>
      <td>
        {order.orderDate ? (
          <Badge tone={orderAgeTone(order.orderDate)}>{orderAgeText(order.orderDate, 'short')}</Badge>
        ) : (
          '—'
        )}
      </td>
      <td>
        <StageAge line={line} otherwise="—" />
      </td>
      <td className="name font-medium text-slate-900">{order.customer.businessName}</td>
      <td className="*:whitespace-normal">{agent ? <Badge>{agent}</Badge> : '—'}</td>
      <td className="break-words text-slate-600">
        <strong className="font-bold text-slate-900">{product.name}</strong>
        <Instructions notes={instructions} />
      </td>
      <td>{inchText(product.sizeInches)}</td>
      <td className="amount">{formatNumber(item.quantityOnSheet)}</td>
      <td>
        <div className="w-36">
          <VendorSelect
            row={props}
            ariaLabel={`Processing vendor of ${product.name}`}
            className="field-box min-h-8 px-1 text-xs"
          />
        </div>
      </td>
      <td>
        <ScheduleDate
          layout="table"
          name={product.name}
          date={item.dueDate}
          save={(day) => saveSheetItemDueDate(item.id, day)}
        />
      </td>
      <td>
        <ReadyButton {...props}>Ready</ReadyButton>
      </td>
    </tr>
  );
}
