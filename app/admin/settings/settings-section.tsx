import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';
import { latinDigits } from '#app/foundation/text/clean-text.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';

type SettingsSectionProps = {
  Glyph: LucideIcon;
  title: string;
  /** For links that lead to it from elsewhere. */
  id?: string;
  /** What it is for. */
  text?: ReactNode;
  /** At the end of the title's line. */
  action?: ReactNode;
  children: ReactNode;
};

/** One of the parts of the settings page, each with a save of its own. */
export function SettingsSection({ Glyph, title, id, text, action, children }: SettingsSectionProps) {
  return (
    <section
      id={id}
      aria-label={title}
      className="flex min-w-0 scroll-mt-(--page-top) flex-col gap-4 rounded-xl border border-slate-200 bg-white p-5 phone:p-3"
    >
      <header className="flex flex-col gap-1">
        <div className="flex flex-wrap items-center justify-between gap-2">
          <h2 className="flex min-w-0 items-center gap-2 font-semibold text-base text-slate-900">
            <Glyph className="size-5 shrink-0 text-slate-500" aria-hidden />
            {title}
          </h2>
          {action}
        </div>
        {text && <p className="text-slate-500">{text}</p>}
      </header>
      {children}
    </section>
  );
}

type SettingsPanelProps = { Glyph?: LucideIcon; title: string; action?: ReactNode; children: ReactNode };

/** A box inside a section. */
export function SettingsPanel({ Glyph, title, action, children }: SettingsPanelProps) {
  return (
    <section aria-label={title} className="flex min-w-0 flex-col gap-3 rounded-lg border border-slate-200 p-3">
      <div className="flex min-h-8 flex-wrap items-center justify-between gap-2">
        <h3 className="flex items-center gap-2 font-medium text-slate-900">
          {Glyph && <Glyph className="size-4 shrink-0 text-slate-500" aria-hidden />}
          {title}
        </h3>
        {action}
      </div>
      {children}
    </section>
  );
}

type SettingsFieldProps = {
  label: string;
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
  type?: 'text' | 'password';
  inputMode?: 'numeric';
};

export function SettingsField({ type = 'text', ...rest }: SettingsFieldProps) {
  return (
    <TextField
      {...rest}
      type={type}
      clean={rest.inputMode === 'numeric' ? latinDigits : undefined}
      // "off" doesn't keep a browser from filling in the password that one signs in with.
      autoComplete={type === 'password' ? 'new-password' : 'off'}
    />
  );
}
