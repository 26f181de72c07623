import { type ComponentProps, type ReactNode, useRef } from 'react';
import { EarlyForm } from '#app/foundation/ui/early-form.tsx';
import { Field } from '#app/foundation/ui/field.tsx';

type MailFormProps = {
  submitLabel: string;
  /** Tells what the button above it does. */
  hint: string;
  /** The address of a mail that holds what was typed: see `mail-draft.ts`. */
  mail: (typed: (name: string) => string) => string;
  /** Its boxes, which keep their own text. */
  children: ReactNode;
};

/** Presses within this time are one: a double click, or all that came before the script did. */
const ONE_PRESS_MS = 1000;

/** Opens the visitor's own mail program with what was typed, and keeps it: nobody knows whether the mail is sent then. */
export function MailForm({ submitLabel, hint, mail, children }: MailFormProps) {
  const pressedAt = useRef(Number.NEGATIVE_INFINITY);
  return (
    <div className="[&_button]:rounded-full [&_button]:font-semibold [&_button]:text-base">
      <EarlyForm
        submitLabel={submitLabel}
        onSend={async (typed) => {
          const now = performance.now();
          if (now - pressedAt.current > ONE_PRESS_MS) window.location.href = mail(typed);
          pressedAt.current = now;
          return null;
        }}
      >
        {children}
      </EarlyForm>
      <p className="mt-3 text-balance text-center text-slate-600 text-sm">{hint}</p>
    </div>
  );
}

const LABEL = '[&>label]:text-sm';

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
