/*
 * Draws the button that opens an explanation and the form to write it in. It keeps no state of its
 * own: the bell's `explanation` says which notification is open and holds the text, and each
 * change in the field goes back through `write`. The text therefore outlives this component, and
 * one bell has at most one box opened by its button.
 */
import { ChevronDown } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Form } from '#app/foundation/ui/form.tsx';
import type { Notification } from './records.ts';
import type { Bell } from './use-bell.ts';

type ExplanationBoxProps = { notification: Notification; bell: Bell };

export function ExplanationBox({ notification, bell: { explanation, isBusy } }: ExplanationBoxProps) {
  const { isResolved } = notification;
  // Where nothing was written this is an empty string, and spaces alone count as nothing. On a
  // resolved card the draft keeps the form open, so emptying the field closes it, and so does an
  // accepted send, which drops the draft.
  const draft = explanation.draftOf(notification);
  // A resolved notification asks for no explanation, but one that was being written stays until it is sent.
  const isOpen = explanation.isOpen(notification) && (!isResolved || draft.trim() !== '');
  // The busy key is the notification's id, which the answers on the same card use too, so "Send"
  // also shows as busy while one of those is on its way.
  return (
    <>
      {!isResolved && (
        <Button
          small
          tone="quiet"
          data-own-press
          aria-expanded={isOpen}
          className="-ml-2 self-start"
          onClick={() => explanation.toggle(notification)}
        >
          Add explanation
          <ChevronDown className={classNames('size-3.5', isOpen && 'rotate-180')} aria-hidden />
        </Button>
      )}
      {isOpen && (
        <Form
          data-own-press
          className="flex cursor-auto flex-col items-end gap-2"
          onSubmit={() => explanation.send(notification)}
        >
          <textarea
            rows={2}
            className="field-box"
            aria-label="Explanation"
            placeholder="Write explanation..."
            value={draft}
            onChange={(event) => explanation.write(notification, event.target.value)}
          />
          <Button type="submit" small busy={isBusy(notification.id)}>
            Send
          </Button>
        </Form>
      )}
    </>
  );
}
