import { type ReactNode, useActionState, useEffect, useRef } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';

type EarlyFormProps = {
  submitLabel: string;
  /** Sends what was typed. Gives the sentence that tells why it failed, or null. */
  onSend: (typed: (name: string) => string) => Promise<string | null>;
  children: ReactNode;
};

/**
 * A form that can be filled in and sent before the page's script has loaded. It sends its fields by their names, and the
 * boxes keep their own text, so what a person or the browser's password store has filled in by then counts, and so does a
 * press on the button.
 */
export function EarlyForm({ submitLabel, onSend, children }: EarlyFormProps) {
  const isUnderWay = useRef(false);
  const isGone = useIsGone();
  const [{ attempt, failure }, send, isSending] = useActionState(
    async (last: { attempt: number; failure: string | null }, fields: FormData) => {
      const failure = await onSend((name) => String(fields.get(name) ?? ''));
      isUnderWay.current = false;
      if (failure && isGone()) showMessage(failure, { title: submitLabel });
      return { attempt: last.attempt + 1, failure };
    },
    { attempt: 0, failure: null },
  );

  const form = useRestWhileSending<HTMLFormElement>(isSending);

  /** React keeps every press, also those before the page's script has loaded, and would send them one by one. */
  const sendOnce = (fields: FormData) => {
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    send(fields);
  };

  useEffect(() => {
    // React empties a form after its action; here a refusal must leave everything as typed.
    const keepFields = (event: Event) => event.preventDefault();
    const { current } = form;
    current?.addEventListener('reset', keepFields);
    return () => current?.removeEventListener('reset', keepFields);
  }, [form]);

  return (
    <form ref={form} action={sendOnce} className="flex flex-col gap-4">
      {children}
      {failure && (
        // A new strip for each attempt, so that the same refusal is read out again.
        <Notice key={attempt} tone="error">
          {failure}
        </Notice>
      )}
      <Button type="submit" tone="primary" busy={isSending} className="mt-1 min-h-11 w-full">
        {submitLabel}
      </Button>
    </form>
  );
}
