import type { ComponentProps } from 'react';
import { classNames } from './class-names.ts';

/** A lesser action in the midst of text or under a list, which looks like a link. */
export function LinkButton({ className, ...rest }: ComponentProps<'button'>) {
  return (
    <button
      type="button"
      {...rest}
      className={classNames(
        'inline-flex items-center gap-1 rounded font-medium underline decoration-slate-400 underline-offset-4 hover:decoration-current disabled:opacity-50 phone:min-h-11 touch:min-h-11',
        className,
      )}
    />
  );
}
