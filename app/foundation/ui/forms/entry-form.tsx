import { Check } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { type Answer, failureText } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';

const SAVED_MARK_MS = 4000;

type EntryFormProps<Typed, Entry> = {
  title: string;
  /** What stands in it at first, and again when it has been saved. */
  defaults: Typed;
  /** Null while something is missing, which `missing` asks for. */
  read: (typed: Typed) => Entry | null;
  missing: string;
  /** The lists that it can't do without: it is sent only once they are there. */
  needs?: readonly unknown[];
  send: (entry: Entry) => Promise<Answer<unknown>>;
  /** For a refusal without words of its own. */
  refused: string;
  /** Brings the lists that show it. Until then the next entry can be typed, but not sent. */
  onSaved: () => Promise<unknown>;
  /** On its button, after its glyph if it has one. */
  action: string;
  glyph?: ReactNode;
  children: (typed: Typed, change: (part: Partial<Typed>) => void) => ReactNode;
};

/** One of the forms that enter something into the books. */
export function EntryForm<Typed extends object, Entry>(props: EntryFormProps<Typed, Entry>) {
  const { title, defaults, action, glyph, children } = props;
  const [typed, setTyped] = useState(defaults);
  useLeaveGuard(isChanged(defaults, typed), "Your entry hasn't been saved yet.");
  const { run, isBusy } = useBusy();
  // What was entered may show far below the form.
  const saved = useDoneMark(SAVED_MARK_MS);
  const save = async () => {
    const entry = props.read(typed);
    if (!entry) {
      showMessage(props.missing);
      return;
    }
    saved.hide();
    const answer = await props.send(entry);
    // What an entry collides with isn't shown yet either.
    if (answer.ok || answer.isLost || answer.status === 409) run('reload', props.onSaved);
    if (answer.ok) {
      setTyped(defaults);
      saved.show();
    } else {
      showMessage(failureText(answer, props.refused), { title });
    }
  };
  return (
    <Form
      aria-label={title}
      onSubmit={save}
      className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
    >
      <h2 className="font-semibold">{title}</h2>
      <div className="grid grid-cols-2 items-end gap-3">
        {children(typed, (part) => setTyped((before) => ({ ...before, ...part })))}
      </div>
      <div className="mt-auto flex items-center gap-3">
        <Button
          type="submit"
          tone="primary"
          disabled={props.needs?.includes(undefined)}
          busy={isBusy()}
          busyText={action}
        >
          {glyph}
          {action}
        </Button>
        <span role="status" className="text-green-800">
          {saved.isShown && (
            <span className="inline-flex items-center gap-1">
              <Check className="size-4" aria-hidden /> Saved
            </span>
          )}
        </span>
      </div>
    </Form>
  );
}
