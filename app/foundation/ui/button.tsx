import { LoaderCircle } from 'lucide-react';
import type { ComponentProps, MouseEvent, ReactNode } from 'react';
import { classNames } from './class-names.ts';
import { useIsOnItsWay } from './form.tsx';
import { clearWrongBoxes, tellWrongBox } from './presses/wrong-boxes.ts';

const TONES = {
  primary: 'bg-brand text-white hover:bg-brand-dark',
  plain: 'border border-slate-300 bg-white text-slate-700 hover:bg-slate-50',
  quiet: 'text-slate-600 hover:bg-slate-100 hover:text-slate-900',
  danger: 'bg-red-700 text-white hover:bg-red-800',
  /** The colours come with `className`, for rows of buttons whose colours carry a sense. */
  own: '',
} as const;

/** Also for a link that stands among buttons. */
export function buttonLook(tone: keyof typeof TONES = 'plain', small = false): string {
  return classNames(
    'inline-flex shrink-0 items-center justify-center gap-1.5 rounded-lg font-medium disabled:cursor-not-allowed disabled:opacity-50',
    small ? 'min-h-8 px-2.5 text-xs' : 'min-h-9 px-3.5 text-sm',
    'phone:min-h-11 touch:min-h-11',
    TONES[tone],
  );
}

type ButtonProps = ComponentProps<'button'> & {
  tone?: keyof typeof TONES;
  small?: boolean;
  /** Rests the button and shows that its work is under way. The submit button of a `Form` knows by itself. */
  busy?: boolean;
  /** What it says meanwhile, such as "Saving...". */
  busyText?: ReactNode;
  /**
   * Outside a form a press does nothing while a box beside the button holds what it doesn't take: see `tellWrongBox`. That
   * is for what acts with those boxes. 'unused' is for what doesn't, as to close, to open something, to turn a page or to
   * set the value itself; 'cleared' for what empties them.
   */
  boxes?: 'unused' | 'cleared';
};

export function Button(props: ButtonProps) {
  const { tone = 'plain', small, busy, busyText, boxes, className, children, disabled, ...rest } = props;
  const isSending = useIsOnItsWay() && rest.type === 'submit';
  const isBusy = busy || isSending;
  const press = (event: MouseEvent<HTMLButtonElement>) => {
    const { currentTarget: button } = event;
    if (busy || (!boxes && !button.form && tellWrongBox(button))) return holdPress(event);
    rest.onClick?.(event);
    if (boxes === 'cleared') clearWrongBoxes(button);
  };
  return (
    <button
      type="button"
      {...rest}
      disabled={disabled}
      // Disabled while it works it would lose the focus. Its form keeps presses away, or else it does so itself.
      aria-disabled={isBusy || rest['aria-disabled'] || undefined}
      onClick={press}
      aria-busy={isBusy || undefined}
      className={classNames(
        buttonLook(tone, small),
        isBusy && 'relative',
        busy && 'cursor-progress opacity-50',
        className,
      )}
    >
      {isBusy && <LoaderCircle className={busyText ? 'size-4 animate-spin' : IN_PLACE} aria-hidden />}
      {(isBusy && busyText) || children}
    </button>
  );
}

/** It takes the place of the button's glyph, or stands in its margin: what stands beside the button doesn't move. */
const IN_PLACE =
  'size-4 animate-spin [&+svg]:hidden [&:not(:has(+svg))]:absolute [&:not(:has(+svg))]:left-0.5 [&:not(:has(+svg))]:size-2.5';

function holdPress(event: MouseEvent): void {
  event.preventDefault();
  event.stopPropagation();
}
