import { type KeyboardEvent, useCallback, useEffect, useRef, useState } from 'react';

/** The box that has this `data-entry`. */
export function findEntry(entry: string): HTMLElement | null {
  return document.querySelector<HTMLElement>(`[data-entry="${CSS.escape(entry)}"]`);
}

/** For the box in which a form begins. On a phone the keyboard would cover half of the page. */
export function beginAt(entry: string): void {
  if (window.matchMedia('(pointer: fine)').matches) findEntry(entry)?.focus();
}

/** Those of these boxes that are there, from the top of the page to its end. */
export function findEntries(entries: readonly string[]): HTMLElement[] {
  return entries
    .map(findEntry)
    .filter((box) => box !== null)
    .sort((a, b) => (isBehind(a, b) ? -1 : 1));
}

/** The `data-entry` of the button that adds a line. */
export const ADD_ITEM = 'add-item';

type Wanted = { missing: string[]; open: string[] };

/**
 * Leads quick hands through the form. Enter goes on to the next box that still wants something, past all that is filled
 * in or optional, and from the last one to the button that sends. Shift and Enter add a line, Ctrl and Enter send from
 * everywhere. `findWanted` gives the `data-entry` of each box: those that must be filled in, and those that the way forward
 * shouldn't miss.
 */
export function useNextBox(findWanted: () => Wanted) {
  const [step, setStep] = useState<{ from: Element | null } | { to: string } | null>(null);
  const latest = useRef(findWanted);
  useEffect(() => {
    latest.current = findWanted;
  });

  // What was entered can bring new boxes, so the way on is looked for when they are there.
  useEffect(() => {
    if (!step) return;
    setStep(null);
    const next = 'to' in step ? findEntry(step.to) : step.from && nextWanted(step.from, latest.current());
    next?.focus();
    if (next instanceof HTMLInputElement) next.select();
  }, [step]);

  return {
    /** After a choice from a list, which has the focus still. */
    goOn: useCallback(() => setStep({ from: document.activeElement }), []),
    /** To a box that comes with what is changed now. */
    goTo: useCallback((entry: string) => setStep({ to: entry }), []),
    onKeyDown: (event: KeyboardEvent<HTMLFormElement>) => {
      const { target, currentTarget: form } = event;
      // Keys also rise from windows that lie over the page.
      if (event.key !== 'Enter' || !(target instanceof Element) || !form.contains(target)) return;
      if (event.ctrlKey || event.metaKey) {
        event.preventDefault();
        // Nothing is sent while its button rests.
        submitButton(form)?.click();
      } else if (target.matches('input, select')) {
        event.preventDefault();
        const addItem = event.shiftKey && findEntry(ADD_ITEM);
        if (addItem) {
          // A held key adds one.
          if (!event.repeat) addItem.click();
        }
        // Otherwise Enter takes the marked choice, and that leads on.
        else if (!target.getAttribute('aria-activedescendant')) setStep({ from: target });
      }
    },
  };
}

function nextWanted(from: Element, { missing, open }: Wanted): HTMLElement | null | undefined {
  return (
    findEntries([...missing, ...open]).find((box) => isBehind(from, box)) ??
    findEntries(missing).find((box) => box !== from) ??
    submitButton(from.closest('form'))
  );
}

function submitButton(form: HTMLFormElement | null): HTMLElement | null | undefined {
  return form?.querySelector<HTMLElement>('[type=submit]');
}

function isBehind(from: Element, box: Element): boolean {
  return (from.compareDocumentPosition(box) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0;
}
