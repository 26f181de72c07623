import { type Box, bottomOf, type FlowLayout, rightOf } from './layout-flow.ts';

/** How the picture lies on its canvas: the point (px, py) of the picture shows at (px * k + x, py * k + y). */
export type FlowView = { k: number; x: number; y: number };
export type Size = { w: number; h: number };

export const FIRST_VIEW: FlowView = { k: 0.8, x: 8, y: 8 };
const SMALLEST = 0.3;
const LARGEST = 2;

/** All of the picture, as large as the canvas allows. */
export function fitFlowView({ width, height }: Pick<FlowLayout, 'width' | 'height'>, { w, h }: Size): FlowView {
  const k = Math.max(SMALLEST, Math.min(1.1, (w - 32) / width, (h - 64) / height));
  return { k, x: (w - width * k) / 2, y: Math.max(8, (h - 40 - height * k) / 2) };
}

/** What the person sees first: all of it, if that can be read, else its beginning. */
export function firstFlowView(layout: FlowLayout, size: Size): FlowView {
  const fit = fitFlowView(layout, size);
  return fit.k >= FIRST_VIEW.k ? fit : FIRST_VIEW;
}

/** What is under (px, py) on the canvas stays there. */
export function zoomAbout({ k, x, y }: FlowView, factor: number, px: number, py: number): FlowView {
  const scale = Math.min(LARGEST, Math.max(SMALLEST, k * factor));
  return { k: scale, x: px - ((px - x) * scale) / k, y: py - ((py - y) * scale) / k };
}

/** Shifts the picture no further than a box needs to be seen, beside the legend and the buttons. */
export function keepInView(view: FlowView, box: Box, { w, h }: Size): FlowView {
  const { k, x, y } = view;
  return {
    k,
    x: x + shiftInto(box.x * k + x, rightOf(box) * k + x, w - 72),
    y: y + shiftInto(box.y * k + y, bottomOf(box) * k + y, h - 64),
  };
}

/** The beginning counts when there isn't room for all. */
function shiftInto(start: number, end: number, limit: number): number {
  const shift = Math.min(0, limit - end);
  return Math.max(shift, 12 - start);
}
