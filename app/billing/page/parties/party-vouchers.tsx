/*
 * Draws the vouchers of a statement in the order they come, as a table or, where space is short,
 * as a list. Both forms draw their rows through useGrowingList, with a last element that marks the
 * end. The balances are shown as the service gave them and are not worked out here.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import type { PartyVoucher } from './records.ts';

/** Every invoice and receipt of a party, with what was due after it. */
export function PartyVouchers({ vouchers, compact }: { vouchers: readonly PartyVoucher[]; compact: boolean }) {
  // Handled before the choice of a form, so both of them get at least one voucher and need no
  // empty state.
  if (vouchers.length === 0) return <p className="py-6 text-center text-slate-500">No invoices or receipts yet</p>;
  return compact ? <VoucherList vouchers={vouchers} /> : <VoucherTable vouchers={vouchers} />;
}

function VoucherTable({ vouchers }: { vouchers: readonly PartyVoucher[] }) {
  // There is no search over vouchers, so the second argument, which is the search text in the list
  // of parties, stays empty.
  const { shown, end } = useGrowingList(vouchers, '', 50);
  // A debit or credit of 0 leaves its cell blank, but the balance is written even when it is 0. A
  // sale of 500 reads 500, blank, 500; a receipt of 200 after it reads blank, 200, 300. The index
  // can be the key as long as rows are added at the end and not moved.
  return (
    <TableBox label="Invoices and receipts" height="h-96">
      <table className="data-table xl:text-xs xl:[&_:is(td,th)]:px-1.5">
        <thead>
          <tr>
            <th>Date</th>
            <th>Type</th>
            <th>Voucher No</th>
            <th>Particulars</th>
            <th className="amount">Debit</th>
            <th className="amount">Credit</th>
            <th className="amount">Balance</th>
          </tr>
        </thead>
        <tbody>
          {shown.map((voucher, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: vouchers have no id, and one number can stand there twice.
            <tr key={index}>
              <td className="whitespace-nowrap">{formatDate(voucher.date, 'day month year')}</td>
              <td>
                <TypeBadge type={voucher.type} />
              </td>
              <td className="whitespace-nowrap">{voucher.voucherNo}</td>
              <td>{voucher.particulars}</td>
              <td className="amount">{voucher.debit ? formatMoney(voucher.debit) : ''}</td>
              <td className="amount">{voucher.credit ? formatMoney(voucher.credit) : ''}</td>
              <td className="amount">{formatMoney(voucher.balance)}</td>
            </tr>
          ))}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

function VoucherList({ vouchers }: { vouchers: readonly PartyVoucher[] }) {
  const { shown, end } = useGrowingList(vouchers, '', 50);
  // The amounts are compared with 0 because React would print the 0 itself for a plain
  // voucher.debit && …. The mark at the end is an li, as a ul may hold no div.
  return (
    <ul className="divide-y divide-slate-100 border-slate-200 border-t">
      {shown.map((voucher, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: vouchers have no id, and one number can stand there twice.
        <li key={index} className="flex items-start justify-between gap-3 py-2 text-sm">
          <div className="min-w-0">
            <p className="flex flex-wrap items-center gap-x-2 gap-y-1">
              {formatDate(voucher.date, 'day month year')}
              <TypeBadge type={voucher.type} />
              <span className="break-all font-medium">{voucher.voucherNo}</span>
            </p>
            <p className="break-words text-slate-600 text-xs">{voucher.particulars}</p>
          </div>
          <div className="shrink-0 text-right tabular-nums">
            {voucher.debit !== 0 && <p>{`Dr ${formatMoney(voucher.debit)}`}</p>}
            {voucher.credit !== 0 && <p>{`Cr ${formatMoney(voucher.credit)}`}</p>}
            <p className="text-slate-600 text-xs">{`Bal ${formatMoney(voucher.balance)}`}</p>
          </div>
        </li>
      ))}
      <li ref={end} aria-hidden />
    </ul>
  );
}

/**
 * The type is any text the service sends. Exactly 'Sale' is blue; all else is green, including an
 * empty text or a word not met before.
 */
function TypeBadge({ type }: { type: string }) {
  return <Badge tone={type === 'Sale' ? 'blue' : 'green'}>{type}</Badge>;
}
