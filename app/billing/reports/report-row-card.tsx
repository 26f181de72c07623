/*
 * Draws one report row as a list item whose layout follows from the keys the row carries, not from
 * the chosen report. `cardOf` makes that choice and passes the whole row to a vendor, stage or
 * order layout, or lists the fields plainly when no layout fits. The three layouts share
 * `FirstLine` and `Line`, and each ends with what `extraFields` gives for the row and the keys it
 * has already placed.
 */
import type { ReactNode } from 'react';
import { Badge } from '#app/foundation/ui/badge.tsx';
import {
  extraFields,
  joinParts,
  reportCount,
  reportDate,
  reportFieldLabel,
  reportMoney,
  reportValueText,
} from './display-texts.ts';
import type { ReportRow } from './records.ts';

/** A row on a phone, laid out by what it holds, whichever report was chosen. */
export function ReportRowCard({ row }: { row: ReportRow }) {
  return (
    <li className="flex flex-col gap-1 break-words rounded-xl border border-slate-200 bg-white p-3">{cardOf(row)}</li>
  );
}

/**
 * The order of the tests counts: rows with a stage and plain orders both carry `orderNo`, so the
 * stage is looked for before the order. A row with `orderNo`, `stage` and `total` therefore gets
 * the stage layout. An order's own `productionStage` is another key and doesn't trigger it.
 */
function cardOf(row: ReportRow): ReactNode {
  // `in` asks whether the key is there, not whether it holds anything: a row with `vendor: null`
  // still gets the vendor layout.
  if ('vendor' in row) return <VendorLines row={row} />;
  // An item's stage comes with the number of its order.
  if ('stage' in row) return <StageLines row={row} />;
  // Both keys are needed, as `OrderLines` puts the total beside the number. A row with an
  // `orderNo` alone falls through to the plain list below.
  if ('orderNo' in row && 'total' in row) return <OrderLines row={row} />;
  return Object.entries(row).map(([key, value]) => (
    <p key={key}>
      {reportFieldLabel(key)}: {reportValueText(value)}
    </p>
  ));
}

/**
 * The fields that `VendorLines` places itself, handed to `extraFields` at its end. Keep the two in
 * step when a field is added to the layout or taken out.
 */
const VENDOR_KEYS = [
  'vendor',
  'phone',
  'gstNumber',
  'jobWorks',
  'jobWorkCost',
  'purchaseBills',
  'purchaseBillTotal',
  'payments',
];

function VendorLines({ row }: { row: ReportRow }) {
  return (
    <>
      <FirstLine side={`Paid ${reportMoney(row.payments)}`}>
        <b>{row.vendor}</b>
      </FirstLine>
      <Line>{joinParts(row.phone, row.gstNumber && `GST ${row.gstNumber}`)}</Line>
      <div className="flex flex-wrap justify-between gap-x-4 text-slate-600">
        <span>
          Job works {reportCount(row.jobWorks)} · {reportMoney(row.jobWorkCost)}
        </span>
        <span>
          Purchase bills {reportCount(row.purchaseBills)} · {reportMoney(row.purchaseBillTotal)}
        </span>
      </div>
      <Line>{extraFields(row, VENDOR_KEYS)}</Line>
    </>
  );
}

const STAGE_KEYS = ['orderNo', 'customer', 'product', 'quantity', 'stage', 'category', 'updatedAt'];

function StageLines({ row }: { row: ReportRow }) {
  return (
    <>
      <FirstLine side={row.stage && <Badge tone="sky">{reportValueText(row.stage)}</Badge>}>
        <b>{row.orderNo}</b>
      </FirstLine>
      <p>{row.customer}</p>
      <p>
        {row.product} × {reportCount(row.quantity)}
      </p>
      <Line>{joinParts(row.category, row.updatedAt && `Updated ${reportDate(row.updatedAt)}`)}</Line>
      <Line>{extraFields(row, STAGE_KEYS)}</Line>
    </>
  );
}

const ORDER_KEYS = [
  'orderNo',
  'date',
  'customer',
  'phone',
  'salesAgent',
  'products',
  'status',
  'productionStage',
  'total',
  'paid',
  'balance',
];

function OrderLines({ row }: { row: ReportRow }) {
  // A balance counts as owed when it is a number above zero: 250 turns red, while 0, an overpaid
  // -50, a missing balance or one that came as text keeps the plain colour.
  const owes = typeof row.balance === 'number' && row.balance > 0;
  // `products` is one text with "; " between the names, so "Cards; Flyers" reaches `joinParts` as
  // two parts. The `?? ''` keeps a missing list from being printed as the word "null" or
  // "undefined".
  return (
    <>
      <FirstLine side={<b>{reportMoney(row.total)}</b>}>
        <b>{row.orderNo}</b> · {reportDate(row.date)}
      </FirstLine>
      <p>{row.customer}</p>
      <Line>{joinParts(...String(row.products ?? '').split('; '))}</Line>
      <div className="flex flex-wrap items-center gap-1.5">
        {row.status && <Badge tone="sky">{reportValueText(row.status)}</Badge>}
        {row.productionStage && <Badge>{reportValueText(row.productionStage)}</Badge>}
        <span className="min-w-0 text-slate-600">{row.salesAgent}</span>
      </div>
      <p className="text-slate-600">
        {joinParts(row.phone, `Paid ${reportMoney(row.paid)}`)} ·{' '}
        <span className={owes ? 'font-semibold text-red-700' : undefined}>Balance {reportMoney(row.balance)}</span>
      </p>
      <Line>{extraFields(row, ORDER_KEYS)}</Line>
    </>
  );
}

/**
 * The left part may shrink and wrap, thanks to `min-w-0`, while `side` keeps its full width, so a
 * long name can't squeeze an amount or a badge.
 */
function FirstLine({ side, children }: { side: ReactNode; children: ReactNode }) {
  return (
    <div className="flex items-start justify-between gap-3">
      <span className="min-w-0">{children}</span>
      <span className="shrink-0 tabular-nums">{side}</span>
    </div>
  );
}

/** Left out when there is nothing to say. */
function Line({ children }: { children: string }) {
  return children && <p className="text-slate-600">{children}</p>;
}
