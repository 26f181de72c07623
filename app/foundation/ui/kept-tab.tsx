import { memo, type ReactNode, useState } from 'react';
import { Boundary } from './boundary.tsx';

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
    return (
      wasOpen && (
        <div hidden={!isOpen}>
          <Boundary>{children}</Boundary>
        </div>
      )
    );
  },
  (before, after) => !before.isOpen && !after.isOpen,
);
