import { Eye, EyeOff, Lock, type LucideIcon, Mail } from 'lucide-react';
import { type ComponentProps, type ReactNode, useId, useState } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';

/** What phones must not "mend" while an address or a visible password is typed. */
const AS_TYPED = { autoCapitalize: 'none', autoCorrect: 'off', spellCheck: false } as const;

type EntryFieldProps = Omit<ComponentProps<'input'>, 'id' | 'className'> & {
  label: string;
  glyph: LucideIcon;
  /** A link that belongs to the field: beside its label, on touch screens under its box. */
  link?: ReactNode;
  /** A button at the right end of the box. */
  button?: ReactNode;
};

export function EntryField({ label, glyph: Glyph, link, button, ...input }: EntryFieldProps) {
  const id = useId();
  return (
    <div className="grid grid-cols-[1fr_auto] items-center gap-y-1.5">
      <label htmlFor={id} className="font-medium text-slate-700 text-sm">
        {label}
      </label>
      <div className="relative col-span-2 row-start-2">
        <Glyph className="pointer-events-none absolute inset-y-0 left-3 my-auto size-4 text-slate-400" aria-hidden />
        <input
          {...input}
          id={id}
          // Some browsers show passwords with a button of their own, which would stand under ours.
          className={classNames('field-box min-h-11 pl-9.5', button ? 'pr-11 [&::-ms-reveal]:hidden' : false)}
        />
        {button && (
          <div className="absolute inset-y-0 right-1 flex items-center phone:right-0 touch:right-0">{button}</div>
        )}
      </div>
      {link && (
        <div className="col-start-2 row-start-1 text-sm phone:col-span-full phone:row-start-3 phone:-my-1.5 phone:justify-self-end touch:col-span-full touch:row-start-3 touch:-my-1.5 touch:justify-self-end">
          {link}
        </div>
      )}
    </div>
  );
}

export function EmailField(props: Pick<ComponentProps<'input'>, 'enterKeyHint' | 'defaultValue'>) {
  return (
    <EntryField
      label="Email"
      glyph={Mail}
      type="email"
      name="email"
      required
      placeholder="you@company.com"
      autoComplete="email"
      {...AS_TYPED}
      {...props}
    />
  );
}

/** A password that can be shown while it is typed. */
export function PasswordField(props: Pick<EntryFieldProps, 'autoComplete' | 'enterKeyHint' | 'minLength' | 'link'>) {
  const [isShown, setShown] = useState(false);
  const Glyph = isShown ? EyeOff : Eye;
  return (
    <EntryField
      label="Password"
      glyph={Lock}
      type={isShown ? 'text' : 'password'}
      name="password"
      required
      placeholder="••••••••"
      {...AS_TYPED}
      {...props}
      button={
        <IconButton
          label="Show password"
          title={isShown ? 'Hide password' : 'Show password'}
          aria-pressed={isShown}
          onClick={() => setShown(!isShown)}
        >
          <Glyph className="size-4" aria-hidden />
        </IconButton>
      }
    />
  );
}
