import { type ComponentProps, type ReactNode, type SubmitEvent, useRef } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { buttonLink } from './look.ts';
import { withoutText } from './mail-draft.ts';

type MailFormProps = {
  submitLabel: string;
  /** Tells what the button above it does. */
  hint: string;
  /** The address of a mail that holds what was typed: see `mail-draft.ts`. */
  mail: (typed: (name: string) => string) => string;
  /** Its boxes, which keep their own text. */
  children: ReactNode;
};

/** Presses within this time are one: a double click opens one mail. */
const ONE_PRESS_MS = 1000;

/**
 * Opens the visitor's own mail program with what was typed, and keeps it: nobody knows whether the mail is sent then.
 * Before the page's script has come, and where it never does, the browser itself puts the boxes into the mail, each after
 * its name.
 */
export function MailForm({ submitLabel, hint, mail, children }: MailFormProps) {
  const pressedAt = useRef(Number.NEGATIVE_INFINITY);

  const openMail = (event: SubmitEvent<HTMLFormElement>) => {
    event.preventDefault();
    const fields = new FormData(event.currentTarget);
    const now = performance.now();
    if (now - pressedAt.current > ONE_PRESS_MS) {
      window.location.href = mail((name) => String(fields.get(name) ?? ''));
    }
    pressedAt.current = now;
  };

  return (
    <form
      action={withoutText(mail(() => ''))}
      method="post"
      encType="text/plain"
      onSubmit={openMail}
      className="flex flex-col gap-4"
    >
      {children}
      <button type="submit" className={classNames(buttonLink('filled'), 'mt-1 w-full')}>
        {submitLabel}
      </button>
      <p className="text-balance text-center text-slate-600 text-sm">{hint}</p>
    </form>
  );
}

const LABEL = '[&>label]:text-sm';

/** Its name stands before its text in a mail that the browser writes. */
export function MailField({ label, ...input }: ComponentProps<'input'> & { label: string }) {
  return (
    <Field label={label} className={LABEL}>
      {(box) => <input {...input} {...box} className="field-box min-h-11 text-base" />}
    </Field>
  );
}

export function MessageBox({ label, name }: { label: string; name: string }) {
  return (
    <Field label={label} className={LABEL}>
      {(box) => <textarea {...box} name={name} rows={4} className="field-box text-base" />}
    </Field>
  );
}
