import { X } from 'lucide-react';
import { Dialog as RadixDialog } from 'radix-ui';
import type { FormEvent, ReactNode } from 'react';
import { classNames } from './class-names.ts';
import { useFocusBack } from './focus-back.ts';
import { IconButton } from './icon-button.tsx';

const WIDTHS = { small: 'max-w-md', medium: 'max-w-2xl', large: 'max-w-5xl' } as const;

export type DialogProps = {
  title: ReactNode;
  /** Called on the cross, Escape and a press beside the dialog. */
  onClose: () => void;
  /** Keeps the dialog open on Escape and outside presses, so that typed text isn't lost by a slip. */
  keepOpen?: boolean;
  width?: keyof typeof WIDTHS;
  /** The last row of buttons. */
  actions?: ReactNode;
  /** Makes the dialog a form that Enter and a submit button send. */
  onSubmit?: () => void;
  children: ReactNode;
};

/** What `Dialog` shows once its code is there. */
export function DialogWindow({ title, onClose, keepOpen, width = 'small', actions, onSubmit, children }: DialogProps) {
  const focusBack = useFocusBack();
  const holdOpen = keepOpen ? (event: Event) => event.preventDefault() : undefined;
  const content = (
    <>
      <div className="flex flex-col gap-4 overflow-y-auto overscroll-contain px-5 pt-1 pb-5">{children}</div>
      {actions && (
        <div className="erp-sheet-actions flex shrink-0 flex-wrap justify-end gap-2 border-slate-200 border-t px-5 py-3">
          {actions}
        </div>
      )}
    </>
  );
  return (
    <RadixDialog.Root open onOpenChange={(open) => !open && onClose()}>
      <RadixDialog.Portal>
        <RadixDialog.Overlay className="erp-sheet-backdrop">
          <RadixDialog.Content
            aria-describedby={undefined}
            className={classNames('erp-sheet flex flex-col overflow-hidden', WIDTHS[width])}
            onEscapeKeyDown={holdOpen}
            onInteractOutside={holdOpen}
            onCloseAutoFocus={focusBack}
          >
            <header className="flex shrink-0 items-center justify-between gap-3 px-5 py-3">
              <RadixDialog.Title className="font-semibold text-base text-slate-900">{title}</RadixDialog.Title>
              <IconButton label="Close" onClick={onClose} className="-mr-2">
                <X className="size-4" aria-hidden />
              </IconButton>
            </header>
            {onSubmit ? (
              <form onSubmit={submitWith(onSubmit)} className="flex min-h-0 flex-col">
                {content}
              </form>
            ) : (
              content
            )}
          </RadixDialog.Content>
        </RadixDialog.Overlay>
      </RadixDialog.Portal>
    </RadixDialog.Root>
  );
}

function submitWith(onSubmit: () => void) {
  return (event: FormEvent) => {
    event.preventDefault();
    // A form inside a dialog must not send the form of the page around it.
    event.stopPropagation();
    onSubmit();
  };
}
