import type { PrintSize } from '../design-sizes.ts';

/** A slot sheet as this browser keeps it, with its design files. */
export type SavedSheet = {
  id: string;
  name: string;
  sheetSize: string;
  patternId: string;
  gapMm: number;
  /** These three have an entry for each slot of the pattern. */
  rotations: number[];
  sizes: (PrintSize | null)[];
  slots: (SavedDesign | null)[];
  updatedAt: number;
};

type SavedDesign = { fileName: string; type: string; blob: Blob };

export type SavedSheetSummary = Pick<
  SavedSheet,
  'id' | 'name' | 'sheetSize' | 'patternId' | 'gapMm' | 'rotations' | 'updatedAt'
> & { slotCount: number; filledCount: number; bytes: number };

const DATABASE = 'quenvale-sheet-layout';
const STORE = 'sheets';

/** Newest first. */
export async function listSavedSheets(): Promise<SavedSheetSummary[]> {
  const sheets: SavedSheet[] = await withSheetStore('readonly', (store) => store.getAll());
  return sheets.map(summaryOf).sort((a, b) => b.updatedAt - a.updatedAt);
}

export async function getSavedSheet(id: string): Promise<SavedSheet | undefined> {
  const sheet: SavedSheet | undefined = await withSheetStore('readonly', (store) => store.get(id));
  return sheet && { ...sheet, slots: await Promise.all(sheet.slots.map(readDesign)) };
}

/** Takes its bytes into memory: Firefox can't read a kept file any more once the sheet is saved again or deleted. */
async function readDesign(design: SavedDesign | null): Promise<SavedDesign | null> {
  return design?.blob ? { ...design, blob: new Blob([await design.blob.arrayBuffer()]) } : design;
}

export async function putSavedSheet(sheet: SavedSheet): Promise<void> {
  await withSheetStore('readwrite', (store) => store.put(sheet));
}

export function deleteSavedSheet(id: string): Promise<void> {
  return withSheetStore('readwrite', (store) => store.delete(id));
}

export function summaryOf({ slots, sizes: _, ...sheet }: SavedSheet): SavedSheetSummary {
  const filled = slots.filter((slot) => slot !== null);
  return {
    ...sheet,
    slotCount: slots.length,
    filledCount: filled.length,
    bytes: filled.reduce((sum, { blob }) => sum + (blob?.size ?? 0), 0),
  };
}

/**
 * Runs one request on the store. It is done only when the device has stored it: a full one takes the request and then
 * gives up the transaction.
 */
async function withSheetStore<Result>(
  mode: IDBTransactionMode,
  request: (store: IDBObjectStore) => IDBRequest<Result>,
): Promise<Result> {
  const database = await openDatabase();
  try {
    return await new Promise((resolve, reject) => {
      const transaction = database.transaction(STORE, mode);
      const asked = request(transaction.objectStore(STORE));
      transaction.oncomplete = () => resolve(asked.result);
      transaction.onabort = () => reject(failure(transaction.error ?? asked.error, 'Saved-sheets request failed.'));
    });
  } finally {
    database.close();
  }
}

function openDatabase(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    if (!globalThis.indexedDB) throw new Error('This browser cannot save sheets (IndexedDB unavailable).');
    const opening = indexedDB.open(DATABASE, 1);
    opening.onupgradeneeded = () => {
      const { result } = opening;
      if (!result.objectStoreNames.contains(STORE)) result.createObjectStore(STORE, { keyPath: 'id' });
    };
    opening.onsuccess = () => resolve(opening.result);
    opening.onerror = () => reject(failure(opening.error, 'Could not open the saved-sheets database.'));
  });
}

/** Some errors come without words, that of a full device among them. */
function failure(error: DOMException | null, otherwise: string): Error {
  if (error?.name === 'QuotaExceededError') return new Error('This device has no room left for it.');
  return error?.message ? error : new Error(otherwise);
}
