/*
 * Shows a finished dispatch as a receipt in a dialog and lets it be printed. `ReceiptDialog` puts
 * the receipt into an element with the id `RECEIPT_ID`; the print button calls `printReceipt`,
 * which finds that element and copies its markup into a new window. Only what stands inside it is
 * printed, and class names would have no effect there, so `Receipt`, `OrderBox` and `HalfBox` use
 * inline styles alone.
 */
import { type CSSProperties, type ReactNode, useState } from 'react';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { useBranding } from '#app/foundation/branding/branding.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { labelOf } from '#app/foundation/text/lists.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { DISPATCH_METHODS } from './dispatch-methods.ts';
import type { DispatchReceipt } from './dispatch-receipt.ts';
import { printReceipt, RECEIPT_ID } from './print-receipt.ts';

type ReceiptDialogProps = { receipt: DispatchReceipt; onClose: () => void };

/** Shows what was just handed over, to print it for the customer or for the parcel. */
export function ReceiptDialog({ receipt, onClose }: ReceiptDialogProps) {
  // The element with `RECEIPT_ID` must be in the document when the button is pressed, or
  // `printReceipt` returns without opening anything. The id may stand there only once, since the
  // lookup gives the first match.
  return (
    <Dialog
      title="✅ Order Booked Successfully"
      onClose={onClose}
      unsaved="This receipt can't be opened again."
      actions={
        <>
          <Button onClick={onClose}>Close</Button>
          <Button tone="primary" onClick={printReceipt}>
            🖨️ Print Receipt / Label
          </Button>
        </>
      }
    >
      <p className="text-slate-600">Print receipt or dispatch label</p>
      <div id={RECEIPT_ID} style={{ fontFamily: 'Arial, sans-serif' }}>
        <Receipt {...receipt} />
      </div>
    </Dialog>
  );
}

/** It is printed without the product's style sheets, so its look stands with it. */
const LOOK = {
  head: { textAlign: 'center', borderBottom: '2px solid #000', paddingBottom: 8, marginBottom: 12 },
  brand: { fontSize: 20, fontWeight: 'bold', textTransform: 'uppercase' },
  small: { fontSize: 12, color: '#444' },
  photo: { display: 'block', width: 120, height: 120, objectFit: 'cover', margin: '0 auto 4px', borderRadius: 6 },
  box: {
    border: '1px solid #999',
    borderRadius: 6,
    padding: 10,
    fontSize: 13,
    lineHeight: 1.5,
    overflowWrap: 'anywhere',
    breakInside: 'avoid',
  },
  line: { display: 'flex', justifyContent: 'space-between', gap: 8, fontSize: 14 },
  pair: { display: 'flex', gap: 8, marginTop: 12, breakInside: 'avoid' },
  heading: { fontSize: 11, color: '#444', textTransform: 'uppercase' },
  foot: {
    borderTop: '1px dashed #999',
    marginTop: 12,
    paddingTop: 8,
    textAlign: 'center',
    fontSize: 11,
    color: '#444',
  },
} satisfies Record<string, CSSProperties>;

/**
 * Laid over `LOOK.box`, `borderColor` recolours the grey border but keeps its width and line.
 */
const ORANGE: CSSProperties = { borderColor: '#ea580c', background: '#fff7ed' };
const GREEN: CSSProperties = { borderColor: '#16a34a', background: '#f0fdf4' };

/**
 * `money` gathers the fields not taken out by name; the payment box draws on isCod, isCredit,
 * codAmount, codNote and courierCharges.
 */
function Receipt({ orders, productPhoto, dispatchType, transportName, awbNumber, ...money }: DispatchReceipt) {
  const brand = useBranding();
  // Taken once, when the receipt is first drawn, so a later render can't move the time and the
  // print carries the same one as the screen.
  const [now] = useState(() => formatDate(new Date(), 'date time'));
  return (
    <>
      <div style={LOOK.head}>
        <div style={LOOK.brand}>{brand.name}</div>
        <div style={LOOK.small}>Dispatch Receipt / Courier Label</div>
        <div style={LOOK.small}>{now}</div>
      </div>
      {productPhoto && (
        <div style={{ textAlign: 'center', marginBottom: 12 }}>
          <img src={productPhoto} alt="" style={LOOK.photo} />
          <div style={LOOK.small}>PRODUCT PHOTO</div>
        </div>
      )}
      {orders.map((order) => (
        <OrderBox key={order.id} {...order} />
      ))}
      <div style={LOOK.pair}>
        <HalfBox heading="Dispatch Via">
          <div>
            {labelOf(DISPATCH_METHODS, dispatchType)}
            {transportName && ` — ${transportName}`}
          </div>
          {awbNumber && (
            <div>
              AWB: <strong>{awbNumber}</strong>
            </div>
          )}
        </HalfBox>
        <HalfBox heading="Payment" look={money.isCod ? ORANGE : GREEN}>
          <div>{paymentText(money)}</div>
          {money.codNote && <strong>{money.codNote}</strong>}
          {money.courierCharges > 0 && <div>Courier: {formatMoney(money.courierCharges)}</div>}
        </HalfBox>
      </div>
      <div style={LOOK.foot}>Scan &amp; apply label to correct product before dispatch</div>
    </>
  );
}

/**
 * The whole row is spread in, and only what the label needs is taken from it. An empty phone or
 * address leaves out its line together with the icon.
 */
function OrderBox({ orderNo, totalAmount, customerName, customerPhone, shippingAddress }: OrderListRow) {
  return (
    <div style={{ ...LOOK.box, marginTop: 8 }}>
      <div style={LOOK.line}>
        <strong>{orderNo}</strong>
        <span>{formatMoney(totalAmount)}</span>
      </div>
      <strong>{customerName}</strong>
      {customerPhone && <div>📞 {customerPhone}</div>}
      {shippingAddress && <div>📍 {shippingAddress}</div>}
    </div>
  );
}

function HalfBox({ heading, look, children }: { heading: string; look?: CSSProperties; children: ReactNode }) {
  // `look` comes after the box so that its colours win. `flex: 1` with `minWidth: 0` keeps both
  // halves equally wide, however long a transport name or a note is.
  return (
    <div style={{ ...LOOK.box, ...look, flex: 1, minWidth: 0 }}>
      <div style={LOOK.heading}>{heading}</div>
      {children}
    </div>
  );
}

function paymentText({
  isCod,
  isCredit,
  codAmount,
}: Pick<DispatchReceipt, 'isCod' | 'isCredit' | 'codAmount'>): string {
  // COD is asked first, so it wins if `isCredit` is set too; "Prepaid" is what remains when
  // neither is.
  if (isCod) return `💰 COD — ${formatMoney(codAmount)}`;
  return isCredit ? 'On Credit' : '✅ Prepaid';
}
