import { useState } from 'react';
import type { DayRange } from '#app/billing/day-range.ts';
import { useEarlierRun, useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { GST_BANK_ACCOUNT_NUMBER } from '#app/foundation/settings.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { accountLabel, firstAccount, offeredAccounts, readAccounts } from './accounts.ts';
import { OPENS_LOGIN } from './bank-fetch.ts';
import { readSummary } from './records.ts';
import { statementQuery } from './statement-query.ts';

export type Statement = ReturnType<typeof useStatement>;

/** The first day that is shown: the books of this system begin there. */
export const START: DayRange = { from: '2026-04-01', to: '' };

/** The account that the page is about, and what it comes to in the days of the ledger. */
export function useStatement() {
  const [chosen, setChosen] = useListView<string | null>('account', null);
  const [days, setDays] = useListView('days', START);
  /** How often lines have changed since the page was opened. What was asked for before says nothing about them. */
  const [changes, setChanges] = useState(0);
  const [imports, setImports] = useState(0);

  const accounts = useServiceData('/bank-statement/accounts', { ...OPENS_LOGIN, accept: readAccounts });
  const offered = offeredAccounts(accounts.data ?? [], GST_BANK_ACCOUNT_NUMBER);
  // Without the list, and without the number of its own account, the page shows the lines of all.
  const known = accounts.data ?? (accounts.error ? [] : undefined);
  const accountNumber = chosen ?? firstAccount(known, GST_BANK_ACCOUNT_NUMBER);

  const query = accountNumber === null ? null : statementQuery({ accountNumber, fromDate: days.from, toDate: days.to });
  const summary = useServiceData(query === null ? null : `/bank-statement/summary${query && `?${query}`}`, {
    ...OPENS_LOGIN,
    accept: readSummary,
    key: [changes],
    keepPrevious: accountNumber ?? false,
  });

  const tellChange = () => setChanges((count) => count + 1);
  const tellImport = (importedTo: string) => {
    if (importedTo) setChosen(importedTo);
    setImports((count) => count + 1);
    tellChange();
    accounts.reload();
  };
  const runs = useLongRuns('bank statement');
  useEarlierRun(runs.isBusy(), () => tellImport(''));

  return {
    accounts: { ...accounts, offered },
    accountNumber,
    label: accountNumber ? accountLabel(accountNumber, offered, GST_BANK_ACCOUNT_NUMBER) : '',
    choose: setChosen,
    days,
    changeDays: (part: Partial<DayRange>) => setDays((latest) => ({ ...latest, ...part })),
    summary,
    changes,
    imports,
    /** Lines were matched, here or by the service: everything that shows lines asks anew. */
    tellChange,
    /** New lines have come, to this account when the service says which. */
    tellImport,
    /** An import, or the service matching lines anew. */
    runs,
  };
}
