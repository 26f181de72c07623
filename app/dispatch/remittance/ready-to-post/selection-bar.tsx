/*
 * Shows how many rows are ticked and offers to tick the page, tick the whole list, clear the
 * choice or post it. It holds no state: each control calls into the selection or the posting that
 * it is given, and the count follows from them. As a run removes its finished rows from the
 * selection, the number on the button falls with it.
 */
import { LoaderCircle } from 'lucide-react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { headBar } from '#app/foundation/ui/page/edge-bars.ts';
import type { Posting } from './use-posting.ts';
import type { RowSelection } from './use-selection.ts';

type SelectionBarProps = {
  selection: RowSelection;
  /** How many rows there are on all pages. */
  total: number;
  posting: Posting;
};

/** Ticks many rows at once, and posts what is ticked. */
export function SelectionBar({ selection, total, posting }: SelectionBarProps) {
  const { selected, isPageSelected, isSelecting } = selection;
  // Counts ticked rows of other pages too. With 50 of 200 ticked the link offers all 200 entries;
  // at 200 it turns into "Clear selection".
  const count = selected.size;
  // An empty list alone doesn't hide the bar: rows ticked earlier may still be chosen, and the
  // button to post them has to stay within reach.
  if (total === 0 && count === 0) return null;
  return (
    <div
      ref={count > 0 ? headBar : null}
      className={classNames(
        'flex flex-wrap items-center gap-x-4 gap-y-2 rounded-xl border px-3 py-1.5 desk:min-h-12.5',
        // It has its place from the start, or the first tick would move the next box.
        count > 0
          ? 'layer-page sticky top-(--page-top) border-indigo-200 bg-indigo-50 text-indigo-950'
          : 'border-transparent',
      )}
    >
      {total > 0 && (
        <>
          <label className="flex items-center gap-2 phone:min-h-11 touch:min-h-11">
            <input
              type="checkbox"
              checked={isPageSelected}
              onChange={selection.togglePage}
              className="size-4 phone:size-5"
            />
            Select all on this page
          </label>
          {count < total ? (
            <LinkButton disabled={isSelecting || posting.isPosting} onClick={selection.selectEverything}>
              {isSelecting && <LoaderCircle className="size-4 animate-spin" aria-hidden />}
              Select all {formatNumber(total)} entries
            </LinkButton>
          ) : (
            <LinkButton onClick={selection.clear}>Clear selection</LinkButton>
          )}
        </>
      )}
      <div
        className={classNames(
          'ml-auto flex items-center gap-4 phone:w-full phone:justify-between',
          count === 0 && 'invisible desk:hidden',
        )}
      >
        <strong>{formatNumber(count)} selected</strong>
        <Button
          tone="primary"
          busy={posting.isPosting}
          disabled={isSelecting}
          onClick={() => posting.postSelectedRecords(selection)}
        >
          Post {formatNumber(count)} Receipt{count > 1 && 's'}
        </Button>
      </div>
    </div>
  );
}
