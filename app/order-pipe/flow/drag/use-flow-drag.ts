import {
  type PointerEvent as ReactPointerEvent,
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import type { DragSource, DropHint } from './drop.ts';

/** A finger that rests so long takes hold; one that moves before scrolls the page or the picture. */
const HOLD_MS = 320;
const HOLD_PX = 8;
/** A mouse that moves so far drags; before, it clicks. */
const MOUSE_PX = 5;

type FlowDragProps = {
  /** Where a pointer at this place of the window would drop what it holds. */
  resolve: (clientX: number, clientY: number, source: DragSource) => DropHint | null;
  drop: (source: DragSource, hint: DropHint | null) => void;
  /** Brings into sight what lies beyond the edge that the pointer has come near to. */
  autoScroll?: (clientX: number, clientY: number) => void;
};

type Press = {
  source: DragSource;
  pointerId: number;
  x: number;
  y: number;
  isMouse: boolean;
  hold?: ReturnType<typeof setTimeout>;
  hint: DropHint | null;
  isDragging: boolean;
};

/** The drags of the flow, from the press to the drop. What lies under the pointer follows from `resolve` alone. */
export function useFlowDrag({ resolve, drop, autoScroll }: FlowDragProps) {
  const [active, setActive] = useState<DragSource | null>(null);
  const [hint, setHint] = useState<DropHint | null>(null);
  /** The label that follows the pointer. It moves with every event, so it isn't drawn anew for each. */
  const ghost = useRef<HTMLDivElement>(null);
  const press = useRef<Press | null>(null);
  const wasDragged = useRef(false);
  const latest = useRef({ resolve, drop, autoScroll });
  useEffect(() => {
    latest.current = { resolve, drop, autoScroll };
  });

  const begin = useCallback(() => {
    const current = press.current;
    if (!current) return;
    current.isDragging = true;
    setActive(current.source);
    try {
      navigator.vibrate?.(12);
    } catch {
      // Some devices have no such thing, some don't allow it.
    }
  }, []);

  const end = useCallback(() => {
    const ended = press.current;
    clearTimeout(ended?.hold);
    press.current = null;
    if (!ended?.isDragging) return null;
    setActive(null);
    setHint(null);
    // The browser takes a release where the press was for a click.
    wasDragged.current = true;
    setTimeout(() => {
      wasDragged.current = false;
    });
    return ended;
  }, []);

  const start = useCallback(
    (event: ReactPointerEvent, source: DragSource) => {
      if (event.button !== 0 || press.current || event.currentTarget.closest('[data-resting]')) return;
      // Neither the card around it nor the picture is taken hold of.
      event.stopPropagation();
      const isMouse = event.pointerType === 'mouse';
      press.current = {
        source,
        pointerId: event.pointerId,
        x: event.clientX,
        y: event.clientY,
        isMouse,
        hold: isMouse ? undefined : setTimeout(begin, HOLD_MS),
        hint: null,
        isDragging: false,
      };
    },
    [begin],
  );

  // The label stands at the pointer from its first moment.
  useLayoutEffect(() => {
    if (active && press.current) moveGhost(ghost.current, press.current.x, press.current.y);
  }, [active]);

  useEffect(() => {
    const listening = new AbortController();
    const { signal } = listening;

    const move = (event: PointerEvent) => {
      const current = press.current;
      if (!current || event.pointerId !== current.pointerId) return;
      const { clientX: x, clientY: y } = event;
      if (!current.isDragging) {
        const travel = Math.abs(x - current.x) + Math.abs(y - current.y);
        if (!current.isMouse && travel > HOLD_PX) end();
        if (!current.isMouse || travel < MOUSE_PX) return;
        begin();
      }
      event.preventDefault();
      latest.current.autoScroll?.(x, y);
      Object.assign(current, { x, y });
      moveGhost(ghost.current, x, y);
      const next = latest.current.resolve(x, y, current.source);
      if (JSON.stringify(next) === JSON.stringify(current.hint)) return;
      current.hint = next;
      setHint(next);
    };

    const release = (event: PointerEvent) => {
      if (event.pointerId !== press.current?.pointerId) return;
      const ended = end();
      if (ended && event.type === 'pointerup') latest.current.drop(ended.source, ended.hint);
    };

    const giveUp = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || !press.current?.isDragging) return;
      event.preventDefault();
      event.stopImmediatePropagation();
      end();
    };

    window.addEventListener('pointermove', move, { signal });
    window.addEventListener('pointerup', release, { signal });
    window.addEventListener('pointercancel', release, { signal });
    window.addEventListener('keydown', giveUp, { signal, capture: true });
    // A finger that holds something neither scrolls nor asks for the browser's menu.
    const stay = (event: Event) => press.current?.isDragging && event.preventDefault();
    window.addEventListener('touchmove', stay, { signal, passive: false });
    window.addEventListener('contextmenu', (event) => press.current && event.preventDefault(), { signal });
    return () => {
      listening.abort();
      clearTimeout(press.current?.hold);
      press.current = null;
    };
  }, [begin, end]);

  return {
    start,
    active,
    hint,
    ghost,
    /** True for the click that follows a drag. */
    justDragged: useCallback(() => wasDragged.current, []),
  };
}

export type FlowDrag = ReturnType<typeof useFlowDrag>;

const BESIDE_PX = 14;
/** So much of the window it has to itself at the right edge. */
const GHOST_PX = 270;

function moveGhost(ghost: HTMLElement | null, x: number, y: number): void {
  const left = Math.min(x + BESIDE_PX, window.innerWidth - GHOST_PX);
  if (ghost) ghost.style.translate = `${left}px ${y + BESIDE_PX}px`;
}
