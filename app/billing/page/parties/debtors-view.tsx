/*
 * Shows the customers' balances as a searchable list, together with the statement of the selected
 * one. The rows pass through the search and then through the growing list, which decides how many
 * are drawn. The ledger from usePartyLedger is the shared state: the table, the cards and the
 * statement panel all follow its selection. On phones the panel beside the list is left out, and
 * the card draws the statement itself.
 */
import { Users } from 'lucide-react';
import { useMemo, useRef } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import type { PartySearch } from './parties-tab.tsx';
import { PartyCard } from './party-card.tsx';
import { PartyStatementPanel } from './party-statement-panel.tsx';
import { PartyTable } from './party-table.tsx';
import { findParties } from './party-texts.ts';
import type { PartyBalance } from './records.ts';
import { usePartyLedger } from './use-party-ledger.ts';

/**
 * One array for all renders. A fresh [] each time would count as changed rows and make the useMemo
 * below search again while there is no data.
 */
const NONE: PartyBalance[] = [];

/** The customers beside the statement of one of them; on phones it opens in the customer's card. */
export function DebtorsView({ search, onSearch }: PartySearch) {
  const ledger = usePartyLedger();
  const { parties, selectedId, openPartyStatement } = ledger;
  const rows = parties.data ?? NONE;
  const found = useMemo(() => findParties(rows, search), [rows, search]);
  const { shown, end } = useGrowingList(found, search, 50);
  const isPhone = usePhoneLayout();
  const list = useRef<HTMLDivElement>(null);
  const panel = useRef<HTMLElement>(null);

  // For the table; the cards on phones open and scroll by themselves.
  const open = (customerId: string) => {
    openPartyStatement(customerId);
    // Waiting for the next frame lets the selection be drawn first, so that measuring and
    // scrolling see the new layout.
    requestAnimationFrame(() => {
      // Beside the list it is in sight already.
      if (isUnder(panel.current, list.current)) panel.current?.scrollIntoView({ block: 'start', behavior: 'smooth' });
    });
  };

  return (
    <div className="grid items-start gap-4 xl:grid-cols-[minmax(0,2fr)_minmax(0,3fr)]">
      <div ref={list} className="flex min-w-0 flex-col gap-3">
        <SearchBox label="Search parties" placeholder="Search party…" value={search} onChange={onSearch} />
        <FailedLoad loads={{ 'the parties': parties }} />
        {parties.isLoading && <Loading />}
        {isPhone ? (
          <ul className="flex flex-col gap-2">
            {shown.map((party) => (
              <PartyCard key={party.customerId} party={party} ledger={ledger} />
            ))}
            <li ref={end} aria-hidden />
          </ul>
        ) : (
          parties.data && <PartyTable parties={shown} end={end} selectedId={selectedId} onOpen={open} />
        )}
      </div>
      {!isPhone && (
        <section
          ref={panel}
          aria-label="Party statement"
          // Under the list it has a whole window, so that it can come to the top before the statement is there.
          className={classNames('min-w-0', selectedId && 'max-xl:min-h-dvh')}
        >
          <div className="rounded-xl border border-slate-200 bg-white p-4">
            {selectedId ? (
              <PartyStatementPanel ledger={ledger} />
            ) : (
              <p className="flex flex-col items-center gap-2 py-16 text-slate-500">
                <Users className="size-8 text-slate-400" aria-hidden />
                Select a party to view their statement.
              </p>
            )}
          </div>
        </section>
      )}
    </div>
  );
}

/**
 * Tells stacked from side by side by position, without repeating the breakpoint of the grid. A
 * list ending at 600 with the panel starting at 616 gives true; side by side, both start at 100,
 * and 100 >= 600 is false. A missing element gives false, so nothing scrolls.
 */
function isUnder(lower: Element | null, upper: Element | null): boolean {
  if (!lower || !upper) return false;
  return lower.getBoundingClientRect().top >= upper.getBoundingClientRect().bottom;
}
