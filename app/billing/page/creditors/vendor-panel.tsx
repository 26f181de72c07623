/*
 * Fits vendors into the shared `CreditorPanel`, with the same figures arranged in two ways. The
 * table spreads billed, paid and balance over columns and adds a small line for money on account
 * or notes when there is some. The phone entry shows the balance with its word and puts the rest
 * into one `accountLine`.
 */
import { ShoppingBag } from 'lucide-react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { CreditorPanel } from './creditor-panel.tsx';
import { accountLine, balanceOf, joinKnown } from './creditor-texts.ts';
import type { CreditorVendor } from './records.ts';

/**
 * The order and number must match the cells below, because the panel draws headings and cells
 * separately.
 */
const COLUMNS = [
  { label: 'Party' },
  { label: 'Billed', isFigure: true },
  { label: 'Paid', isFigure: true },
  { label: 'Balance Payable', isFigure: true },
];

/**
 * The amount of a balance has no sign, so the word next to it tells its direction. With -500 both
 * layouts say "advance"; with 500 or 0 the phone entry says "payable" and the table leaves it to
 * the heading.
 */
export function VendorPanel({ vendors, search }: { vendors: readonly CreditorVendor[]; search: string }) {
  return (
    <CreditorPanel
      title="Vendors & Suppliers"
      Glyph={ShoppingBag}
      caption="From purchase bills"
      rows={vendors}
      search={search}
      idOf={({ vendorId }) => vendorId}
      empty="No vendors or suppliers found."
      columns={COLUMNS}
      cells={(vendor) => (
        <>
          <td>
            <VendorName vendor={vendor} />
            <div className="min-h-4 text-slate-500 text-xs">{joinKnown(vendor.phone, vendor.gstNumber)}</div>
          </td>
          <td className="amount">{formatMoney(vendor.totalBilled)}</td>
          <td className="amount">
            {formatMoney(vendor.totalPaid)}
            {vendor.onAccountPaid > 0 && (
              <div className="text-slate-500 text-xs">incl. {formatMoney(vendor.onAccountPaid)} on account</div>
            )}
          </td>
          <td className="amount">
            <Balance vendor={vendor} />
            {vendor.balanceDue < 0 && <span className="text-slate-500 text-xs"> advance</span>}
            {vendor.notesAdjusted > 0 && (
              <div className="text-slate-500 text-xs">after {formatMoney(vendor.notesAdjusted)} notes</div>
            )}
          </td>
        </>
      )}
      entry={(vendor) => (
        <>
          <div className="flex justify-between gap-3">
            <div className="min-w-0">
              <VendorName vendor={vendor} />
              <p className="min-h-4 break-words text-slate-500 text-xs">{joinKnown(vendor.phone, vendor.gstNumber)}</p>
            </div>
            <p className="shrink-0 text-right">
              <Balance vendor={vendor} />
              <span className="block text-slate-500 text-xs">{balanceOf(vendor).word}</span>
            </p>
          </div>
          <p className="text-slate-600 text-xs">{accountLine(vendor)}</p>
        </>
      )}
    />
  );
}

/**
 * Both badges can stand together, as a press may also be out of use.
 */
function VendorName({ vendor: { name, isPress, isActive } }: { vendor: CreditorVendor }) {
  return (
    <p className="flex flex-wrap items-center gap-1.5 font-medium">
      <span className="min-w-0 break-words">{name}</span>
      {isPress && <Badge tone="indigo">PRESS</Badge>}
      {!isActive && <Badge>INACTIVE</Badge>}
    </p>
  );
}

/**
 * The amount comes from `balanceOf` without its sign, and the colour from the signed figure: 500
 * is red, while 0 and -500 are green.
 */
function Balance({ vendor }: { vendor: CreditorVendor }) {
  return (
    <span className={classNames('font-medium', vendor.balanceDue > 0 ? 'text-red-700' : 'text-green-700')}>
      {balanceOf(vendor).amount}
    </span>
  );
}
