import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { isDrawn } from '#app/foundation/ui/page/is-drawn.ts';

type ListOrFormProps = {
  /** Stands in the place of the list while there is one. */
  form: ReactNode;
  /** The list, with what opens the form. */
  children: ReactNode;
};

/** A list that gives way to a form. Afterwards it is as it was: the page where it stood, the keyboard at what was pressed. */
export function ListOrForm({ form, children }: ListOrFormProps) {
  const isOpen = Boolean(form);
  const start = useRef<HTMLDivElement>(null);
  const list = useRef<HTMLDivElement>(null);
  const pressed = useRef<HTMLElement>(null);
  const scrolledTo = useRef(0);
  const wasOpen = useRef(false);
  useEffect(() => {
    if (isOpen) return;
    // What opens the form may stand over the list.
    const note = ({ target }: MouseEvent) => {
      if (!(target instanceof Element)) return;
      pressed.current = target.closest('button') ?? target.closest('tr')?.querySelector('button') ?? null;
      scrolledTo.current = window.scrollY;
    };
    window.addEventListener('click', note, true);
    return () => window.removeEventListener('click', note, true);
  }, [isOpen]);
  useLayoutEffect(() => {
    const hasClosed = wasOpen.current && !isOpen;
    wasOpen.current = isOpen;
    if (isOpen) start.current?.scrollIntoView({ block: 'nearest' });
    // Who has gone on to another tab isn't called back.
    if (!hasClosed || !list.current || !isDrawn(list.current)) return;
    window.scrollTo({ top: scrolledTo.current });
    if (document.activeElement !== document.body) return;
    const opener = pressed.current?.isConnected ? pressed.current : list.current.querySelector('button');
    opener?.focus({ preventScroll: true });
  }, [isOpen]);
  return (
    <div>
      <div ref={list} hidden={isOpen} className="flex flex-col gap-4">
        {children}
      </div>
      <div ref={start} />
      {form}
    </div>
  );
}
