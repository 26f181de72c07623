/*
 * Draws a controlled text box that holds no text of its own and passes each edit up through
 * `onChange`. Only the one-line form calls `onEnter`; in the textarea Enter begins a new line, so
 * that answer takes a button.
 */
import type { ChangeEvent } from 'react';

type MessageBoxFieldProps = {
  /** The question, read out with the field. */
  label: string;
  multiline: boolean;
  value: string;
  onChange: (value: string) => void;
  onEnter: () => void;
};

/** Where the answer to `askText` is typed. */
export function MessageBoxField({ label, multiline, value, onChange, onEnter }: MessageBoxFieldProps) {
  const attributes = {
    'aria-label': label,
    className: 'field-box',
    value,
    onChange: ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) => onChange(target.value),
  };
  return (
    <div className="px-5 pb-2">
      {multiline ? (
        <textarea {...attributes} rows={4} />
      ) : (
        <input {...attributes} autoComplete="off" onKeyDown={({ key }) => key === 'Enter' && onEnter()} />
      )}
    </div>
  );
}
