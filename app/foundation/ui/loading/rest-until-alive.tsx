import type { ReactNode } from 'react';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';

/**
 * The page's first view stands there before its scripts do. Until they have come its boxes and buttons rest, since what
 * is typed and pressed would be lost; links work. The frame does this for every screen.
 */
export function RestUntilAlive({ children }: { children: ReactNode }) {
  const isAlive = useIsAlive();
  return (
    <fieldset role="presentation" disabled={!isAlive} className="first-view contents">
      {children}
    </fieldset>
  );
}
