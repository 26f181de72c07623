/*
 * Lists the layers of a free layout top first, and lets the user select a row or move it one place
 * through the pile. The pile itself runs from bottom to top, so the list is a reversed copy, while
 * "forward" still means one index further in the pile. Nothing is kept here: rows and buttons call
 * into the shared layout and show what it hands back.
 */
import { flushSync } from 'react-dom';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { formatDesignSize } from '../design-sizes.ts';
import { PanelSection } from '../panel-section.tsx';
import type { FreeLayout } from './use-free-layout.ts';

/** The pile of designs, the uppermost first. */
export function LayersSection({ layout }: { layout: FreeLayout }) {
  const { layers, selected, select, stack } = layout;
  return (
    <PanelSection title="Layers" count={layers.length}>
      {layers.length === 0 ? (
        <p className="text-slate-500 text-xs">No designs yet.</p>
      ) : (
        <>
          <ul className="flex flex-col gap-1">
            {layers.toReversed().map((layer) => (
              <li
                key={layer.id}
                className={classNames(
                  'flex items-center rounded-lg border',
                  layer === selected ? 'border-indigo-600 bg-indigo-50' : 'border-slate-200 hover:bg-slate-50',
                )}
              >
                <button
                  type="button"
                  aria-pressed={layer === selected}
                  onClick={({ currentTarget }) => keepInSight(currentTarget, () => select(layer.id))}
                  className="min-w-0 flex-1 px-2 py-1 text-left text-xs"
                >
                  <span className="block truncate text-slate-800">{layer.name}</span>
                  <span className="block text-slate-500">{formatDesignSize(layer)}</span>
                </button>
                <IconButton label="Bring forward" onClick={() => stack(layer.id, 1)}>
                  ▲
                </IconButton>
                <IconButton label="Send backward" onClick={() => stack(layer.id, -1)}>
                  ▼
                </IconButton>
              </li>
            ))}
          </ul>
          <p className="text-slate-500 text-xs">
            Top of the list prints on top. Free layouts aren't saved — download before leaving.
          </p>
          {/* Room for the panel to scroll, see `keepInSight`. */}
          <div aria-hidden className="h-96 phone:hidden" />
        </>
      )}
    </PanelSection>
  );
}

/** The first selection opens a section above the list, which would push the pressed row away from the pointer. */
function keepInSight(row: HTMLElement, change: () => void): void {
  // Measured against the viewport before anything changes, so it must come ahead of the change.
  const before = row.getBoundingClientRect().top;
  // React would otherwise render later, and the second measurement would still find the row in its
  // old place.
  flushSync(change);
  // The sidebar is scrolled only if its content overflows it; otherwise the page scrolls.
  const panel = row.closest('.sheet-layout-sidebar');
  const scroller = panel && panel.scrollHeight > panel.clientHeight ? panel : window;
  // A row at 300 that is pushed to 420 gives 120, and scrolling by that brings it back to 300.
  scroller.scrollBy(0, row.getBoundingClientRect().top - before);
}
