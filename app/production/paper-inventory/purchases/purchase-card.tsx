/*
 * Shows one paper purchase as a folding card: a summary line that stays short, and inside it the
 * invoice picture, the notes, the lines and the bill. The card holds no state of its own. Whether
 * it is open and whether a verification is under way come in as props, and clicks go back out
 * through the callbacks, so the list that renders it stays in charge. The same order record is
 * handed down to the summary, the lines and the bill row, and each leaves out what the order
 * lacks.
 */
import { BadgeCheck, FileImage, Pencil } from 'lucide-react';
import { API_BASE_URL } from '#app/foundation/settings.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge, type BadgeTone } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FoldingCard } from '#app/foundation/ui/lists/folding-card.tsx';
import type { PaperPurchaseOrder } from '#app/production/paper-inventory/records.ts';
import { itemCount } from './bill-totals.tsx';
import { invoiceImageAddress } from './invoice-image-address.ts';
import { PurchaseLines } from './purchase-lines.tsx';

/**
 * A status that isn't listed here gets the red badge, through the fallback in `Summary`. The keys
 * must match the stored status letter for letter.
 */
const STATUS_TONES = new Map<string, BadgeTone>([
  ['RECEIVED', 'green'],
  ['DRAFT', 'yellow'],
]);

type PurchaseCardProps = {
  order: PaperPurchaseOrder;
  isOpen: boolean;
  onToggle: () => void;
  onEdit: () => void;
  /** Absent for who may not. */
  onVerify?: () => void;
  /**
   * True while this order's verification is being sent. It also disables Edit, so that the bill
   * isn't changed while it is being confirmed.
   */
  isVerifying: boolean;
};

/**
 * A verified order gets no controls at all, so Edit and Verify disappear together once
 * `isVerified` is true. On an unverified one, Verify shows only when `onVerify` is passed.
 */
export function PurchaseCard({ order, isOpen, onToggle, onEdit, onVerify, isVerifying }: PurchaseCardProps) {
  return (
    <FoldingCard
      isOpen={isOpen}
      onToggle={onToggle}
      summary={<Summary order={order} />}
      controls={
        !order.isVerified && (
          <>
            <Button small title="Edit Purchase Order" disabled={isVerifying} onClick={onEdit}>
              <Pencil className="size-3.5" aria-hidden /> Edit
            </Button>
            {onVerify && (
              <Button small busy={isVerifying} onClick={onVerify}>
                <BadgeCheck className="size-3.5" aria-hidden />
                <span className="desk:hidden">Verify</span>
                <span className="phone:hidden">Verify Bill</span>
              </Button>
            )}
          </>
        )
      }
    >
      {order.invoiceImagePath && (
        <a
          href={invoiceImageAddress(API_BASE_URL, order.invoiceImagePath)}
          target="_blank"
          rel="noreferrer"
          className="inline-flex items-center gap-1.5 self-start font-medium text-slate-700 underline underline-offset-4 phone:min-h-11"
        >
          <FileImage className="size-4" aria-hidden /> View Invoice Image
        </a>
      )}
      {order.notes && <p className="whitespace-pre-line break-words text-slate-600">{order.notes}</p>}
      <PurchaseLines items={order.items} />
      <BillRow order={order} />
    </FoldingCard>
  );
}

function Summary({ order }: { order: PaperPurchaseOrder }) {
  const { totalBillAmount } = order;
  // The slice keeps the day of a longer timestamp: '2027-01-05T20:00:00.000Z' becomes
  // '2027-01-05'. When the bill date yields no text, the day the order was made stands in.
  const day = formatDate(order.billDate.slice(0, 10)) || formatDate(order.createdAt);
  return (
    <span className="flex min-w-0 flex-1 flex-wrap items-center justify-between gap-x-4 gap-y-1">
      <span className="flex min-w-0 flex-col">
        <strong className="break-words font-semibold text-slate-900">{order.poNumber}</strong>
        {order.supplier?.name && <span className="break-words text-slate-700">{order.supplier.name}</span>}
        {order.invoiceNumber && (
          <span className="break-words text-slate-500 text-xs">Invoice: {order.invoiceNumber}</span>
        )}
      </span>
      <span className="flex flex-wrap items-center gap-x-3 gap-y-1 text-slate-600">
        {totalBillAmount !== null && totalBillAmount > 0 && (
          <strong className="font-semibold text-slate-900 tabular-nums">
            {formatMoney(totalBillAmount, 'up-to-three')}
          </strong>
        )}
        <span>{itemCount(order.items.length)}</span>
        <span>{day}</span>
        {order.status && <Badge tone={STATUS_TONES.get(order.status) ?? 'red'}>{order.status}</Badge>}
        {order.isVerified && <Badge tone="emerald">Verified</Badge>}
      </span>
    </span>
  );
}

function BillRow({ order: { items, transportCharges, totalBillAmount } }: { order: PaperPurchaseOrder }) {
  // Without a positive total there is no row, the same test by which the summary leaves out its
  // amount.
  if (totalBillAmount === null || totalBillAmount <= 0) return null;
  // A line without a rate adds nothing: 2 units at 500 and 1 unit with a null rate make 1000. This
  // sum is worked out here, while the bill total below it is the stored one.
  const paper = items.reduce((sum, { unitQuantity, ratePerUnit }) => sum + unitQuantity * (ratePerUnit ?? 0), 0);
  return (
    <p className="flex flex-wrap justify-end gap-x-4 gap-y-1 text-slate-600 tabular-nums">
      <span>Paper: {formatMoney(paper, 'up-to-three')}</span>
      {transportCharges !== null && transportCharges > 0 && (
        <span>Transport: {formatMoney(transportCharges, 'up-to-three')}</span>
      )}
      <strong className="font-semibold text-slate-900">
        Bill Total: {formatMoney(totalBillAmount, 'up-to-three')}
      </strong>
    </p>
  );
}
