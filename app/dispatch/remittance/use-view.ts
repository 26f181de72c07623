import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';
import { isPosting } from './ready-to-post/posting-run.ts';
import type { RemittanceMatchStatus } from './records.ts';
import { listOf } from './rows/use-rows.ts';

export type RemittanceTab = RemittanceMatchStatus | 'IMPORT_HISTORY';

/** What the page shows: a tab, and in it the rows of an import that a search finds. It opens where receipts are made. */
export function useView() {
  const [tab, setTab] = useListView<RemittanceTab>('tab', isPosting() ? 'MATCHED' : 'NEEDS_REVIEW');
  /** Empty for all imports. */
  const [sessionId, setSessionId] = useListView('import', '');
  const [typed, setTyped] = useListView('search', '');
  const [search, searchNow] = useSettled(typed, 300);
  return {
    tab,
    setTab,
    sessionId,
    setSessionId,
    typed,
    setTyped,
    search,
    searchNow,
    /** The rows that are wanted; null where none are shown. */
    list: tab === 'IMPORT_HISTORY' ? null : listOf({ status: tab, sessionId, search }),
    open: (next: RemittanceTab, ofSession: string) => {
      setTab(next);
      setSessionId(ofSession);
      // An old search would hide its rows.
      setTyped('');
    },
  };
}
