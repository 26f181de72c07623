import { X } from 'lucide-react';
import { Dialog as RadixDialog } from 'radix-ui';
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Form } from '#app/foundation/ui/form.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { askQuestion, askToClose } from '#app/foundation/ui/messages/message-box.ts';
import { hasTypedText } from '#app/foundation/ui/page/typing.ts';
import { holdLayout } from '#app/foundation/ui/page/use-media-query.ts';
import { COMES_UNASKED } from '#app/foundation/ui/presses/comes-unasked.ts';
import { useClosing } from '#app/foundation/ui/presses/use-closing.ts';
import { isResting, whenRested } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { noteUnsaved } from '#app/foundation/ui/unsaved/unsaved-work.ts';
import { isBesideDialogs } from './beside-dialogs.ts';
import { useFocusBack } from './focus-back.ts';
import { keepFocus } from './keep-focus.ts';
import { useFirstField } from './use-first-field.ts';
import { useWindowChanges } from './use-window-changes.ts';

const WIDTHS = {
  small: 'not-sheet:max-w-md',
  medium: 'not-sheet:max-w-2xl',
  large: 'not-sheet:max-w-5xl',
  full: 'not-sheet:max-w-7xl',
} as const;

const ON_ITS_WAY = "This is still being saved. If you close it now, you won't see whether that worked.";

export type DialogProps = {
  title: ReactNode;
  /** A sentence under the title. */
  subtitle?: ReactNode;
  /** A button that stays in sight beside it, and one before it, as for the record after this one and the one before. */
  titleAction?: ReactNode;
  beforeTitle?: ReactNode;
  /** A strip over the title. */
  topBar?: ReactNode;
  /** Called on the cross, Escape and a press beside the dialog. */
  onClose: () => void;
  /**
   * Whether a slip would lose something: Escape then asks before it closes the dialog, and a press beside it does
   * nothing. The dialog sees for itself what was typed or chosen in it. This is for one that saves at once or bit by bit,
   * or has only filters; a sentence tells of another loss.
   */
  unsaved?: boolean | string;
  /** It has its text again when it is opened again, so Escape needn't ask. Its page does, with `useKeptText`. */
  keepsText?: boolean;
  /**
   * For a window that comes by itself, and doesn't come again once it is closed: what closing it means. Its cross asks
   * then, as Escape does. It takes no press at first, since that was meant for what it covers.
   */
  unasked?: string | false;
  width?: keyof typeof WIDTHS;
  /** As high as it can be from the start: what comes late then moves neither its buttons nor what is there already. */
  steady?: boolean;
  /**
   * Stands at the right edge, as high as the window, for what is looked at beside the page; on phones it is a sheet like
   * any other. The focus is on the sheet, not in its first field, so that no stray key changes what one only reads.
   */
  side?: boolean;
  /** Marks in red what can't be undone. */
  danger?: boolean;
  /** The last row of buttons. */
  actions?: ReactNode;
  /** Makes the dialog a `Form`, which Enter and a submit button send. */
  onSubmit?: () => Promise<unknown>;
  /** For a `Form` whose record is still busy with an earlier one. */
  busy?: boolean;
  children: ReactNode;
};

/** What `Dialog` shows once its code is there. */
export function DialogWindow(props: DialogProps) {
  const { title, subtitle, titleAction, beforeTitle, topBar, onClose, unsaved, keepsText, unasked } = props;
  const { width = 'small', steady, side, danger, actions, onSubmit, busy, children } = props;
  useEffect(holdLayout, []);
  const focusBack = useFocusBack();
  const entries = useWindowChanges();
  const firstField = useFirstField({ onWindow: side, onTouch: entries.note });
  const whatIsLost = () => unsaved ?? entries.haveChanged();
  const closing = useClosing(() => Boolean(unasked || whatIsLost()));
  // The browser's Back and a reload leave the page from under it.
  const tellLoss = useEffectEvent(() => {
    if (keepsText || (unsaved === undefined && !hasTypedText())) return '';
    const lost = whatIsLost();
    return lost === true ? "What you typed in this window hasn't been saved yet." : lost || '';
  });
  useEffect(() => noteUnsaved(() => tellLoss(), false), []);

  const question = useRef<AbortController>(null);
  // What was saved meanwhile closes the dialog, and needs no answer.
  useEffect(() => () => question.current?.abort(), []);
  const leave = async (lost: boolean | string = false) => {
    const asked = new AbortController();
    question.current = asked;
    const { signal } = asked;
    const area = firstField.ref.current;
    if (area && isResting(area)) {
      // A window that is still open then has something to say, as a refusal.
      const stopWaiting = whenRested(area, () => asked.abort());
      const isAgreed = await askQuestion(ON_ITS_WAY, { yes: 'Close', no: 'Wait', signal });
      stopWaiting();
      if (!isAgreed) return;
    } else if (lost) {
      if (!(await askToClose(lost === true ? undefined : lost, signal))) return;
    }
    onClose();
  };
  const content = (
    <>
      <div ref={keepFocus} className="flex grow flex-col gap-4 overflow-y-auto overscroll-contain px-5 pt-1 pb-5">
        <Boundary>{children}</Boundary>
      </div>
      {actions && (
        <div className="erp-sheet-actions flex shrink-0 flex-wrap justify-end gap-2 border-slate-200 border-t px-5 py-3">
          {actions}
        </div>
      )}
    </>
  );
  return (
    <RadixDialog.Root open onOpenChange={(open) => !open && leave()}>
      <RadixDialog.Portal>
        <RadixDialog.Overlay className="erp-sheet-backdrop" {...closing.overlay}>
          <RadixDialog.Content
            aria-describedby={undefined}
            className={classNames(
              'erp-sheet flex flex-col overflow-hidden outline-none',
              side ? 'erp-sheet-side' : WIDTHS[width],
              steady && 'not-sheet:h-[90dvh] sheet:h-full',
              danger && 'border-2 border-red-600',
            )}
            style={unasked ? COMES_UNASKED : undefined}
            {...firstField}
            {...closing.content}
            onEscapeKeyDown={(event) => {
              event.preventDefault();
              if (!isBesideDialogs(event.target)) leave(unasked || (!keepsText && whatIsLost()));
            }}
            onCloseAutoFocus={focusBack}
          >
            {topBar}
            <header className="flex shrink-0 items-center justify-between gap-3 px-5 py-3">
              {beforeTitle}
              <div className={classNames('min-w-0', beforeTitle ? 'flex-1' : '')}>
                <RadixDialog.Title
                  className={classNames('font-semibold text-base', danger ? 'text-red-800' : 'text-slate-900')}
                >
                  {title}
                </RadixDialog.Title>
                {subtitle && <p className="text-slate-500 text-xs">{subtitle}</p>}
              </div>
              {titleAction && <div className="ml-auto">{titleAction}</div>}
              <IconButton label="Close" onClick={() => leave(unasked)} className="-mr-2">
                <X className="size-4" aria-hidden />
              </IconButton>
            </header>
            {onSubmit ? (
              <Form onSubmit={onSubmit} busy={busy} className="flex min-h-0 grow flex-col">
                {content}
              </Form>
            ) : (
              content
            )}
          </RadixDialog.Content>
        </RadixDialog.Overlay>
      </RadixDialog.Portal>
    </RadixDialog.Root>
  );
}
