import { AlertDialog } from 'radix-ui';
import { Button } from './button.tsx';
import { focusBackTo } from './focus-back.ts';
import type { MessageBox } from './message-box.ts';

type MessageBoxDialogProps = {
  box: MessageBox;
  /** What had the focus before the box came, and gets it back. */
  opener: Element | null;
};

export function MessageBoxDialog({ box: { text, question, answer }, opener }: MessageBoxDialogProps) {
  return (
    <AlertDialog.Root open onOpenChange={(open) => !open && answer(false)}>
      <AlertDialog.Portal>
        <AlertDialog.Overlay className="erp-sheet-backdrop">
          <AlertDialog.Content
            className="erp-sheet max-w-md"
            aria-describedby={undefined}
            onCloseAutoFocus={focusBackTo(opener)}
          >
            <AlertDialog.Title className="whitespace-pre-line break-words px-5 pt-5 pb-4 font-normal text-slate-800 text-sm">
              {text}
            </AlertDialog.Title>
            <div className="erp-sheet-actions flex justify-end gap-2 px-5 pt-3 pb-4">
              {question && <Button onClick={() => answer(false)}>{question.no}</Button>}
              <Button tone={question?.danger ? 'danger' : 'primary'} autoFocus onClick={() => answer(true)}>
                {question?.yes ?? 'OK'}
              </Button>
            </div>
          </AlertDialog.Content>
        </AlertDialog.Overlay>
      </AlertDialog.Portal>
    </AlertDialog.Root>
  );
}
