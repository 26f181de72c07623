import { useEffect, useMemo } from 'react';
import { parseStored, readStored } from '#app/foundation/storage/safe-storage.ts';
import { useStoredValue } from '#app/foundation/storage/use-stored-value.ts';
import { DEFAULT_PROMPT_PRODUCTS, DEFAULT_PROMPT_SIZES, readStoredList } from './records.ts';

/** The products and sizes that this browser keeps. */
export function usePromptLists() {
  const [products, setProducts] = useStoredList('quenvale.designPrompt.products', DEFAULT_PROMPT_PRODUCTS);
  const [sizes, setSizes] = useStoredList('quenvale.designPrompt.sizes', DEFAULT_PROMPT_SIZES);
  return { products, setProducts, sizes, setSizes };
}

function useStoredList<Item extends object>(key: string, defaults: readonly Item[]) {
  const [stored, store] = useStoredValue(key, '');
  const list = useMemo(() => readStoredList(parseStored(stored), defaults), [stored, defaults]);
  // What can't be read is replaced at once. It is read here, since the first drawing doesn't know it yet.
  useEffect(() => {
    const kept = parseStored(readStored(key));
    if (readStoredList(kept, defaults) === defaults) store(JSON.stringify(defaults));
  }, [key, defaults, store]);
  return [list, (changed: readonly Item[]) => store(JSON.stringify(changed))] as const;
}
