import { useState } from 'react';
import type { LoadError } from './use-service-data.ts';

/** What `useServiceData` gives, as far as it matters here. */
type Load<Data> = { data: Data | undefined; error: LoadError | null; isReloading: boolean; reload: () => unknown };

/**
 * Several loads whose records speak of each other, such as a balance and its movements: they change on the screen
 * together, once all have come, and stay as they were when one fails.
 *
 *     const stock = useTogether({ balance, movements });
 *     stock.data?.balance
 */
export function useTogether<Data extends object>(loads: { [Name in keyof Data]: Load<Data[Name]> }) {
  const [data, setData] = useState<Data>();
  const entries = Object.entries(loads) as [keyof Data, Load<Data[keyof Data]>][];
  const isReloading = entries.some(([, load]) => load.isReloading);
  const errors = entries.flatMap(([, { error }]) => error ?? []);
  const isComplete = !isReloading && errors.length === 0 && entries.every(([, load]) => load.data !== undefined);
  if (isComplete && entries.some(([name, load]) => data?.[name] !== load.data)) {
    setData(Object.fromEntries(entries.map(([name, load]) => [name, load.data])) as Data);
  }
  return {
    data,
    /** Of the first that failed; one that never reached the service goes before. */
    error: errors.find(({ status }) => status === null) ?? errors[0] ?? null,
    /** True while any answer is on its way, also the first ones. */
    isReloading,
    reload: async () => {
      await Promise.all(entries.map(([, load]) => load.reload()));
    },
  };
}
