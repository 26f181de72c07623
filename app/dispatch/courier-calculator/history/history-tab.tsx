/*
 * Shows the history in the state it is in: loading, failed, empty or filled. It picks cards or a
 * table by screen and keeps the open entry for both.
 */
import { useState } from 'react';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { HistoryCards } from './history-cards.tsx';
import { HistoryTable } from './history-table.tsx';
import type { CalculationHistory } from './use-calculation-history.ts';

type HistoryTabProps = { history: CalculationHistory; isAdmin: boolean };

export function HistoryTab({ history: { data, error, isReloading, reload }, isAdmin }: HistoryTabProps) {
  // Kept here rather than in the lists, so the same entry stays open when the layout changes. One
  // id means that opening a second entry closes the first.
  const [openId, setOpenId] = useState<string | null>(null);
  const List = usePhoneLayout() ? HistoryCards : HistoryTable;
  // The list depends on data alone, so entries already there stay visible during a reload or
  // beside an error.
  return (
    <FormSection title={isAdmin ? 'All rate calculations' : 'My rate calculations'}>
      {isReloading && !error && <LoadingLine className="py-0">Loading...</LoadingLine>}
      {error && (
        <RetryNotice busy={isReloading} onRetry={reload}>
          {error.message || 'Could not load history'}
        </RetryNotice>
      )}
      {data?.length === 0 && !isReloading && !error && (
        <p className="py-6 text-center text-slate-500">No rates calculated yet.</p>
      )}
      {data && data.length > 0 && (
        <List calculations={data} openId={openId} onToggle={(id) => setOpenId((open) => (open === id ? null : id))} />
      )}
    </FormSection>
  );
}
