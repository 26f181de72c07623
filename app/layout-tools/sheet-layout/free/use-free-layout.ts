import { useState } from 'react';
import { decodeImage } from '#app/layout-tools/image-kit/pictures.ts';
import { flipPicture, turnPicture } from '#app/layout-tools/image-kit/turning.ts';
import { newId } from '../new-id.ts';
import { SHEET_SIZES, type SheetSizeKey } from '../sheets.ts';
import { assembleFreeSheet } from './assemble-free-sheet.ts';
import { prepareDrawing } from './draw-free-sheet.ts';
import { floodFill } from './flood-fill.ts';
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
import { useUndoable } from './use-undoable.ts';
import { orSayWhy, useWork } from './use-work.ts';

export type FreeLayout = ReturnType<typeof useFreeLayout>;

/** The designs of a free layout, and all that can be done with them. */
export function useFreeLayout(sheetSize: SheetSizeKey) {
  const sheet = SHEET_SIZES[sheetSize];
  const history = useUndoable<readonly FreeLayer[]>([]);
  const { now: layers, latest, change } = history;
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
      for (const file of files) {
        const bmp = await decodeImage(file, `Could not read ${file.name}`);
        const frame = entryFrame(bmp, sheet, layersBefore + added.length);
        const layer = { id: newId('l'), name: file.name, bmp, crop: NO_CROP, ...frame };
        prepareDrawing(layer, sheet);
        added.push(layer);
      }
      change([...latest(), ...added]);
      select(added.at(-1)?.id ?? null);
      setTool('select');
    });

  const turn = (id: string, clockwise: boolean) =>
    work.run('Rotating…', () => {
      edit(id, (layer) => turnedLayer(layer, turnPicture(layer.bmp, clockwise ? 90 : 270), clockwise));
    });

  const flip = (id: string, horizontal: boolean) => {
    orSayWhy(() => edit(id, (layer) => flippedLayer(layer, flipPicture(layer.bmp, horizontal), horizontal)));
  };

  const fillAt = (x: number, y: number) => {
    const pressed = layerAt(layers, x, y);
    if (!pressed) return;
    select(pressed.id);
    const tolerance = Math.round((fill.tolerance / 100) * 255);
    work.run('Filling…', () => {
      try {
        edit(pressed.id, (layer) => {
          const { column, row } = pixelAt(layer, x, y);
          return { ...layer, bmp: floodFill(layer.bmp, column, row, fill.colour, tolerance) };
        });
      } catch (failure) {
        throw new Error(`Fill failed: ${(failure as Error).message}`);
      }
    });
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
