/*
 * Holds the state of a free layout and every operation on it. Layers are immutable values in an
 * undo history, so each change builds a new list from `latest()` and hands it to `change`. Opening
 * and filling pictures run in a worker and may end after the user has done something else, so they
 * look at the current state again before storing a result. Pictures that never reach the history
 * are released by hand.
 */
import { useRef, useState } from 'react';
import { inWorker } from '#app/layout-tools/image-kit/in-worker.ts';
import { UPRIGHT } from '#app/layout-tools/image-kit/turning.ts';
import { newId } from '../new-id.ts';
import { SHEET_SIZES, type SheetSizeKey } from '../sheets.ts';
import { assembleFreeSheet } from './assemble-free-sheet.ts';
import type { Tool } from './handles.ts';
import { entryFrame, type FreeLayer, layerAt, movedBy, NO_CROP, pixelAt, stacked } from './layers.ts';
import { releasePictures, useHeldPictures } from './use-held-pictures.ts';
import { useUndoable } from './use-undoable.ts';
import { useWork } from './use-work.ts';

export type FreeLayout = ReturnType<typeof useFreeLayout>;

/** The designs of a free layout, and all that can be done with them. */
export function useFreeLayout(sheetSize: SheetSizeKey) {
  const sheet = SHEET_SIZES[sheetSize];
  const history = useUndoable<readonly FreeLayer[]>([]);
  const { now: layers, latest, change } = history;
  const isThere = useHeldPictures(history.steps);
  const [selectedId, select] = useState<string | null>(null);
  // Looked up by id at each render: edits replace the layer object, and an undo may take the layer
  // away, which leaves nothing selected.
  const selected = layers.find(({ id }) => id === selectedId);
  const [tool, setTool] = useState<Tool>('select');
  const [fill, setFill] = useState({ colour: '#ffffff', tolerance: 32 });
  const [keepsProportions, setKeepsProportions] = useState(true);
  /** As they were last downloaded. */
  const [printed, setPrinted] = useState<readonly FreeLayer[]>([]);
  const work = useWork();

  /** Changes a layer as it stands now. `goesOn` is for a change that one stroke of a key or of the pointer repeats. */
  const edit = (id: string, by: (layer: FreeLayer) => FreeLayer | null, goesOn = false) => {
    // Read from `latest()`, as the `layers` of this render may be out of date when a callback
    // runs.
    const before = latest().find((layer) => layer.id === id);
    const after = before && by(before);
    if (!after) return;
    const changed = latest().map((layer) => (layer === before ? after : layer));
    change(changed, { goesOn });
  };

  const add = (files: File[]) =>
    work.run('Loading designs…', async () => {
      // Counted once, so a batch is laid out in steps: with two layers there, the new ones get the
      // offsets of the third, fourth and so on.
      const layersBefore = latest().length;
      const added: FreeLayer[] = [];
      try {
        for (const file of files) {
          const bmp = await inWorker('open', file, `Could not read ${file.name}`);
          const frame = entryFrame(bmp, sheet, layersBefore + added.length);
          added.push({ id: newId('l'), name: file.name, bmp, turn: UPRIGHT, crop: NO_CROP, ...frame });
        }
      } catch (failure) {
        // One unreadable file rejects the whole batch, so the pictures opened before it are given
        // back.
        releasePictures(added.map(({ bmp }) => bmp));
        throw failure;
      }
      // The page was left meanwhile.
      if (!isThere()) return releasePictures(added.map(({ bmp }) => bmp));
      // Added to the pile as it is now, since it may have changed during loading.
      change([...latest(), ...added]);
      select(added.at(-1)?.id ?? null);
      setTool('select');
    });

  // The end of a queue of fillings. Two quick clicks on a design must run in turn, or the second
  // would start from the old picture and lose the first fill.
  const lastFilling = useRef(Promise.resolve());
  const fillAt = (x: number, y: number) => {
    const pressed = layerAt(layers, x, y);
    if (!pressed) return;
    select(pressed.id);
    const { colour } = fill;
    // From per cent to the range of a colour channel: 32 becomes 82.
    const tolerance = Math.round((fill.tolerance / 100) * 255);
    // Worked out at the click, while the layer lies where it was pressed. It stays valid in the
    // queue, because it names a pixel of the picture and not a point of the sheet.
    const area = { ...pixelAt(pressed, x, y), colour, tolerance };
    /** Each goes on from the picture that the one before has made. */
    const filling = lastFilling.current.then(async () => {
      const find = () => latest().find(({ id }) => id === pressed.id);
      const before = find()?.bmp;
      if (!before) return;
      const bmp = await inWorker('fill', before.id, area);
      // Undone meanwhile, it is no longer the picture that was asked about.
      if (find()?.bmp !== before || !isThere()) releasePictures([bmp]);
      else edit(pressed.id, (layer) => ({ ...layer, bmp }));
    });
    // The queue swallows the failure so that later fillings still run; the user hears of it
    // through `work.run` below.
    lastFilling.current = filling.catch(() => {});
    work.run('Filling…', () =>
      filling.catch((failure) => {
        throw new Error(`Fill failed: ${failure.message}`);
      }),
    );
  };

  const duplicate = (id: string) => {
    const layer = latest().find((known) => known.id === id);
    if (!layer) return;
    // The copy shares its picture with the original until one of them is filled, which gives that
    // layer a new picture.
    const copy = { ...movedBy(layer, 0.25, 0.25), id: newId('l') };
    change([...latest(), copy]);
    select(copy.id);
  };

  const remove = (id: string) => {
    change(latest().filter((layer) => layer.id !== id));
    select(null);
  };

  const stack = (id: string, by: 1 | -1) => {
    const changed = stacked(latest(), id, by);
    // At either end of the pile the same list comes back, and no undo step is made.
    if (changed !== latest()) change(changed);
  };

  const print = (fileName: string) =>
    work.run('Building 600 DPI sheet…', async () => {
      await assembleFreeSheet(sheetSize, layers, fileName);
      // Records the very list that was assembled, so edits made meanwhile do not count as
      // downloaded.
      setPrinted(layers);
    });

  return {
    sheet,
    layers,
    printed,
    history,
    selected,
    select,
    tool,
    setTool,
    fill,
    setFill,
    keepsProportions,
    setKeepsProportions,
    busyText: work.text,
    edit,
    add,
    fillAt,
    duplicate,
    remove,
    stack,
    print,
  };
}
