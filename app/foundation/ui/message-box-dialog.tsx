/*
 * Draws one message or question as a modal dialog and passes the outcome to the box's `answer`:
 * true from the last button or Enter in a one-line field, false from the other button or Escape.
 * It is held open as long as it is mounted, so whoever renders it must take it out once answered.
 * Focus goes inside on opening and back to `opener` on closing.
 */
import { AlertDialog } from 'radix-ui';
import { Button } from './button.tsx';
import { classNames } from './class-names.ts';
import { focusBackTo } from './focus-back.ts';
import type { MessageBox } from './message-box.ts';
import { MessageBoxField } from './message-box-field.tsx';

const TEXT = 'whitespace-pre-line break-words px-5 pb-4 font-normal text-slate-800 text-sm';

type MessageBoxDialogProps = {
  box: MessageBox;
  /** What had the focus before the box came, and gets it back. */
  opener: Element | null;
};

export function MessageBoxDialog({ box: { title, text, question, field, answer }, opener }: MessageBoxDialogProps) {
  // A dialog needs a name; without a title that is the text itself.
  const Text = title ? AlertDialog.Description : AlertDialog.Title;
  return (
    <AlertDialog.Root open onOpenChange={(open) => !open && answer(false)}>
      <AlertDialog.Portal>
        <AlertDialog.Overlay className="erp-sheet-backdrop">
          <AlertDialog.Content
            className="erp-sheet not-sheet:max-w-md"
            {...(!title && { 'aria-describedby': undefined })}
            onOpenAutoFocus={(event) => {
              // Without this Radix would place the focus itself, over the choice of `firstStop`.
              event.preventDefault();
              firstStop(event.currentTarget as HTMLElement, question?.danger)?.focus();
            }}
            onCloseAutoFocus={focusBackTo(opener)}
          >
            {title && (
              <AlertDialog.Title className="px-5 pt-5 font-semibold text-base text-slate-900">
                {title}
              </AlertDialog.Title>
            )}
            <Text className={classNames(TEXT, title ? 'pt-2' : 'pt-5')}>{text}</Text>
            {field && <MessageBoxField field={field} label={text} onEnter={() => answer(true)} />}
            <div className="erp-sheet-actions flex justify-end gap-2 px-5 pt-3 pb-4">
              {question && <Button onClick={() => answer(false)}>{question.no}</Button>}
              <Button tone={question?.danger ? 'danger' : 'primary'} onClick={() => answer(true)}>
                {question?.yes ?? 'OK'}
              </Button>
            </div>
          </AlertDialog.Content>
        </AlertDialog.Overlay>
      </AlertDialog.Portal>
    </AlertDialog.Root>
  );
}

/** Where the answer is typed, else the button that answers: "Cancel" when the other one destroys something. */
function firstStop(box: HTMLElement, isDangerous = false): HTMLElement | undefined {
  const field = box.querySelector<HTMLElement>('input, textarea');
  // Relies on the order in which the buttons are drawn: with "Cancel" and "Delete", a dangerous
  // question starts at index 0, "Cancel", and any other at -1, the confirming one. A plain message
  // has a single button, which is both.
  return field ?? [...box.querySelectorAll('button')].at(isDangerous ? 0 : -1);
}
