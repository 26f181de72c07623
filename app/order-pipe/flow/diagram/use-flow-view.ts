import { type PointerEvent, useCallback, useEffect, useRef } from 'react';
import type { Point } from './flow-arrows.ts';
import {
  FIRST_VIEW,
  type FlowView,
  firstFlowView,
  fitFlowView,
  keepInView,
  type Size,
  zoomAbout,
} from './flow-view.ts';
import type { Box, FlowLayout } from './layout-flow.ts';

/** What a press on the canvas doesn't take hold of; give what isn't a control `data-no-pan`. */
const NOT_PANNING = 'button, input, select, form, [data-no-pan]';
/** A press that moves no further is a tap. */
const TAP_PX = 3;
/** This near to an edge of the canvas a drag brings on what lies behind it. */
const EDGE_PX = 40;
const EDGE_STEP = 12;
const ZOOM_STEP = 1.2;

/**
 * How the picture lies on its canvas, and the ways to move it: by mouse, fingers and wheel. It changes with every event of
 * a pointer, so it is written straight to the layer of the picture, and nothing is drawn anew.
 */
export function useFlowView(onTap: () => void) {
  const canvas = useRef<HTMLDivElement>(null);
  const layer = useRef<HTMLDivElement>(null);
  const view = useRef<FlowView>(FIRST_VIEW);

  const show = useCallback((next: FlowView) => {
    view.current = next;
    if (layer.current) layer.current.style.transform = `translate(${next.x}px, ${next.y}px) scale(${next.k})`;
  }, []);
  const zoom = useCallback(
    (factor: number, at?: Point) => {
      const { w, h } = sizeOf(canvas.current);
      show(zoomAbout(view.current, factor, at?.x ?? w / 2, at?.y ?? h / 2));
    },
    [show],
  );
  /** A point of the window on the canvas. */
  const onCanvas = useCallback(({ clientX, clientY }: { clientX: number; clientY: number }): Point => {
    const { left, top } = canvas.current?.getBoundingClientRect() ?? { left: 0, top: 0 };
    return { x: clientX - left, y: clientY - top };
  }, []);

  useEffect(() => {
    const element = canvas.current;
    const turn = (event: WheelEvent) => {
      event.preventDefault();
      const { k, x, y } = view.current;
      if (event.ctrlKey || event.metaKey) zoom(Math.exp(-0.0022 * event.deltaY), onCanvas(event));
      else show({ k, x: x - event.deltaX, y: y - event.deltaY });
    };
    // React's own would be passive, and the page would scroll along.
    element?.addEventListener('wheel', turn, { passive: false });
    return () => element?.removeEventListener('wheel', turn);
  }, [onCanvas, show, zoom]);

  const pointers = useRef(new Map<number, Point>());
  const pan = useRef<{ from: Point; view: FlowView; hasMoved: boolean } | null>(null);
  const pinch = useRef<{ distance: number; k: number } | null>(null);

  const press = (event: PointerEvent<HTMLDivElement>) => {
    if (event.target instanceof Element && event.target.closest(NOT_PANNING)) return;
    event.currentTarget.setPointerCapture(event.pointerId);
    const at = onCanvas(event);
    pointers.current.set(event.pointerId, at);
    const [first, second] = [...pointers.current.values()];
    if (first && second) {
      pan.current = null;
      pinch.current = { distance: distanceOf(first, second), k: view.current.k };
    } else {
      pan.current = { from: at, view: view.current, hasMoved: false };
    }
  };

  const move = (event: PointerEvent<HTMLDivElement>) => {
    if (!pointers.current.has(event.pointerId)) return;
    const at = onCanvas(event);
    pointers.current.set(event.pointerId, at);
    const [first, second] = [...pointers.current.values()];
    if (pinch.current && first && second) {
      const scale = (pinch.current.k * distanceOf(first, second)) / pinch.current.distance;
      zoom(scale / view.current.k, { x: (first.x + second.x) / 2, y: (first.y + second.y) / 2 });
    } else if (pan.current) {
      const { from, view: start } = pan.current;
      if (Math.abs(at.x - from.x) + Math.abs(at.y - from.y) > TAP_PX) pan.current.hasMoved = true;
      show({ k: start.k, x: start.x + at.x - from.x, y: start.y + at.y - from.y });
    }
  };

  const release = (event: PointerEvent<HTMLDivElement>) => {
    if (!pointers.current.delete(event.pointerId)) return;
    if (pointers.current.size < 2) pinch.current = null;
    if (event.type === 'pointerup' && pan.current?.hasMoved === false) onTap();
    pan.current = null;
  };

  return {
    canvas,
    layer,
    /** For the canvas. */
    handlers: { onPointerDown: press, onPointerMove: move, onPointerUp: release, onPointerCancel: release },
    zoomIn: () => zoom(ZOOM_STEP),
    zoomOut: () => zoom(1 / ZOOM_STEP),
    fit: (layout: FlowLayout) => show(fitFlowView(layout, sizeOf(canvas.current))),
    begin: useCallback((first: FlowLayout) => show(firstFlowView(first, sizeOf(canvas.current))), [show]),
    keepInView: useCallback((box: Box) => show(keepInView(view.current, box, sizeOf(canvas.current))), [show]),
    /** The point of the picture under a point of the window. */
    toPicture: useCallback(
      (clientX: number, clientY: number): Point => {
        const { x, y } = onCanvas({ clientX, clientY });
        return { x: (x - view.current.x) / view.current.k, y: (y - view.current.y) / view.current.k };
      },
      [onCanvas],
    ),
    autoScroll: useCallback(
      (clientX: number, clientY: number) => {
        const { x, y } = onCanvas({ clientX, clientY });
        const { w, h } = sizeOf(canvas.current);
        const shift = (at: number, size: number) => (at < EDGE_PX ? EDGE_STEP : at > size - EDGE_PX ? -EDGE_STEP : 0);
        const [dx, dy] = [shift(x, w), shift(y, h)];
        if (dx || dy) show({ ...view.current, x: view.current.x + dx, y: view.current.y + dy });
      },
      [onCanvas, show],
    ),
  };
}

function sizeOf(canvas: HTMLElement | null): Size {
  return { w: canvas?.clientWidth ?? 0, h: canvas?.clientHeight ?? 0 };
}

function distanceOf(a: Point, b: Point): number {
  return Math.max(1, Math.hypot(a.x - b.x, a.y - b.y));
}
