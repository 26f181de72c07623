/*
 * Draws one processing line as a list entry: order and sheet at the top, then the product with its
 * instructions, size and quantity, and below them the controls. It keeps no state of its own; the
 * vendor and the busy mark come in with the props, and the controls are shared with the table row,
 * so both layouts act alike. `Field` hands its box props to the vendor select, which ties the
 * visible label to it.
 */
import { Instructions } from '#app/business/orders/product-details.tsx';
import { formatNumber } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { ScheduleDate } from '#app/production/board/items/schedule-date.tsx';
import { saveSheetItemDueDate } from '#app/production/board/sheets/sheet-requests.ts';
import { inchText } from '#app/production/board/sheets/sheet-texts.ts';
import { type LineRowProps, ReadyButton, StageAge, VendorSelect } from './line-controls.tsx';

/** An item in processing, on a phone. */
export function LineCard(props: LineRowProps) {
  // The props are also kept whole, because `VendorSelect` and `ReadyButton` take the entire row.
  const { mark, line, instructions } = props;
  // The item here is the one on the sheet: its own id is what the due date is saved under, while
  // "ready" and the vendor go by the id of the order item inside it.
  const { sheet, item } = line;
  // The product and the order hang on the order item, whereas the quantity and the due date are
  // read from the sheet's item.
  const { product, order } = item.orderItem;
  return (
    <li {...mark} className="overflow-clip rounded-xl border border-slate-200 bg-white">
      <div className="flex flex-col gap-1 bg-slate-50 px-3 py-2.5">
        <p className="flex flex-wrap items-center gap-1.5">
          <strong className="font-bold text-slate-900">{order.orderNumber}</strong>
          <Badge tone={orderAgeTone(order.orderDate)}>{orderAgeText(order.orderDate, 'short')}</Badge>
          <StageAge line={line} />
        </p>
        <p className="break-words text-slate-500 text-xs">
          Sheet {sheet.sheetNo} · {formatNumber(sheet.gsm)} GSM
        </p>
        <p className="break-words font-medium text-slate-800">{order.customer.businessName}</p>
      </div>
      <div className="flex flex-col gap-3 p-3">
        <div className="text-slate-600 text-xs">
          <p className="break-words font-bold text-slate-900 text-sm">{product.name}</p>
          <Instructions notes={instructions} />
        </div>
        <p className="flex flex-wrap gap-1.5">
          <Badge>Size {inchText(product.sizeInches)}</Badge>
          <Badge>Qty {formatNumber(item.quantityOnSheet)}</Badge>
        </p>
        <Field label="Processing Vendor">{(box) => <VendorSelect {...box} row={props} className="field-box" />}</Field>
        <ScheduleDate
          layout="card"
          name={product.name}
          date={item.dueDate}
          save={(day) => saveSheetItemDueDate(item.id, day)}
        />
        <ReadyButton {...props}>Mark Ready</ReadyButton>
      </div>
    </li>
  );
}
