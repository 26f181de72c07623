/*
 * Shows the lines as a table in which one line at a time can be opened for its details and for
 * changing its mapping. The table alone remembers which line is open, by id, and each line gets
 * told whether it is the one. Choosing to edit a mapping is handed up to the owner with the line
 * itself; nothing is changed here.
 */
import { ChevronDown, ChevronUp, Eye } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { moneyText, movementText } from '#app/billing/bank-statement/line-texts.ts';
import type { StatementLine } from '#app/billing/bank-statement/records.ts';
import { StateBadge } from '#app/billing/bank-statement/state-badge.tsx';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';

type LedgerTableProps = {
  /**
   * Already filtered and in the order to show; the table doesn't sort.
   */
  lines: readonly StatementLine[];
  /** The number of the first one among all. */
  firstNumber: number;
  /** Said of no lines. */
  empty: string;
  /**
   * Called from the opened details only, so a line has to be opened before its mapping can be
   * edited.
   */
  onMap: (line: StatementLine) => void;
};

export function LedgerTable({ lines, firstNumber, empty, onMap }: LedgerTableProps) {
  // An empty text means that no line is open. Holding one id and not a set is what closes the
  // former line when another is opened. If the open line isn't among the lines, no details are
  // shown.
  const [openId, setOpenId] = useState('');
  return (
    <TableBox label="Transactions">
      <table className="data-table mobile-stack">
        <thead>
          <tr>
            <th className="amount">#</th>
            <th>Date</th>
            <th>Description</th>
            <th className="amount">Amount</th>
            <th className="amount">Balance</th>
            <th>Status</th>
            <th aria-label="Details" />
          </tr>
        </thead>
        <tbody>
          {lines.length === 0 && (
            <tr>
              <td colSpan={7} className="py-12! text-center! text-slate-500">
                {empty}
              </td>
            </tr>
          )}
          {lines.map((line, index) => (
            <LineRows
              key={line.id}
              line={line}
              number={firstNumber + index}
              isOpen={line.id === openId}
              onToggle={() => setOpenId(line.id === openId ? '' : line.id)}
              onMap={() => onMap(line)}
            />
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/**
 * The number is the first number plus the place in the list: with 101 for the first, the third
 * line is 103.
 */
type LineRowsProps = {
  line: StatementLine;
  number: number;
  isOpen: boolean;
  onToggle: () => void;
  onMap: () => void;
};

/**
 * Gives one or two table rows, so it returns a fragment; a wrapping element would not be valid
 * inside the table body. The button's after layer is stretched over the nearest positioned
 * ancestor, which is why the row is relative: without that, the layer would spread beyond its
 * line. The details are a row of their own outside that layer, so a click in them doesn't close
 * the line.
 */
function LineRows({ line, number, isOpen, onToggle, onMap }: LineRowsProps) {
  // The arrow is only a sign for the eye and is hidden from screen readers, which learn the state
  // from aria-expanded on the button.
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <>
      <tr className={classNames('relative', isOpen ? 'bg-slate-50!' : 'hover:bg-slate-50!')}>
        <td className="amount text-slate-500">{number}</td>
        <td className="whitespace-nowrap">{formatDate(line.txnDate, 'day month year')}</td>
        <td className="mobile-wide w-full max-w-0 phone:max-w-none">
          {/* It answers on the whole line. */}
          <button
            type="button"
            aria-expanded={isOpen}
            title={line.description}
            onClick={onToggle}
            className="block w-full truncate text-left after:absolute after:inset-0"
          >
            {line.description || '—'}
          </button>
        </td>
        <td className={classNames('amount whitespace-nowrap', line.isDebit ? 'text-red-700' : 'text-green-700')}>
          {movementText(line)}
        </td>
        <td className="amount whitespace-nowrap">{moneyText(line.balance)}</td>
        <td>
          <StateBadge state={line.state} />
        </td>
        <td>
          <span className="icon-button inline-flex size-6 items-center justify-center text-slate-500" aria-hidden>
            <Chevron className="size-4" />
          </span>
        </td>
      </tr>
      {isOpen && (
        <tr className="bg-slate-50!">
          <td colSpan={7}>
            <LineDetails line={line} />
            <Button boxes="unused" small className="mt-2" onClick={onMap}>
              <Eye className="size-4" aria-hidden />
              Edit Mapping
            </Button>
          </td>
        </tr>
      )}
    </>
  );
}

/**
 * The description is always given in full, since the row above cuts it to one line; the other
 * entries appear only if the line has them.
 */
function LineDetails({ line }: { line: StatementLine }) {
  const { description, chequeNo, payment, vendor, category, note, reconciledBy } = line;
  // A matched order joins the parts it has: order 'A1' with reference 'X9' reads 'A1 · Ref: X9',
  // and without an order id just 'Ref: X9', with no stray dot.
  return (
    <dl className="flex flex-col gap-1">
      <Detail label="Full description:">{description}</Detail>
      {chequeNo && <Detail label="Cheque/Ref:">{chequeNo}</Detail>}
      {payment && (
        <Detail label="Matched Order:">
          {[payment.orderId, payment.reference && `Ref: ${payment.reference}`].filter(Boolean).join(' · ')}
        </Detail>
      )}
      {vendor && <Detail label="Vendor:">{vendor.name}</Detail>}
      {category && <Detail label="Expense Category:">{category.name}</Detail>}
      {note && <Detail label="Note:">{note}</Detail>}
      {reconciledBy && <Detail label="Reconciled by:">{reconciledBy}</Detail>}
    </dl>
  );
}

/**
 * Label and text run on in one line, and line breaks within the text are kept, so a note of
 * several lines stays readable.
 */
function Detail({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div className="break-words">
      <dt className="inline text-slate-500">{label}</dt> <dd className="inline whitespace-pre-line">{children}</dd>
    </div>
  );
}
