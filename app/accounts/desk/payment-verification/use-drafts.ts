import { useCallback, useRef, useState } from 'react';

export const FIELDS = ['payee', 'month', 'note'] as const;

export type DraftField = (typeof FIELDS)[number];

type DraftTexts = Record<string, Partial<Record<DraftField, string>>>;

export type Drafts = ReturnType<typeof useDrafts>;

/** What is typed and not saved yet, by the entry. Everything else shows as it is stored, also after a colleague's change. */
export function useDrafts() {
  const latest = useRef<DraftTexts>({});
  const [shown, setShown] = useState<DraftTexts>({});

  const set = useCallback((id: string, draft: DraftTexts[string] | undefined) => {
    const { [id]: _, ...others } = latest.current;
    latest.current = draft ? { ...others, [id]: draft } : others;
    setShown(latest.current);
  }, []);

  return {
    shown: (id: string, field: DraftField) => shown[id]?.[field],
    /** As it is at this moment. */
    read: useCallback((id: string, field: DraftField) => latest.current[id]?.[field], []),
    type: useCallback(
      (id: string, field: DraftField, text: string) => set(id, { ...latest.current[id], [field]: text }),
      [set],
    ),
    /** Drops a draft, unless something else has been typed meanwhile. */
    drop: useCallback(
      (id: string, field: DraftField, text: string) => {
        const { [field]: typed, ...others } = latest.current[id] ?? {};
        if (typed === text) set(id, others);
      },
      [set],
    ),
    dropAll: useCallback((id: string) => set(id, undefined), [set]),
  };
}
