import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { classNames } from '#app/foundation/ui/class-names.ts';

const PLACE = 'desk:size-6 desk:touch:size-10';

/** A glyph in the table; on cards a large target with a word under it. */
const LOOK = classNames(
  PLACE,
  'relative inline-flex items-center justify-center rounded-md hover:bg-slate-200 disabled:opacity-40',
  'phone:min-h-12 phone:flex-1 phone:flex-col phone:gap-0.5 phone:rounded-lg',
);

const TONES = { plain: 'text-slate-600 hover:text-slate-900', amber: 'text-amber-700', red: 'text-red-700' };

type StripButtonProps = {
  /** The tooltip and accessible name. */
  label: string;
  /** The word of it that cards show. */
  word: string;
  /** For what opens something under the order. */
  isOpen?: boolean;
  tone?: keyof typeof TONES;
  disabled?: boolean;
  className?: string;
  onClick: () => void;
  children: ReactNode;
};

export function StripButton({ label, word, isOpen, tone = 'plain', className, children, ...rest }: StripButtonProps) {
  return (
    <button
      type="button"
      {...rest}
      aria-label={label}
      title={label}
      aria-expanded={isOpen}
      className={classNames(LOOK, TONES[tone], 'aria-expanded:bg-slate-200', className)}
    >
      {children}
      <Word text={word} />
    </button>
  );
}

export function StripLink({
  label,
  word,
  to,
  children,
}: Pick<StripButtonProps, 'label' | 'word' | 'children'> & { to: string }) {
  return (
    <Link to={to} aria-label={label} title={label} className={classNames(LOOK, TONES.plain)}>
      {children}
      <Word text={word} />
    </Link>
  );
}

/** Tells something, and can't be pressed. */
export function StripMark({ label, word, children }: Pick<StripButtonProps, 'label' | 'word' | 'children'>) {
  return (
    <span role="img" aria-label={label} title={label} className={classNames(LOOK, TONES.amber, 'hover:bg-transparent')}>
      {children}
      <Word text={word} />
    </span>
  );
}

/** Keeps the place of an action that an order doesn't have. */
export function NoAction() {
  return <span className={classNames(PLACE, 'phone:hidden')} />;
}

function Word({ text }: { text: string }) {
  return (
    <span aria-hidden className="text-[11px] leading-tight desk:hidden">
      {text}
    </span>
  );
}
