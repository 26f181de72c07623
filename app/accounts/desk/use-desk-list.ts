import type { QueryKey } from '@tanstack/react-query';
import { useCallback, useEffect } from 'react';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';

type DeskLoadOptions = {
  /** What it brings, for the message that it couldn't be loaded: "Order approvals". */
  area: string;
  /** It is loaded each time that this becomes true, usually when its tab is opened. What was loaded stays. */
  isOpen: boolean;
  /** Only one load of the desk ends the session; for the others a 401 is a refusal. */
  on401?: 'end-session' | 'refuse';
};

/** A load of the accounts desk: `useServiceData`, with the name of what it brings. */
export function useDeskLoad<Body, Data = Body>(
  path: string | null,
  { area, isOpen, accept, key, on401 = 'refuse' }: DeskLoadOptions & { accept: (body: Body) => Data; key?: QueryKey },
) {
  const load = useServiceData<Body, Data>(path, { enabled: isOpen, on401, accept, key });
  const cause = load.error?.cause;
  useEffect(() => {
    if (cause !== undefined) console.error(`Failed to load ${area}`, cause);
  }, [area, cause]);
  return { ...load, area, isOpen };
}

type DeskListOptions<Row> = DeskLoadOptions & {
  /** Makes a row of what the service sent, whatever that lacks. One function for the whole life of the page. */
  read: (row: Partial<Row>) => Row;
};

export type DeskList<Row> = ReturnType<typeof useDeskList<Row & { id: string }>>;

/** A list of it, whose rows can be taken off. */
export function useDeskList<Row extends { id: string }>(path: string, { read, ...options }: DeskListOptions<Row>) {
  const accept = useCallback((rows: Row[]) => asList(rows).map(read), [read]);
  const list = useDeskLoad<Row[]>(path, { ...options, accept });
  const { change } = list;
  const remove = useCallback((id: string) => change((rows) => asList(rows).filter((row) => row.id !== id)), [change]);
  return {
    ...list,
    /** Takes a row off the list at once, when the service has accepted what settles it. A reload may then follow. */
    remove,
  };
}
