import { Database } from 'lucide-react';
import { useState } from 'react';
import { useLocation } from 'react-router';
import { readTexts } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { mayLeave } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { QueryPanel } from './query-panel.tsx';
import { type DbTableList, tableLabel } from './records.ts';
import { TableView } from './table-view.tsx';

/** For administrators; the frame leads everybody else away. */
export default function DatabaseBrowserPage() {
  return (
    <DashboardShell>
      <AdminOnly />
    </DashboardShell>
  );
}

function AdminOnly() {
  return useSessionUser()?.role === 'ADMIN' ? <DatabaseBrowser /> : <Loading />;
}

const TABS = [
  { id: 'tables', label: 'Tables' },
  { id: 'query', label: 'SQL Query' },
] as const;

const readTables = ({ tables, counts }: DbTableList) => ({ tables: readTexts(tables), counts: counts ?? {} });

function DatabaseBrowser() {
  useStackedTables();
  const load = useServiceData<DbTableList, Required<DbTableList>>('/admin/db/tables', {
    accept: readTables,
    on401: 'refuse',
  });
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('tables');
  // Links from elsewhere name the table that they lead to.
  const { hash } = useLocation();
  const [table, setTable] = useState(hash.slice(1));
  const [search, setSearch] = useState('');
  if (load.isLoading) return <Loading />;
  return (
    <div className="grid grid-cols-[13rem_minmax(0,1fr)] items-start gap-4 p-4 phone:grid-cols-1 phone:p-3">
      <div className="flex flex-col gap-3">
        <div className="flex gap-1 rounded-lg bg-slate-100 p-1">
          {TABS.map(({ id, label }) => (
            <button
              key={id}
              type="button"
              aria-pressed={tab === id}
              onClick={() => setTab(id)}
              className="min-h-8 flex-1 rounded-md px-2 font-medium text-xs aria-pressed:bg-slate-800 aria-pressed:text-white phone:min-h-11"
            >
              {label}
            </button>
          ))}
        </div>
        <FailedLoad loads={{ 'the tables': load }} />
        <ul className="flex flex-col gap-0.5 phone:max-h-56 phone:overflow-y-auto">
          {load.data?.tables.map((name) => (
            <li key={name}>
              <button
                type="button"
                aria-current={name === table || undefined}
                onClick={async () => name !== table && (await mayLeave('Discard')) && setTable(name)}
                className={classNames(
                  'flex min-h-8 w-full items-center justify-between gap-2 rounded-lg px-2.5 text-left phone:min-h-11',
                  name === table ? 'bg-brand-pale font-medium text-brand-dark' : 'hover:bg-slate-100',
                )}
              >
                <span className="min-w-0 truncate">{tableLabel(name)}</span>
                <span className="text-slate-500 text-xs">{formatNumber(load.data?.counts[name] ?? 0)}</span>
              </button>
            </li>
          ))}
        </ul>
      </div>
      <div className="min-w-0">
        <KeptTab isOpen={tab === 'query'}>
          <QueryPanel />
        </KeptTab>
        <div hidden={tab !== 'tables'}>
          {table ? (
            <TableView key={table} table={table} search={search} onSearch={setSearch} onCounted={load.reload} />
          ) : (
            <div className="flex flex-col items-center gap-2 py-24 text-center text-slate-500">
              <Database className="size-10" aria-hidden />
              <p className="font-medium text-slate-700">Select a table from the sidebar</p>
              <p>or use SQL Query to run custom queries</p>
            </div>
          )}
        </div>
      </div>
    </div>
  );
}
