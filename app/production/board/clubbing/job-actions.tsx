/*
 * Offers the next steps for one clubbing item, chosen by the list it stands in: send or undo, then
 * receive, then mark as ready. Sending and receiving only open a dialog through `onOpen`, while
 * undo and ready go straight to the shared item actions. The layout changes labels and spacing,
 * not what a button does.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { useItemActions } from '#app/production/board/items/item-actions.tsx';
import type { JobRowProps } from './job-list.tsx';

type JobActionsProps = JobRowProps & { layout: 'card' | 'table' };

/** What can be done with an item next. */
export function JobActions({ listed, list, layout, isSending, onOpen }: JobActionsProps) {
  const { unassignItem, changeItemStage, isBusy } = useItemActions();
  const { id } = listed.item;
  const isTable = layout === 'table';
  const common = { small: true, className: isTable ? 'whitespace-nowrap px-1.5!' : undefined };
  if (list === 'unassigned') {
    return (
      <>
        <Button {...common} tone="primary" busy={isSending} onClick={() => onOpen(listed)}>
          {isTable ? 'Send →' : 'Send'}
        </Button>
        <Button
          {...common}
          busy={isBusy('category', id)}
          onClick={() => unassignItem(listed.item, { question: 'Unassign from Clubbing?', from: 'clubbing' })}
        >
          {isTable ? '✕ Undo' : 'Undo'}
        </Button>
      </>
    );
  }
  // Calls `onOpen` just as "Send" does; the clubbing tab picks the dialog by whether the listed
  // entry has a job.
  if (list === 'in-progress') {
    return (
      <Button {...common} tone="primary" busy={isSending} onClick={() => onOpen(listed)}>
        {isTable ? 'Received ✓' : 'Received'}
      </Button>
    );
  }
  // Only 'received' is left here, as `ClubbingList` has three values.
  return (
    <Button
      {...common}
      tone="primary"
      busy={isBusy('stage', id)}
      onClick={() => changeItemStage(listed.item, 'READY_FOR_DISPATCH', 'clubbing')}
    >
      {isTable ? 'READY' : 'Mark Ready'}
    </Button>
  );
}
