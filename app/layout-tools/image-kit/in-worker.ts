import type { imageWork } from './image-work.ts';
import type { Delivery, Order } from './image-worker.ts';

type Work = typeof imageWork;
type Result<Name extends keyof Work> = Awaited<ReturnType<Work[Name]>>;

let worker: Worker | null = null;
let lastId = 0;
const waiting = new Map<number, { resolve: (result: unknown) => void; reject: (failure: Error) => void }>();

/**
 * Does work on images beside the page, which stays as quick as ever:
 *
 *     const picture = await inWorker('open', file);
 */
export function inWorker<Name extends keyof Work>(
  name: Name,
  ...inputs: Parameters<Work[Name]>
): Promise<Result<Name>> {
  const { promise, resolve, reject } = Promise.withResolvers<unknown>();
  const order: Order = { id: ++lastId, name, inputs };
  waiting.set(order.id, { resolve, reject });
  worker ??= startWorker();
  worker.postMessage(order);
  return promise as Promise<Result<Name>>;
}

function startWorker(): Worker {
  const started = new Worker(new URL('./image-worker.ts', import.meta.url), { type: 'module' });
  started.onmessage = ({ data: { id, result, complaint } }: MessageEvent<Delivery>) => {
    const order = waiting.get(id);
    waiting.delete(id);
    if (complaint === undefined) order?.resolve(result);
    else order?.reject(new Error(complaint));
  };
  // Its file couldn't be loaded: without a network, or after a new version has replaced it. The next order tries again.
  started.onerror = () => {
    worker = null;
    for (const { reject } of waiting.values()) {
      reject(new Error("Couldn't load what works on images. Check your internet connection and try again."));
    }
    waiting.clear();
  };
  return started;
}
