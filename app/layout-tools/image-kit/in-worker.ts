import type { imageWork } from './image-work.ts';
import { workBeside } from './work-beside.ts';

/** Opens, changes and prints pictures beside the page. */
export const inWorker = workBeside<typeof imageWork>(
  () => new Worker(new URL('./image-worker.ts', import.meta.url), { type: 'module' }),
);
