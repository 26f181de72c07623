import { useRef, useState } from 'react';
import { inWorker } from '#app/layout-tools/image-kit/in-worker.ts';
import type { Picture } from '#app/layout-tools/image-kit/pictures.ts';
import { newId } from '../new-id.ts';
import { SHEET_SIZES, type SheetSizeKey } from '../sheets.ts';
import { assembleFreeSheet } from './assemble-free-sheet.ts';
import type { Tool } from './handles.ts';
import {
  entryFrame,
  type FreeLayer,
  flippedLayer,
  layerAt,
  movedBy,
  NO_CROP,
  pixelAt,
  stacked,
  turnedLayer,
} from './layers.ts';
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
  const selected = layers.find(({ id }) => id === selectedId);
  const [tool, setTool] = useState<Tool>('select');
  const [fill, setFill] = useState({ colour: '#ffffff', tolerance: 32 });
  const [keepsProportions, setKeepsProportions] = useState(true);
  const work = useWork();

  /** Changes a layer as it stands now. `goesOn` is for a change that one stroke of a key or of the pointer repeats. */
  const edit = (id: string, by: (layer: FreeLayer) => FreeLayer | null, goesOn = false) => {
    const before = latest().find((layer) => layer.id === id);
    const after = before && by(before);
    if (!after) return;
    const changed = latest().map((layer) => (layer === before ? after : layer));
    change(changed, { goesOn });
  };

  const add = (files: File[]) =>
    work.run('Loading designs…', async () => {
      const layersBefore = latest().length;
      const added: FreeLayer[] = [];
      try {
        for (const file of files) {
          const bmp = await inWorker('open', file, `Could not read ${file.name}`);
          const frame = entryFrame(bmp, sheet, layersBefore + added.length);
          added.push({ id: newId('l'), name: file.name, bmp, crop: NO_CROP, ...frame });
        }
      } catch (failure) {
        releasePictures(added);
        throw failure;
      }
      // The page was left meanwhile.
      if (!isThere()) return releasePictures(added);
      change([...latest(), ...added]);
      select(added.at(-1)?.id ?? null);
      setTool('select');
    });

  const lastPainting = useRef(Promise.resolve());
  /** Gives a layer another picture, once those that were asked for before are there. */
  const repaint = (
    id: string,
    paint: (layer: FreeLayer) => Promise<Picture>,
    change: (layer: FreeLayer, bmp: Picture) => FreeLayer,
  ): Promise<void> => {
    const painting = lastPainting.current.then(async () => {
      const before = latest().find((layer) => layer.id === id);
      if (!before) return;
      const bmp = await paint(before);
      const now = latest().find((layer) => layer.id === id);
      // Undone meanwhile, it is no longer the picture that was asked about.
      if (now?.bmp !== before.bmp || !isThere()) releasePictures([{ ...before, bmp }]);
      else edit(id, (layer) => change(layer, bmp));
    });
    lastPainting.current = painting.catch(() => {});
    return painting;
  };

  const turn = (id: string, clockwise: boolean) =>
    work.run('Rotating…', () =>
      repaint(
        id,
        ({ bmp }) => inWorker('turn', bmp.id, clockwise ? 90 : 270),
        (layer, bmp) => turnedLayer(layer, bmp, clockwise),
      ),
    );

  const flip = (id: string, horizontal: boolean) =>
    work.run('Flipping…', () =>
      repaint(
        id,
        ({ bmp }) => inWorker('flip', bmp.id, horizontal),
        (layer, bmp) => flippedLayer(layer, bmp, horizontal),
      ),
    );

  const fillAt = (x: number, y: number) => {
    const pressed = layerAt(layers, x, y);
    if (!pressed) return;
    select(pressed.id);
    const { colour } = fill;
    const tolerance = Math.round((fill.tolerance / 100) * 255);
    work.run('Filling…', () =>
      repaint(
        pressed.id,
        (layer) => inWorker('fill', layer.bmp.id, { ...pixelAt(layer, x, y), colour, tolerance }),
        (layer, bmp) => ({ ...layer, bmp }),
      ).catch((failure) => {
        throw new Error(`Fill failed: ${failure.message}`);
      }),
    );
  };

  const duplicate = (id: string) => {
    const layer = latest().find((known) => known.id === id);
    if (!layer) return;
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
    if (changed !== latest()) change(changed);
  };

  const print = (fileName: string) =>
    work.run('Building 600 DPI sheet…', () => assembleFreeSheet(sheetSize, layers, fileName));

  return {
    sheet,
    layers,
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
    turn,
    flip,
    fillAt,
    duplicate,
    remove,
    stack,
    print,
  };
}
