/*
 * Draws the ledger's current statement from top to bottom: who the party is, the buttons, a note
 * on a lock, the edit form, the totals and the vouchers. It has no state and takes no party as a
 * prop, so what it shows changes with the ledger's selection. The compact form serves the cards on
 * phones.
 */
import { Lock } from 'lucide-react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { FigureCards } from '#app/foundation/ui/figure-cards.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { PartyEditForm } from './party-edit-form.tsx';
import { lockNote, placeLine } from './party-texts.ts';
import { PartyVouchers } from './party-vouchers.tsx';
import { StatementButtons } from './statement-buttons.tsx';
import type { PartyLedger } from './use-party-ledger.ts';

type PartyStatementPanelProps = {
  ledger: PartyLedger;
  /** In a card, which names the party already. */
  compact?: boolean;
};

/** The statement of the selected party, with the form for its details while that is open. */
export function PartyStatementPanel({ ledger, compact = false }: PartyStatementPanelProps) {
  const { statement, edit } = ledger;
  if (statement.isLoading) return <Loading />;
  // Ends here just when there is no data at all. If a load fails while a statement is still held,
  // that statement stays and the failure is shown above it.
  if (!statement.data) return <FailedLoad loads={{ 'the statement': statement }} />;
  const { customer, editLock, vouchers, totalBilled, totalReceived, balanceDue } = statement.data;
  // Empty parts are left out, so a city and a pincode alone give 'PUNE, 411001'. With none the
  // text is empty and its line is not drawn.
  const place = placeLine(customer);
  const lock = lockNote(editLock);
  // The form gets the ledger's edit and not the customer, so the header keeps the loaded details
  // while somebody types.
  return (
    <div className="flex flex-col gap-3">
      <FailedLoad loads={{ 'the statement': statement }} />
      <div className="flex flex-wrap items-start justify-between gap-3">
        <header className="min-w-0 break-words text-slate-600 text-sm">
          {!compact && <h2 className="font-bold text-base text-slate-900">{customer.businessName}</h2>}
          <p>{[customer.phone, customer.gstNumber || 'No GSTIN'].filter(Boolean).join(' · ')}</p>
          {place && <p>{place}</p>}
        </header>
        <StatementButtons ledger={ledger} statement={statement.data} compact={compact} />
      </div>
      {lock && (
        <p className="flex items-start gap-1.5 text-amber-800 text-sm">
          <Lock className="mt-0.5 size-4 shrink-0" aria-hidden />
          {lock}
        </p>
      )}
      {edit && <PartyEditForm details={edit} ledger={ledger} />}
      <FigureCards
        figures={[
          { label: 'Total Billed', value: formatMoney(totalBilled) },
          { label: 'Total Received', value: formatMoney(totalReceived) },
          { label: 'Balance Due', value: formatMoney(balanceDue) },
        ]}
        asLines={compact}
        className="grid-cols-3"
      />
      <PartyVouchers vouchers={vouchers} compact={compact} />
    </div>
  );
}
