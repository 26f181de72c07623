import { X } from 'lucide-react';
import { Dialog as RadixDialog } from 'radix-ui';
import type { FormEvent, ReactNode } from 'react';
import { classNames } from './class-names.ts';
import { IconButton } from './icon-button.tsx';

const WIDTHS = { small: 'max-w-md', medium: 'max-w-2xl', large: 'max-w-5xl' } as const;

type DialogProps = {
  title: ReactNode;
  /** Called on the cross, Escape and a press beside the dialog. */
  onClose: () => void;
  /** Keeps the dialog open on Escape and outside presses, so that typed text isn't lost by a slip. */
  keepOpen?: boolean;
  width?: keyof typeof WIDTHS;
  /** The last row of buttons; on phones it stays in sight. */
  actions?: ReactNode;
  /** Makes the dialog a form that Enter and a submit button send. */
  onSubmit?: () => void;
  children: ReactNode;
};

/**
 * A window over the page; a sheet from the bottom on phones. Render it only while it is open
 * (`{isOpen && <EditSlabDialog />}`): it forgets its state when it closes.
 */
export function Dialog({ title, onClose, keepOpen, width = 'small', actions, onSubmit, children }: DialogProps) {
  const holdOpen = keepOpen ? (event: Event) => event.preventDefault() : undefined;
  const content = (
    <>
      <div className="flex flex-col gap-4 px-5 pb-5">{children}</div>
      {actions && <div className="erp-sheet-actions flex flex-wrap justify-end gap-2 px-5 pt-3 pb-4">{actions}</div>}
    </>
  );
  return (
    <RadixDialog.Root open onOpenChange={(open) => !open && onClose()}>
      <RadixDialog.Portal>
        <RadixDialog.Overlay className="erp-sheet-backdrop">
          <RadixDialog.Content
            aria-describedby={undefined}
            className={classNames('erp-sheet', WIDTHS[width])}
            onEscapeKeyDown={holdOpen}
            onInteractOutside={holdOpen}
          >
            <header className="flex items-center justify-between gap-3 px-5 pt-4 pb-3">
              <RadixDialog.Title className="font-semibold text-base text-slate-900">{title}</RadixDialog.Title>
              <IconButton label="Close" onClick={onClose}>
                <X className="size-4" aria-hidden />
              </IconButton>
            </header>
            {onSubmit ? <form onSubmit={submitWith(onSubmit)}>{content}</form> : content}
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
