import { type ReactNode, useEffect, useRef } from 'react';

type ScrollToNewsProps = {
  /** Another object each time something has come. */
  news: object | undefined;
  children: ReactNode;
};

/**
 * Scrolls to what has come under the button that asked for it, such as the rates of couriers, unless the person has gone on
 * to something else. It stands in the same element as the button.
 */
export function ScrollToNews({ news, children }: ScrollToNewsProps) {
  const box = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (news && box.current?.parentElement?.contains(document.activeElement)) {
      box.current.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
    }
  }, [news]);
  return (
    <div ref={box} className="flex flex-col gap-3">
      {children}
    </div>
  );
}
