import { newVersion } from '#app/foundation/ui/loading/new-version.ts';
import type { Delivery, Order, Work } from './serve-work.ts';

/**
 * Does the work of a worker beside the page, which stays as quick as ever. Each tool has a worker of its own, so that
 * none waits for another's print:
 *
 *     export const inWorker = workBeside<typeof imageWork>(
 *       () => new Worker(new URL('./image-worker.ts', import.meta.url), { type: 'module' }),
 *     );
 *     const picture = await inWorker('open', file);
 */
export function workBeside<Pieces extends Work>(start: () => Worker) {
  let worker: Worker | null = null;
  let lastId = 0;
  const waiting = new Map<number, { resolve: (result: unknown) => void; reject: (failure: Error) => void }>();

  const startWorker = () => {
    const started = start();
    started.onmessage = ({ data: { id, result, complaint } }: MessageEvent<Delivery>) => {
      const order = waiting.get(id);
      waiting.delete(id);
      if (complaint === undefined) order?.resolve(result);
      else order?.reject(new Error(complaint));
    };
    // Its file couldn't be loaded: without a network, or after a new version has replaced it. The next order tries again.
    started.onerror = async () => {
      worker = null;
      const orders = [...waiting.values()];
      waiting.clear();
      const cure = (await newVersion.isOut?.())
        ? 'It comes with a new version: save what you can, and load the page again.'
        : 'Check your internet connection and try again.';
      for (const { reject } of orders) reject(new Error(`Couldn't load what works on images. ${cure}`));
    };
    return started;
  };

  return <Name extends keyof Pieces & string>(
    name: Name,
    ...inputs: Parameters<Pieces[Name]>
  ): Promise<Awaited<ReturnType<Pieces[Name]>>> =>
    new Promise((resolve, reject) => {
      const order: Order = { id: ++lastId, name, inputs };
      waiting.set(order.id, { resolve: resolve as (result: unknown) => void, reject });
      worker ??= startWorker();
      worker.postMessage(order);
    });
}
