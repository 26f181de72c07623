import { useEffect, useRef, useState } from 'react';

type LookupOptions<Item> = {
  /** Null when the service couldn't say. */
  ask: (query: string, signal: AbortSignal) => Promise<readonly Item[] | null>;
  /** How long typing must rest before it is asked. */
  waitMs: number;
};

export type Lookup<Item> = {
  found: readonly Item[];
  /** It is asked, and that takes long. */
  isSlow: boolean;
};

/** A question that takes longer says so. */
const SLOW_MS = 300;

/**
 * Finds what fits a typed text, for `SuggestionInput`. Only the latest question counts: `search` gives null to an earlier one
 * and to one without an answer. What was found once is there at once, until one begins anew.
 */
export function useLookup<Item>({ ask, waitMs }: LookupOptions<Item>) {
  const [found, setFound] = useState<readonly Item[]>([]);
  const [isSlow, setIsSlow] = useState(false);
  const known = useRef(new Map<string, readonly Item[]>());
  const question = useRef<AbortController>(null);
  useEffect(() => () => question.current?.abort(), []);

  const begin = (): AbortSignal => {
    question.current?.abort();
    question.current = new AbortController();
    setIsSlow(false);
    return question.current.signal;
  };

  return {
    found,
    isSlow,
    search: async (query: string): Promise<readonly Item[] | null> => {
      const signal = begin();
      const key = query.trim().toLowerCase();
      let answer = known.current.get(key) ?? null;
      if (!answer) {
        await new Promise((resolve) => setTimeout(resolve, waitMs));
        if (signal.aborted) return null;
        const slow = setTimeout(() => !signal.aborted && setIsSlow(true), SLOW_MS);
        answer = await ask(query.trim(), signal);
        clearTimeout(slow);
        if (signal.aborted) return null;
        setIsSlow(false);
      }
      if (answer) {
        known.current.set(key, answer);
        setFound(answer);
      }
      return answer;
    },
    /** For an emptied box, or one that is done with. Who begins anew may do so since something has changed meanwhile. */
    clear: () => {
      begin();
      known.current.clear();
      setFound([]);
    },
  };
}
