/*
 * Lays out the view of contacts without a call: load errors, counts, filters, one page of the
 * table and the sheet for logging a call. They share `contacts`, which the caller holds, so
 * filters and page don't depend on this component staying mounted. The pages are cut here, after
 * filtering, and the table gets no more than the rows of one.
 */
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { PagingLine } from '#app/foundation/ui/lists/paging-line.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import type { LeadActions } from '#app/sales/leads/use-lead-actions.ts';
import { ContactFilterBar } from './contact-filter-bar.tsx';
import { ContactTable } from './contact-table.tsx';
import { LogContactCall } from './log-contact-call.tsx';
import type { NotContactedContact } from './records.ts';
import type { NotContacted } from './use-not-contacted.ts';

const PAGE_SIZE = 100;

type NotContactedTabProps = {
  contacts: NotContacted;
  actions: LeadActions;
  workOf: (id: string) => string;
  /** What comes after a call to somebody who is a lead. */
  onLeadCalled: (lead: { id: string }) => void;
};

/** Whom the business tagged at its WhatsApp provider and nobody has called yet. */
export function NotContactedTab({ contacts, actions, workOf, onLeadCalled }: NotContactedTabProps) {
  useStackedTables();
  const { load, loaded, found } = contacts;
  // The row as it was when picked. Later reloads don't change it, which is why the sheet looks for
  // a newer lead itself.
  const [toLog, setToLog] = useState<NotContactedContact | null>(null);
  const [heading, setHeading] = useState<HTMLElement | null>(null);

  // The last page can have emptied.
  const pageCount = Math.max(1, Math.ceil(found.length / PAGE_SIZE));
  // With 201 found and page 3 open, one logged call leaves 200 and so two pages, and page 2 is
  // drawn. `contacts.page` itself stays at 3 until another page is set.
  const page = Math.min(contacts.page, pageCount);
  // Counted from zero: page 2 starts at 100, which the paging line shows as 101.
  const first = (page - 1) * PAGE_SIZE;
  const shown = found.slice(first, first + PAGE_SIZE);
  return (
    <>
      {load.error && (
        <RetryNotice busy={load.isReloading} onRetry={load.reload}>
          {load.error.status === null ? 'Network error' : 'Could not load not-contacted leads'}
        </RetryNotice>
      )}
      <div ref={setHeading} className="flex min-h-8 scroll-mt-(--page-top) flex-wrap items-center gap-x-3 gap-y-1">
        <h2 className="font-semibold text-slate-800">
          AiSensy-tagged contacts with no logged call
          {loaded && ` — ${found.length}${found.length === loaded.length ? '' : ` of ${loaded.length}`}`}
        </h2>
        {load.isReloading && !load.error && (
          <span role="status" className="text-slate-500">
            Refreshing…
          </span>
        )}
        {contacts.isFiltered && (
          <Button small onClick={contacts.clear} className="desk:ml-auto">
            Clear filters
          </Button>
        )}
      </div>
      <ContactFilterBar contacts={contacts} />
      <ContactTable
        list={contacts}
        contacts={shown}
        isOutdated={load.isOutdated || load.isRemembered}
        whenEmpty={emptyText(contacts)}
        actions={actions}
        workOf={workOf}
        onLog={setToLog}
      />
      <PagingLine
        page={page}
        pageSize={PAGE_SIZE}
        total={found.length}
        onPage={(next) => {
          contacts.setPage(next);
          // The paging line stands below the table, so without this the reader would be left at
          // the foot of the new page.
          heading?.scrollIntoView();
        }}
      >
        {`Page ${page} of ${pageCount} · ${first + 1}–${first + shown.length} of ${found.length}`}
      </PagingLine>
      {toLog && (
        <LogContactCall
          contact={toLog}
          contacts={contacts}
          onLeadCalled={onLeadCalled}
          onClose={() => setToLog(null)}
        />
      )}
    </>
  );
}

function emptyText({ load, loaded }: NotContacted): string {
  // Says nothing while it isn't known whether the list is empty. After that, 0 loaded means there
  // is nobody at all, while 40 loaded and 0 found means that the filters match nobody.
  if (!loaded || load.error || load.isReloading) return '';
  return loaded.length === 0
    ? "Nothing to show — either no data has been imported yet, or everyone's been called 🎉"
    : 'No matches for this filter';
}
