import type { Picture } from './pictures.ts';

/** What takes longer than a page may stand still, by its names. */
export type Work = Record<string, (...inputs: never[]) => Promise<unknown>>;

/** What a page sends and gets: see `work-beside.ts`. */
export type Order = { id: number; name: string; inputs: unknown[] };
export type Delivery = { id: number; result?: unknown; complaint?: string };

/** Called once in the file of a worker, with all that it does. */
export function serveWork(pieces: Work): void {
  self.onmessage = async ({ data: { id, name, inputs } }: MessageEvent<Order>) => {
    const work = pieces[name] as unknown as (...inputs: unknown[]) => Promise<unknown>;
    try {
      const result = await work(...inputs);
      deliver({ id, result }, bitmapsOf(result));
    } catch (failure) {
      deliver({ id, complaint: (failure as Error).message });
    }
  };
}

/** Bitmaps are handed over; a copy of each would take its time on both sides. */
function deliver(delivery: Delivery, transfer: Transferable[] = []): void {
  self.postMessage(delivery, { transfer });
}

function bitmapsOf(result: unknown): Transferable[] {
  if (result instanceof ImageBitmap) return [result];
  return [...((result as Picture | undefined)?.views ?? [])];
}
