import { useCallback, useEffect } from 'react';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';

type DeskListOptions<Row> = {
  /** What it brings, for the message that it couldn't be loaded: "Order approvals". */
  area: string;
  /** It is loaded each time that this becomes true, usually when its tab is opened. What was loaded stays. */
  isOpen: boolean;
  /** Makes a row of what the service sent, whatever that lacks. One function for the whole life of the page. */
  read: (row: Partial<Row>) => Row;
  /** Only one load of the desk ends the session; for the others a 401 is a refusal. */
  on401?: 'end-session' | 'refuse';
};

export type DeskList<Row> = ReturnType<typeof useDeskList<Row & { id: string }>>;

/** A list of the accounts desk: `useServiceData`, with the name of what it brings. */
export function useDeskList<Row extends { id: string }>(
  path: string,
  { area, isOpen, read, on401 = 'refuse' }: DeskListOptions<Row>,
) {
  const accept = useCallback((rows: Row[]) => asList(rows).map(read), [read]);
  const list = useServiceData<Row[]>(path, { enabled: isOpen, on401, accept });
  const cause = list.error?.cause;
  useEffect(() => {
    if (cause !== undefined) console.error(`Failed to load ${area}`, cause);
  }, [area, cause]);
  const { change } = list;
  const remove = useCallback((id: string) => change((rows) => asList(rows).filter((row) => row.id !== id)), [change]);
  return {
    ...list,
    area,
    /** Takes a row off the list at once, when the service has accepted what settles it. A reload may then follow. */
    remove,
  };
}
