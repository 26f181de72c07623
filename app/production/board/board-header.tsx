/*
 * Draws the head of the production page: the title with a line of explanation, and beside it the
 * buttons. It keeps no state, since "Refresh" takes both its busy look and its action from the
 * board that is handed in.
 */
import type { ReactNode } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import type { Board } from './use-board.ts';

/** The page's title. Further buttons stand before "Refresh". */
export function BoardHeader({ board, children }: { board: Board; children?: ReactNode }) {
  return (
    <header data-own-boxes className="flex flex-wrap items-center justify-between gap-3 phone:gap-2">
      <div className="min-w-0 flex-1 basis-56 sheet:basis-full">
        <h1 className="font-semibold text-xl">Production</h1>
        <p className="text-slate-500 phone:text-xs">Assign and track production for approved orders.</p>
      </div>
      <div className="flex flex-wrap items-center gap-2">
        {children}
        <Button busy={board.isWaiting} onClick={board.refresh}>
          Refresh
        </Button>
      </div>
    </header>
  );
}
