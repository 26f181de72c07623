import { useEffect, useRef } from 'react';
import { inWorker } from '#app/layout-tools/image-kit/in-worker.ts';
import type { Picture } from '#app/layout-tools/image-kit/pictures.ts';
import type { FreeLayer } from './layers.ts';
import type { Undoable } from './undo.ts';

/**
 * Lets go of each picture that neither the sheet nor "Undo" or "Redo" needs any more: one takes up to 300 MB. Gives
 * what tells whether the sheet is still there to take another.
 */
export function useHeldPictures(steps: Undoable<readonly FreeLayer[]>): () => boolean {
  const held = useRef<number[]>([]);
  const isThere = useRef(true);
  useEffect(() => {
    const needed = new Set([steps.now, ...steps.earlier, ...steps.undone].flat().map(({ bmp }) => bmp.id));
    release(held.current.filter((id) => !needed.has(id)));
    held.current = [...needed];
  }, [steps]);
  useEffect(() => {
    isThere.current = true;
    return () => {
      isThere.current = false;
      release(held.current);
    };
  }, []);
  return () => isThere.current;
}

/** For pictures that never came onto the sheet. */
export function releasePictures(pictures: readonly Picture[]): void {
  release(pictures.map(({ id }) => id));
}

function release(ids: number[]): void {
  // Nothing is left to release when the worker itself has gone.
  if (ids.length > 0) inWorker('release', ids).catch(() => {});
}
