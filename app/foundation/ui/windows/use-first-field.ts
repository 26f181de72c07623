import { type SyntheticEvent, useEffect, useRef } from 'react';

/** Marks a field that goes before those over it: `<input data-first-field />`. */
const CHOSEN_FIELD = '[data-first-field]';
/** Marks a note that on touch screens waits for a tap: the keyboard would cover the buttons that one came for. */
const NOTE = '[data-note-field]';
const FIELD =
  ':is(input:not([hidden], [type="hidden"], [readonly]), select, textarea, [aria-haspopup="dialog"]):enabled';

type FirstFieldOptions = { onWindow?: boolean; onTouch?: (event: SyntheticEvent) => void };

/**
 * Puts the focus into the first field of a window that opens, as the Tab key would. A field that comes or wakes up late,
 * because something had to load, still gets it, until the person has done anything. In a window without fields the
 * window itself has the focus, so that no key presses its cross.
 *
 * The attributes are for the content of a Radix dialog. `onWindow` leaves the focus on the window although it has fields.
 * `onTouch` is called before anything that the person does in the window.
 */
export function useFirstField({ onWindow = false, onTouch }: FirstFieldOptions = {}) {
  const content = useRef<HTMLDivElement>(null);
  /** What was given the focus here; null once the person has gone on. */
  const placed = useRef<HTMLElement>(null);
  const place = () => {
    const find = (fields: string) => content.current?.querySelector<HTMLElement>(fields);
    const isTouch = window.matchMedia('(pointer: coarse)').matches;
    const field = onWindow ? null : (find(CHOSEN_FIELD) ?? find(isTouch ? `${FIELD}:not(${NOTE})` : FIELD));
    const target = field ?? content.current;
    if (!target || target === placed.current) return;
    placed.current = target;
    target.focus();
    if (target instanceof HTMLInputElement) target.select();
  };
  const letGo = (event: SyntheticEvent) => {
    placed.current = null;
    onTouch?.(event);
  };

  // After every drawing: that is when fields come.
  useEffect(() => {
    if (placed.current && placed.current === document.activeElement) place();
  });

  return {
    ref: content,
    onOpenAutoFocus: (event: Event) => {
      event.preventDefault();
      place();
    },
    onKeyDownCapture: letGo,
    onPointerDownCapture: letGo,
    onInputCapture: letGo,
  };
}
