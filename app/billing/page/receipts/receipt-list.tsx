/*
 * Lists receipt vouchers as cards in the compact layout and as a table otherwise, with buttons on
 * each to preview or save its PDF. The vouchers go through useGrowingList, and only the part it
 * gives back as `shown` is drawn; its `end` ref sits on an empty element behind the last row in
 * both layouts. One preview state is made at the top and handed down through `actions`, so the
 * rows share it and its dialog is drawn once, after the list.
 */
import { memo, type ReactNode } from 'react';
import { countText } from '#app/billing/count-text.ts';
import { BalanceText } from '#app/billing/page/balance-text.tsx';
import { PdfButtons } from '#app/billing/pdf/pdf-buttons.tsx';
import { type PdfPreviewing, usePdfPreview } from '#app/billing/pdf/use-pdf-preview.tsx';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { type ListEnd, useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';
import type { ReceiptVoucher } from './records.ts';

type ReceiptListProps = {
  /**
   * `orderId` is the React key of a voucher in both layouts, so it has to differ between the
   * vouchers of one list.
   */
  vouchers: readonly ReceiptVoucher[];
  /** What was searched. Another list starts at its top. */
  view: string;
};

/** Drawn anew only when the vouchers change, not with each key in the search. */
export const ReceiptList = memo(function ReceiptList({ vouchers, view }: ReceiptListProps) {
  const isCompact = useCompactLayout();
  // `end` must be attached in whichever layout is drawn: the cards get a div after the list, the
  // table places it itself. A layout without it would leave the hook no element to go by.
  const { shown, end } = useGrowingList(vouchers, view, 50);
  // Called here and not in each row, because the hook counts presses to keep an earlier PDF from
  // covering a later one. That works across rows only while they share one count.
  const preview = usePdfPreview();
  // A function, so that cards and table rows get the same buttons while each layout goes through
  // the vouchers itself.
  const actions = (voucher: ReceiptVoucher) => <ReceiptActions voucher={voucher} preview={preview} />;
  return (
    <>
      {isCompact ? (
        <ul className="flex flex-col gap-2">
          {shown.map((voucher) => (
            <Boundary key={voucher.orderId} what={voucher.receiptNumber} around={(note) => <li>{note}</li>}>
              <ReceiptCard voucher={voucher} actions={actions(voucher)} />
            </Boundary>
          ))}
        </ul>
      ) : (
        <ReceiptTable vouchers={shown} actions={actions} end={end} />
      )}
      {isCompact && <div ref={end} />}
      {preview.dialog}
    </>
  );
});

type ReceiptTableProps = {
  vouchers: readonly ReceiptVoucher[];
  actions: (voucher: ReceiptVoucher) => ReactNode;
  end: ListEnd;
};

/**
 * Headings, the cells of ReceiptRow and the `colSpan` of the note have to agree: nine columns now.
 * A new column means changing all three. The note is wrapped in a row and cell because a tbody
 * takes nothing but rows, and the `end` div stands after the table for the same reason.
 */
function ReceiptTable({ vouchers, actions, end }: ReceiptTableProps) {
  return (
    <TableBox label="Receipt vouchers">
      <table className="data-table [&_:is(td,th)]:px-2">
        <thead>
          <tr>
            <th>Receipt</th>
            <th>Date</th>
            <th>Invoice</th>
            <th>Customer</th>
            <th className="amount">Payments</th>
            <th className="amount">Invoice Amt</th>
            <th className="amount">Received</th>
            <th className="amount">Balance</th>
            <th>Actions</th>
          </tr>
        </thead>
        <tbody>
          {vouchers.map((voucher) => (
            <Boundary
              key={voucher.orderId}
              what={voucher.receiptNumber}
              around={(note) => (
                <tr>
                  <td colSpan={9}>{note}</td>
                </tr>
              )}
            >
              <ReceiptRow voucher={voucher} actions={actions(voucher)} />
            </Boundary>
          ))}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

type VoucherProps = { voucher: ReceiptVoucher; actions: ReactNode };

function ReceiptRow({ voucher, actions }: VoucherProps) {
  return (
    <tr className="hover:bg-slate-50">
      <td className="whitespace-nowrap font-medium">{voucher.receiptNumber}</td>
      <td className="whitespace-nowrap">{formatDate(voucher.receiptDate, 'day month year')}</td>
      <td className="whitespace-nowrap">{voucher.invoiceNumber}</td>
      <td className="name">
        {voucher.customerName}
        <p className="min-h-4 text-slate-500 text-xs">{voucher.customerPhone}</p>
      </td>
      <td className="amount">{formatNumber(voucher.paymentCount)}</td>
      <td className="amount">{formatMoney(voucher.invoiceAmount)}</td>
      <td className="amount font-medium text-green-700">{formatMoney(voucher.receivedAmount)}</td>
      <td className="amount">
        <BalanceText amount={voucher.balanceAmount} />
      </td>
      <td className="min-w-48">{actions}</td>
    </tr>
  );
}

/**
 * The same voucher as in ReceiptRow, without headings, so the figures carry their own words. An
 * empty phone number is filtered out before joining: invoice "A7" without a phone gives "Invoice
 * A7", with no dot left hanging.
 */
function ReceiptCard({ voucher, actions }: VoucherProps) {
  const { receiptNumber, receiptDate, customerName, customerPhone, invoiceNumber, paymentCount } = voucher;
  return (
    <li className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-3">
      <div className="flex justify-between gap-3">
        <div className="min-w-0 break-words">
          <p className="font-semibold">
            {receiptNumber} · {formatDate(receiptDate, 'day month year')}
          </p>
          <p>{customerName}</p>
          <p className="text-slate-500 text-xs">
            {[`Invoice ${invoiceNumber}`, customerPhone].filter(Boolean).join(' · ')}
          </p>
          <p className="text-slate-500 text-xs">
            {countText(paymentCount, 'payment')} · <BalanceText label="Bal " amount={voucher.balanceAmount} />
          </p>
        </div>
        <div className="shrink-0 text-right tabular-nums">
          <p className="font-semibold text-green-700">{formatMoney(voucher.receivedAmount)}</p>
          <p className="text-slate-500 text-xs">of {formatMoney(voucher.invoiceAmount)}</p>
        </div>
      </div>
      {actions}
    </li>
  );
}

/**
 * `id` is the key under which the shared preview tells which button is busy, so it is built from
 * the order and not from the layout. The order id is encoded to stay one segment of the path:
 * "A/1" becomes "A%2F1". The file name may hold slashes here, since toFileName replaces them on
 * saving: "Receipt_R/7.pdf" is saved as "Receipt_R-7.pdf".
 */
function ReceiptActions({ voucher, preview }: { voucher: ReceiptVoucher; preview: PdfPreviewing }) {
  const { orderId, receiptNumber } = voucher;
  return (
    <div className="flex flex-wrap gap-1.5">
      <PdfButtons
        id={`receipt-${orderId}`}
        path={`/billing/receipts/${encodeURIComponent(orderId)}/pdf`}
        title={`Receipt ${receiptNumber}`}
        fileName={`Receipt_${receiptNumber}.pdf`}
        preview={preview}
        previewHint="Preview receipt"
        downloadHint="Download Receipt Voucher PDF"
      />
    </div>
  );
}
