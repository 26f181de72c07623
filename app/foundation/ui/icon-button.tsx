import type { ComponentProps, ReactNode } from 'react';
import { classNames } from './class-names.ts';
import { tellWrongBox } from './presses/wrong-boxes.ts';

type IconButtonProps = Omit<ComponentProps<'button'>, 'aria-label' | 'children'> & {
  /** The accessible name, also the tooltip. */
  label: string;
  /** The glyph, 16 px as a rule. */
  children: ReactNode;
  /** It saves what stands in the boxes beside it, and does nothing while one is wrong: see `tellWrongBox`. */
  asksBoxes?: boolean;
};

/** A button that is only a glyph. Cards of stacked tables recognise it by its class `icon-button`. */
export function IconButton({ label, className, children, asksBoxes, ...rest }: IconButtonProps) {
  return (
    <button
      type="button"
      aria-label={label}
      title={label}
      {...rest}
      onClick={(event) => {
        if (!asksBoxes || !tellWrongBox(event.currentTarget)) rest.onClick?.(event);
      }}
      className={classNames(
        'icon-button inline-flex size-8 shrink-0 items-center justify-center rounded-lg text-slate-500 hover:bg-slate-100 hover:text-slate-900 disabled:cursor-not-allowed disabled:opacity-40 phone:size-11 touch:size-11',
        className,
      )}
    >
      {children}
    </button>
  );
}
