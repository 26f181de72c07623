import { useCallback } from 'react';

type Place = { left: number; top: number; pressed?: { href: string; top: number } };

const places = new Map<string, Place>();

/**
 * The ref of a scrolling list of links that every page draws anew: it opens where the last page left it. The pressed
 * link stays under the pointer, also when the list above it grew or shrank, and keeps the focus.
 */
export function useKeptScroll(name: string) {
  return useCallback(
    (list: HTMLElement | null) => {
      if (!list) return;
      const place = places.get(name);
      if (place) list.scrollTo(place.left, place.top);
      const pressed = place?.pressed;
      const link = pressed && list.querySelector<HTMLElement>(`a[href="${CSS.escape(pressed.href)}"]`);
      if (link) {
        list.scrollTop += link.getBoundingClientRect().top - pressed.top;
        link.focus({ preventScroll: true });
      }

      return () => {
        const focused = list.querySelector('a:focus');
        places.set(name, {
          left: list.scrollLeft,
          top: list.scrollTop,
          pressed: focused
            ? { href: focused.getAttribute('href') ?? '', top: focused.getBoundingClientRect().top }
            : undefined,
        });
      };
    },
    [name],
  );
}
