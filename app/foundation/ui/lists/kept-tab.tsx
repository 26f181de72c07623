import { memo, type ReactNode, useCallback, useContext, useEffect, useRef, useState } from 'react';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { IsTabOpen } from '#app/foundation/ui/page/use-is-gone.ts';

type KeptTabProps = {
  isOpen: boolean;
  /** Draws it hidden before it is first open: for a tab whose records are loaded with the page. */
  fromStart?: boolean;
  children: ReactNode;
};

/**
 * Draws its tab from the first time that it is open. Later it only hides it, so that nothing typed there is lost; while
 * it is hidden, what changes on the page doesn't reach it.
 */
export const KeptTab = memo(
  function KeptTab({ isOpen, fromStart = false, children }: KeptTabProps) {
    const [wasOpen, setWasOpen] = useState(isOpen || fromStart);
    if (isOpen && !wasOpen) setWasOpen(true);
    const latest = useRef(isOpen);
    useEffect(() => {
      latest.current = isOpen;
    });
    const isAroundOpen = useContext(IsTabOpen);
    const isTabOpen = useCallback(() => latest.current && isAroundOpen(), [isAroundOpen]);
    return (
      wasOpen && (
        <div hidden={!isOpen}>
          <IsTabOpen value={isTabOpen}>
            <Boundary>{children}</Boundary>
          </IsTabOpen>
        </div>
      )
    );
  },
  (before, after) => !before.isOpen && !after.isOpen,
);
