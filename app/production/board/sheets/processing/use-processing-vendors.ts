import { useEffect, useState } from 'react';
import { parseStored } from '#app/foundation/storage/safe-storage.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { type ProcessingVendors, withEnvelopeVendor } from './processing-vendors.ts';

const KEY = 'procVendors';

/** Who processes which order item. The service never hears of it: it is kept as long as the browser's tab. */
export function useProcessingVendors({ sheets, vendors }: Board) {
  const [chosen, setChosen] = useState(readChosen);
  const all = sheets.data && vendors.data ? withEnvelopeVendor(chosen, sheets.data, vendors.data) : chosen;
  if (all !== chosen) setChosen(all);
  useEffect(() => writeChosen(all), [all]);
  return {
    vendorOf: (itemId: string) => all[itemId] ?? '',
    chooseVendor: (itemId: string, vendorId: string) => setChosen((before) => ({ ...before, [itemId]: vendorId })),
  };
}

function readChosen(): ProcessingVendors {
  try {
    const stored = parseStored(sessionStorage.getItem(KEY));
    return stored !== null && typeof stored === 'object' ? { ...stored } : {};
  } catch {
    return {};
  }
}

function writeChosen(chosen: ProcessingVendors): void {
  try {
    sessionStorage.setItem(KEY, JSON.stringify(chosen));
  } catch {
    // Without storage the choices hold until the page is left.
  }
}
