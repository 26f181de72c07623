import { type PointerEvent, useLayoutEffect, useRef, useState } from 'react';
import { DRAWING_WIDTH, drawFreeSheet } from './draw-free-sheet.ts';
import { dragged, type Grip, handleAt, pointerShape } from './handles.ts';
import { type FreeLayer, layerAt } from './layers.ts';
import { Pile } from './pile.ts';
import type { FreeLayout } from './use-free-layout.ts';

/** How far from a handle it can be taken hold of, in pixels of the screen. */
const REACH_PX = 9;

/** A layer in the hand. */
type Drag = {
  grip: Grip;
  x: number;
  y: number;
  start: FreeLayer;
  /** What the drag has made of it; absent until it has moved. */
  last?: FreeLayer;
};

/** The sheet, on which the designs are moved, resized, cropped and filled. */
export function FreeCanvas({ layout }: { layout: FreeLayout }) {
  const { sheet, layers, history, selected, select, tool, keepsProportions, fillAt } = layout;
  const canvas = useRef<HTMLCanvasElement>(null);
  const drag = useRef<Drag | null>(null);
  const [piles] = useState(() => ({ below: new Pile(), above: new Pile() }));
  const height = Math.round((DRAWING_WIDTH * sheet.heightIn) / sheet.widthIn);

  useLayoutEffect(() => {
    const context = canvas.current?.getContext('2d');
    if (context) drawFreeSheet(context, { ...piles, sheet, layers, selected, tool });
  }, [piles, sheet, layers, selected, tool]);

  const press = (event: PointerEvent<HTMLCanvasElement>) => {
    if (event.button !== 0 || !event.isPrimary) return;
    const { x, y, reach } = placeOf(event, sheet.widthIn);
    if (tool === 'fill') return fillAt(x, y);
    const handle = selected && handleAt(selected, x, y, reach);
    const start = handle ? selected : layerAt(layers, x, y);
    select(start?.id ?? null);
    if (!start) return;
    const grip: Grip = handle ? { kind: tool === 'crop' ? 'crop' : 'resize', handle } : { kind: 'move' };
    drag.current = { grip, x, y, start };
    event.currentTarget.setPointerCapture(event.pointerId);
  };

  const move = (event: PointerEvent<HTMLCanvasElement>) => {
    const { x, y, reach } = placeOf(event, sheet.widthIn);
    const held = drag.current;
    if (!held) {
      event.currentTarget.style.cursor = pointerShape(layers, selected, tool, x, y, reach);
      return;
    }
    const [dx, dy] = [x - held.x, y - held.y];
    if (!held.last && Math.max(Math.abs(dx), Math.abs(dy)) < reach / 4) return;
    const before = held.last ?? held.start;
    const next = dragged(held.start, held.grip, dx, dy, keepsProportions && !event.shiftKey);
    const now = history.latest();
    // A key has undone it, or changed it in another way: it is no longer in the hand.
    if (!now.includes(before)) {
      drag.current = null;
      return;
    }
    history.change(
      now.map((layer) => (layer === before ? next : layer)),
      { goesOn: held.last !== undefined },
    );
    held.last = next;
  };

  const release = () => {
    drag.current = null;
  };

  return (
    <canvas
      ref={canvas}
      width={DRAWING_WIDTH}
      height={height}
      aria-label="The sheet"
      className="touch-none"
      onPointerDown={press}
      onPointerMove={move}
      onPointerUp={release}
      onLostPointerCapture={release}
    />
  );
}

/** Where on the sheet the pointer is, and how far it reaches, in inches. */
function placeOf({ currentTarget, clientX, clientY }: PointerEvent<HTMLCanvasElement>, sheetWidthIn: number) {
  const shown = currentTarget.getBoundingClientRect();
  const inch = shown.width / sheetWidthIn;
  return { x: (clientX - shown.left) / inch, y: (clientY - shown.top) / inch, reach: REACH_PX / inch };
}
