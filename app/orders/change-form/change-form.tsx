import type { ReactNode } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FormBar } from '#app/foundation/ui/forms/form-bar.tsx';
import { findEntry, useNextBox } from '#app/foundation/ui/forms/use-next-box.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { LeaveButton } from './leave-button.tsx';

/** Something that keeps a form from being sent. */
export type Problem = {
  message: string;
  /** The box that mends it: its `data-entry`. */
  entry?: string;
};

/** How the focus goes through the form: `goOn` after a choice from a list, `goTo` to a box that comes with the change. */
export type Steps = Pick<ReturnType<typeof useNextBox>, 'goOn' | 'goTo'>;

type ChangeFormProps = {
  /** What it began with and what stands there now: who leaves is asked when they differ. */
  opened: object;
  edited: object;
  /** In the order in which they are told. */
  problems: readonly Problem[];
  /** The `data-entry` of boxes that nobody must fill in, but that the way through the form shouldn't miss. */
  open?: readonly string[];
  /** Called when there is no problem left. */
  onSend: () => Promise<unknown>;
  /** For a request that begins after `onSend` has ended. */
  busy?: boolean;
  /** What the button says, and what while it sends. */
  submit: [text: string, busyText: string];
  /** Stands beside the buttons, always in sight. */
  totals?: ReactNode;
  children: (steps: Steps) => ReactNode;
};

/** The form of a page that changes an order. It is left for the order list. */
export function ChangeForm({
  opened,
  edited,
  problems,
  open = [],
  onSend,
  busy,
  submit: [text, busyText],
  totals,
  children,
}: ChangeFormProps) {
  useLeaveGuard(isChanged(opened, edited), "Your changes to this order haven't been saved yet.");
  const { onKeyDown, ...steps } = useNextBox(() => ({
    missing: problems.flatMap(({ entry }) => entry ?? []),
    open: [...open],
  }));
  const send = async () => {
    const [problem] = problems;
    if (!problem) return onSend();
    // The message gives the focus back to the box that mends it.
    if (problem.entry) findEntry(problem.entry)?.focus();
    showMessage(problem.message);
  };
  return (
    <Form busy={busy} onSubmit={send} onKeyDown={onKeyDown} className="flex flex-col gap-3">
      {children(steps)}
      <FormBar>
        {totals}
        <LeaveButton>Cancel</LeaveButton>
        <Button type="submit" tone="primary" busyText={busyText}>
          {text}
        </Button>
      </FormBar>
    </Form>
  );
}
