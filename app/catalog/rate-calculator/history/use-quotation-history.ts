import type { QuotationHistoryEntry } from '#app/catalog/rate-calculator/records.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { readPlain, readPlainList, readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';

export const HISTORY_PATH = '/rate-calculator/history?limit=200';

/** The saved quotes, newest first. They are read whenever their tab is opened; a failed load keeps the last ones. */
export function useQuotationHistory(isOpen: boolean) {
  const load = useServiceData<QuotationHistoryEntry[]>(HISTORY_PATH, {
    accept: readEntries,
    enabled: isOpen,
    on401: 'refuse',
  });
  return {
    /** Undefined until they were read. */
    entries: load.data,
    hasFailed: load.error !== null,
    isLoading: load.isReloading,
    load: () => void load.reload(),
    /** The entry goes when the service has deleted it; otherwise this gives its reason. */
    remove: async (id: string): Promise<string | null> => {
      const answer = await request(`/rate-calculator/history/${encodeURIComponent(id)}`, {
        method: 'DELETE',
        on401: 'refuse',
        wasDone: async () => hasGone(await load.reload(), id),
      });
      if (!answer.ok) return failureText(answer, 'Could not delete the quote.');
      load.change((entries) => asList(entries).filter((entry) => entry.id !== id));
      return null;
    },
  };
}

/** What a price was asked for with stays whole: it is read where it fills the form again. */
const readEntries = (entries: QuotationHistoryEntry[]) =>
  asList(entries).map((entry) =>
    readPlain(entry, { calcType: readText, breakdown: readPlainList, inputParams: (inputs) => inputs }),
  );
