/*
 * Keeps a list of sizes as JSON text in stored browser data; the setter replaces the whole list,
 * so callers pass every size they want kept.
 */
import { useMemo } from 'react';
import { parseStored } from '#app/foundation/storage/safe-storage.ts';
import { useStoredValue } from '#app/foundation/storage/use-stored-value.ts';
import { type DesignSize, readDesignSizes } from './design-sizes.ts';

/** The print sizes that this browser keeps for reuse. */
export function useDesignSizes(): [DesignSize[], (sizes: DesignSize[]) => void] {
  const [stored, store] = useStoredValue('quenvale-sheet-layout-design-sizes', '[]');
  // Parsed again only when the text changes, so the array stays the same object between renders.
  const sizes = useMemo(() => readDesignSizes(parseStored(stored)), [stored]);
  return [sizes, (changed) => store(JSON.stringify(changed))];
}
