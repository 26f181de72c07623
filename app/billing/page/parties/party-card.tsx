/*
 * Draws one party as a card whose button opens and closes the statement under it. The card keeps
 * no open state of its own but compares its id with the ledger's selection, so opening one card
 * closes the one that was open before. The panel inside then reads the statement of that selection
 * from the same ledger.
 */
import { ChevronDown, ChevronUp } from 'lucide-react';
import { useRef } from 'react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { PartyStatementPanel } from './party-statement-panel.tsx';
import { dueLook } from './party-table.tsx';
import type { PartyBalance } from './records.ts';
import type { PartyLedger } from './use-party-ledger.ts';

/** A party on a phone, which opens to its statement. */
export function PartyCard({ party, ledger }: { party: PartyBalance; ledger: PartyLedger }) {
  const { customerId, customerName, phone, totalBilled, totalReceived, balanceDue } = party;
  const card = useRef<HTMLLIElement>(null);
  // With nothing selected the id is null, which equals no customer's id, so all cards are closed.
  const isOpen = customerId === ledger.selectedId;
  const Chevron = isOpen ? ChevronUp : ChevronDown;

  const toggle = () => {
    if (isOpen) return ledger.closePartyStatement();
    // A statement of 600 pixels that closes higher up can move this card up by as much. With
    // 'nearest' the page moves just as far as needed, and not at all when the card is in full
    // view.
    ledger.openPartyStatement(customerId);
    // The card that was open above it has closed by then.
    requestAnimationFrame(() => card.current?.scrollIntoView({ block: 'nearest', behavior: 'smooth' }));
  };

  // The button ends before the statement. The panel has buttons and a form of its own, which may
  // not stand inside a button, and a click in them would close the card.
  return (
    <li
      ref={card}
      className={classNames(
        'rounded-xl border bg-white',
        isOpen ? 'border-indigo-400 ring-1 ring-indigo-400' : 'border-slate-200',
      )}
    >
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={toggle}
        className="flex w-full flex-col gap-1 p-3 text-left"
      >
        <span className="flex w-full items-start justify-between gap-3">
          <span className="min-w-0">
            <span className="block break-words font-semibold">{customerName}</span>
            {phone && <span className="block text-slate-500 text-sm">{phone}</span>}
          </span>
          <span className="flex shrink-0 items-center gap-2">
            <span className="text-right">
              <span className={classNames('block font-semibold tabular-nums', dueLook(balanceDue))}>
                {formatMoney(balanceDue)}
              </span>
              <span className="block text-slate-500 text-xs">due</span>
            </span>
            <Chevron className="size-4 text-slate-500" aria-hidden />
          </span>
        </span>
        <span className="text-slate-600 text-xs tabular-nums">
          {`Billed ${formatMoney(totalBilled)} · Received ${formatMoney(totalReceived)}`}
        </span>
      </button>
      {isOpen && (
        <div className="border-slate-200 border-t p-3">
          <PartyStatementPanel ledger={ledger} compact />
        </div>
      )}
    </li>
  );
}
