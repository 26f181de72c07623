/*
 * Draws one message box as a modal alert and turns the ways of leaving it into `answer`: true for
 * the yes button, a choice or Enter in the one-line field, false for the no button or a dismissal.
 * Typed text and choices don't travel with that answer; `field.onChange` and `onChoose` hand them
 * over before it. The dialog stays open for as long as it is mounted, so the parent has to stop
 * rendering the box once it is answered.
 */
import { Dialog } from 'radix-ui';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { askToClose, type MessageBox } from '#app/foundation/ui/messages/message-box.ts';
import { useClosing } from '#app/foundation/ui/presses/use-closing.ts';
import { useFocusBack } from './focus-back.ts';
import { MessageBoxField } from './message-box-field.tsx';

type MessageBoxDialogProps = {
  box: MessageBox;
  /** Gets the focus back, when that isn't what has it now: boxes that come one after another have the first one's. */
  opener?: Element;
};

const TEXT = 'whitespace-pre-line break-words px-5 pb-4 font-normal text-slate-800 text-sm';

export function MessageBoxDialog({ box, opener }: MessageBoxDialogProps) {
  const { title, text, question, field, choices, answer } = box;
  const focusBack = useFocusBack(opener);
  // Undefined when the box has no field, and then no `MessageBoxField` is drawn. An empty string
  // still draws one, hence the check against undefined further down.
  const [typed, setTyped] = useState(field?.value);
  // Without a field both sides are undefined, so a plain message never counts as changed.
  const isChanged = typed !== field?.value;
  // A message is read before it goes.
  const closing = useClosing(() => !question || isChanged);
  // A dialog needs a name; without a title that is the text itself.
  const Text = title ? Dialog.Description : Dialog.Title;
  return (
    <Dialog.Root open onOpenChange={(open) => !open && answer(false)}>
      <Dialog.Portal>
        <Dialog.Overlay className="erp-sheet-backdrop" {...closing.overlay}>
          <Dialog.Content
            role="alertdialog"
            className="erp-sheet not-sheet:max-w-md"
            {...(!title && { 'aria-describedby': undefined })}
            {...closing.content}
            onEscapeKeyDown={async (event) => {
              // With nothing typed Radix goes on to close, and `onOpenChange` answers false.
              if (!isChanged) return;
              // Has to come before the `await`: Radix looks at the event as soon as the handler
              // first yields, and would close the box while the person is still being asked.
              event.preventDefault();
              // When the person decides to stay, nothing is answered and the typed text remains.
              if (await askToClose()) answer(false);
            }}
            onOpenAutoFocus={(event) => {
              // Keeps Radix from focusing the first element it finds, which could be one of the
              // choices.
              event.preventDefault();
              firstStop(event.currentTarget as HTMLElement, question?.danger || choices !== undefined)?.focus();
            }}
            onCloseAutoFocus={focusBack}
          >
            {title && <Dialog.Title className="px-5 pt-5 font-semibold text-base text-slate-900">{title}</Dialog.Title>}
            <Text className={classNames(TEXT, title ? 'pt-2' : 'pt-5')}>{text}</Text>
            {field && typed !== undefined && (
              <MessageBoxField
                label={text}
                multiline={field.multiline}
                value={typed}
                onChange={(value) => {
                  setTyped(value);
                  // The owner of the box needs the text as well, since `answer(true)` carries
                  // none.
                  field.onChange(value);
                }}
                onEnter={() => answer(true)}
              />
            )}
            {choices && (
              <div className="flex flex-col gap-2 px-5 pb-2">
                {choices.map(({ name, onChoose }) => (
                  <Button
                    key={name}
                    className="justify-start py-1.5 text-left"
                    onClick={() => {
                      // Before the answer, so that the choice is already known when the box is
                      // settled.
                      onChoose();
                      answer(true);
                    }}
                  >
                    {name}
                  </Button>
                ))}
              </div>
            )}
            <div className="erp-sheet-actions flex justify-end gap-2 px-5 pt-3 pb-4">
              {question && <Button onClick={() => answer(false)}>{question.no}</Button>}
              <Button tone={question?.danger ? 'danger' : choices ? 'plain' : 'primary'} onClick={() => answer(true)}>
                {question?.yes ?? 'OK'}
              </Button>
            </div>
          </Dialog.Content>
        </Dialog.Overlay>
      </Dialog.Portal>
    </Dialog.Root>
  );
}

/** Where the answer is typed, else the button that answers: "Cancel" when a slip on another one would do harm. */
function firstStop(box: HTMLElement, isDangerous = false): HTMLElement | undefined {
  const field = box.querySelector<HTMLInputElement | HTMLTextAreaElement>('input, textarea');
  // Typing replaces what it begins with.
  field?.select();
  // The no button comes first in the row and the yes button last: index 0 is the harmless one, -1
  // the one that confirms. A lone OK is both. The choices stand outside this row and are never
  // picked.
  return field ?? [...box.querySelectorAll<HTMLElement>('.erp-sheet-actions button')].at(isDangerous ? 0 : -1);
}
