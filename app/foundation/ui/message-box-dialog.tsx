import { AlertDialog } from 'radix-ui';
import { useState } from 'react';
import { Button } from './button.tsx';
import type { MessageBox } from './message-box.ts';

export function MessageBoxDialog({ box: { text, question, answer } }: { box: MessageBox }) {
  const [opener] = useState(() => document.activeElement);
  return (
    <AlertDialog.Root open onOpenChange={(open) => !open && answer(false)}>
      <AlertDialog.Portal>
        <AlertDialog.Overlay className="erp-sheet-backdrop">
          <AlertDialog.Content
            className="erp-sheet max-w-md"
            aria-describedby={undefined}
            onCloseAutoFocus={(event) => {
              // By itself the dialog would select the text of the box it came over, and the next key replace it.
              if (!(opener instanceof HTMLInputElement && opener.isConnected)) return;
              event.preventDefault();
              opener.focus({ preventScroll: true });
            }}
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
