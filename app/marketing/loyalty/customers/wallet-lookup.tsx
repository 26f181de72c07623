/*
 * Draws the search for a wallet by phone number and what it found. WalletLookup hands the typed
 * number to `look` and reads the outcome from `found`: null shows nothing, a failure shows a
 * notice, and neither failure nor wallet says that there is none. A wallet is drawn by Wallet,
 * with a LedgerRow for each transaction. The state lives in `lookup`, not here.
 */
import { CircleArrowDown, CircleArrowUp, Search, SlidersHorizontal, Undo2 } from 'lucide-react';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge, codeLabel } from '#app/foundation/ui/badge.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { LEDGER_TYPES, type LoyaltyTransaction, type LoyaltyWallet } from './records.ts';
import type { Lookup } from './use-wallet-lookup.ts';

/**
 * Has the same keys as LEDGER_TYPES, because LedgerRow looks a glyph up with a key of that record.
 * A type added there needs a glyph here too.
 */
const LEDGER_GLYPHS = {
  EARN: CircleArrowUp,
  REDEEM: CircleArrowDown,
  REVERSE: Undo2,
  ADJUST: SlidersHorizontal,
};

export function WalletLookup({ lookup }: { lookup: Lookup }) {
  const { phone, setPhone, look, isLooking, found, closeFailure } = lookup;
  return (
    <section aria-label="Wallet" className="flex flex-col gap-4">
      <Form
        // Another number can be typed while one is looked up.
        onSubmit={async () => {
          // Not awaited, so the form is done at once and the button's wait comes from `isLooking`
          // alone. That compares the number asked for with the one in the box: once 98765 is sent
          // and 98764 typed, the button is free again, and a second lookup makes `look` drop the
          // first answer.
          look(phone);
        }}
        className="flex items-end gap-2"
      >
        <TextField
          className="w-80 phone:flex-1"
          type="tel"
          label="Customer phone number"
          placeholder="e.g. 9876543210"
          value={phone}
          onChange={setPhone}
        />
        <Button type="submit" tone="primary" busy={isLooking} disabled={!phone.trim()} className="h-9 phone:h-11">
          <Search className="size-4" aria-hidden /> Look up
        </Button>
      </Form>
      {found?.failure && (
        <ClosableNotice tone="error" onClose={closeFailure}>
          {found.failure}
        </ClosableNotice>
      )}
      {found && !found.failure && !found.wallet && (
        <p role="status" className="text-slate-600">
          No wallet found for this number yet.
        </p>
      )}
      {found?.wallet && <Wallet wallet={found.wallet} />}
    </section>
  );
}

function Wallet({ wallet: { phone, points, transactions } }: { wallet: LoyaltyWallet }) {
  // readWallet fills in only the phone and the points, so the transactions go through readRecords
  // before they are counted and drawn.
  const ledger = readRecords(transactions);
  return (
    <>
      <div className="rounded-xl border border-slate-200 bg-white p-4">
        <p className="text-slate-500">Wallet balance</p>
        <p className="font-semibold text-2xl text-slate-900 tabular-nums">{formatNumber(points)} pts</p>
        <p className="text-slate-500">
          ≈ ₹{formatNumber(points)} redemption value · {phone}
        </p>
      </div>
      <div className="flex flex-col gap-2">
        <h2 className="font-semibold">Transaction ledger</h2>
        {ledger.length === 0 ? (
          <p className="text-slate-500">No transactions yet for this number.</p>
        ) : (
          <TableBox label="Transaction ledger">
            <table className="data-table mobile-stack">
              <thead>
                <tr>
                  <th>Date</th>
                  <th>Type</th>
                  <th className="amount">Points</th>
                  <th>Order</th>
                  <th>Reason</th>
                </tr>
              </thead>
              <tbody>
                {ledger.map((entry) => (
                  <LedgerRow key={entry.id} entry={entry} />
                ))}
              </tbody>
            </table>
          </TableBox>
        )}
      </div>
    </>
  );
}

function LedgerRow({ entry: { type, points, orderId, reason, createdAt } }: { entry: LoyaltyTransaction }) {
  // Object.hasOwn and not `in`, so that a type such as 'toString' isn't found on the prototype and
  // taken for a known one. An unknown type still gets its row, with a grey badge and no glyph.
  const known = Object.hasOwn(LEDGER_TYPES, type) ? (type as keyof typeof LEDGER_TYPES) : null;
  const Glyph = known && LEDGER_GLYPHS[known];
  // A minus comes with the number itself, and only the plus is added: -50 shows as -50 in red, 120
  // as +120 in green, and 0 counts as a gain, +0.
  return (
    <tr>
      <td className="whitespace-nowrap">{formatDate(createdAt, 'day month year time', 'device')}</td>
      <td>
        <Badge tone={known ? LEDGER_TYPES[known].tone : 'grey'}>
          {Glyph && <Glyph className="size-3.5" aria-hidden />} {codeLabel(type, LEDGER_TYPES)}
        </Badge>
      </td>
      <td className={classNames('amount font-medium', points < 0 ? 'text-red-700' : 'text-green-800')}>
        {points >= 0 && '+'}
        {points}
      </td>
      <td>{orderId || '—'}</td>
      <td className="max-w-72 truncate" title={reason ?? undefined}>
        {reason || '—'}
      </td>
    </tr>
  );
}
