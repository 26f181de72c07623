import { AlertDialog } from 'radix-ui';
import { Button } from './button.tsx';
import { focusBackTo } from './focus-back.ts';
import type { MessageBox } from './message-box.ts';
import { MessageBoxField } from './message-box-field.tsx';

type MessageBoxDialogProps = {
  box: MessageBox;
  /** What had the focus before the box came, and gets it back. */
  opener: Element | null;
};

export function MessageBoxDialog({ box: { text, question, field, answer }, opener }: MessageBoxDialogProps) {
  return (
    <AlertDialog.Root open onOpenChange={(open) => !open && answer(false)}>
      <AlertDialog.Portal>
        <AlertDialog.Overlay className="erp-sheet-backdrop">
          <AlertDialog.Content
            className="erp-sheet max-w-md"
            aria-describedby={undefined}
            onOpenAutoFocus={(event) => {
              event.preventDefault();
              firstStop(event.currentTarget as HTMLElement, question?.danger)?.focus();
            }}
            onCloseAutoFocus={focusBackTo(opener)}
          >
            <AlertDialog.Title className="whitespace-pre-line break-words px-5 pt-5 pb-4 font-normal text-slate-800 text-sm">
              {text}
            </AlertDialog.Title>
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
  return field ?? [...box.querySelectorAll('button')].at(isDangerous ? 0 : -1);
}
