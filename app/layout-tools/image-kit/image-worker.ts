import { imageWork } from './image-work.ts';
import type { Picture } from './pictures.ts';

/** What the page sends and gets: see `in-worker.ts`. */
export type Order = { id: number; name: keyof typeof imageWork; inputs: unknown[] };
export type Delivery = { id: number; result?: unknown; complaint?: string };

self.onmessage = async ({ data: { id, name, inputs } }: MessageEvent<Order>) => {
  const work = imageWork[name] as (...inputs: unknown[]) => Promise<unknown>;
  try {
    const result = await work(...inputs);
    deliver({ id, result }, bitmapsOf(result));
  } catch (failure) {
    deliver({ id, complaint: (failure as Error).message });
  }
};

/** Bitmaps are handed over; a copy of each would take its time on both sides. */
function deliver(delivery: Delivery, transfer: Transferable[] = []): void {
  self.postMessage(delivery, { transfer });
}

function bitmapsOf(result: unknown): Transferable[] {
  if (result instanceof ImageBitmap) return [result];
  return [...((result as Picture | undefined)?.views ?? [])];
}
