/*
 * Shows the bank debits still to be verified, with a search, pages, ticks for bulk work and the
 * boxes in which each debit is edited. The loaded list is narrowed by the search and then cut into
 * pages, and only the page goes to the cards or the table. One set of drafts and one write queue
 * are shared by editing and deciding, so a decision can line up behind what was typed before it.
 * The rights worked out here reach both the rows and the selection bar.
 */
import { useMemo, useState } from 'react';
import { Listed } from '#app/accounts/desk/listed.tsx';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { useSuperAdmin } from '#app/accounts/desk/use-super-admin.ts';
import { useToldLoad } from '#app/accounts/desk/use-told-load.ts';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useDecidedRows } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { DebitCards } from './debit-cards.tsx';
import { DebitTable } from './debit-table.tsx';
import { findDebits } from './find-debits.ts';
import { DebitPages, usePages } from './pages.tsx';
import type { Debit } from './records.ts';
import { SelectionBar } from './selection-bar.tsx';
import { useDebits } from './use-debits.ts';
import { useDecisions } from './use-decisions.ts';
import { useDrafts } from './use-drafts.ts';
import { useEditing } from './use-editing.ts';
import { usePayees } from './use-payees.ts';
import { useSelection } from './use-selection.ts';
import { useWriteQueue } from './use-write-queue.ts';

/**
 * One lasting array, because a new `[]` on each render would make the search below run again while
 * nothing is loaded.
 */
const NONE: Debit[] = [];

/** Every bank debit that isn't verified yet: what it was for, who checked it, and the owner's last word. */
export function PaymentVerificationTab({ desk, isOpen }: { desk: Desk; isOpen: boolean }) {
  const debits = useDebits(isOpen);
  const { list } = debits;
  const all = list.data ?? NONE;
  useToldLoad(desk, 'payment_verification', list, all.length);

  const [search, setSearch] = useListView('payments', '');
  const found = useMemo(() => findDebits(all, search), [all, search]);
  const pages = usePages(found, 'payments page');
  // Built from the whole list, not from what is found or on the page.
  const selection = useSelection(all);
  const { isCompact, lookSwitch } = useCompactSwitch();

  // Read once when the tab mounts; a role stored later isn't seen until it mounts again.
  const [role] = useState(() => getStoredUser()?.role);
  const canVerify = useSuperAdmin();
  // Whoever can verify can check too, though `bulkDecisions` looks at `canVerify` first and then
  // offers no separate check.
  const rights = { canVerify, canCheck: canVerify || role === 'ADMIN' || role === 'ACCOUNTS' };

  const drafts = useDrafts();
  const queue = useWriteQueue();
  const payees = usePayees(isOpen);
  const editing = useEditing({ debits, drafts, queue, payees });
  // Its `keep` goes into the decisions and its rows into the list, so a debit just decided can
  // hold its place with its outcome.
  const decided = useDecidedRows(pages.shown);
  const decisions = useDecisions({ debits, drafts, queue, editing, keep: decided.keep });

  // Trimmed as in `findDebits`, so a search of blanks shows the full list and no count.
  const query = search.trim();
  const List = isCompact ? DebitCards : DebitTable;
  return (
    <div className="flex flex-col gap-3">
      {all.length > 0 && (
        <div className="flex items-center gap-3 phone:flex-wrap desk:min-h-12">
          <div className="w-full max-w-xl">
            <SearchBox
              label="Search payments"
              placeholder="Search name, UPI/IMPS ref, amount, date, vendor, note…"
              clearable="Clear search"
              value={search}
              onChange={(text) => {
                setSearch(text);
                // A new search starts at its first page. Left on page 3, a search that finds 60
                // would show page 2, with only the last ten.
                pages.open(1);
              }}
            />
          </div>
          {query && (
            <span className="text-slate-600 tabular-nums" aria-live="polite">
              {`${formatNumber(found.length)} of ${formatNumber(all.length)} entries`}
            </span>
          )}
          {/* On this line, or the first tick would move the next box. */}
          <SelectionBar selection={selection} rights={rights} decisions={decisions} />
        </div>
      )}
      {lookSwitch && found.length > 0 && (
        <div className="flex items-center justify-between gap-3">
          <span className="text-slate-600 tabular-nums">{`${formatNumber(found.length)} entries`}</span>
          {lookSwitch}
        </div>
      )}
      <Listed list={list} what="the payments" empty="Nothing waiting on verification right now.">
        {() =>
          found.length > 0 ? (
            <List decided={decided} selection={selection} editing={editing} decisions={decisions} rights={rights} />
          ) : (
            <p className="py-12 text-center text-slate-500">{`No entries match "${query}".`}</p>
          )
        }
      </Listed>
      <DebitPages pages={pages} />
    </div>
  );
}
