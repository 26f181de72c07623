import type { MessageBox } from './message-box.ts';

type MessageBoxFieldProps = {
  field: NonNullable<MessageBox['field']>;
  /** The question, read out with the field. */
  label: string;
  onEnter: () => void;
};

/** Where the answer to `askText` is typed. What it begins with is selected, so that typing replaces it. */
export function MessageBoxField({ field, label, onEnter }: MessageBoxFieldProps) {
  const attributes = {
    'aria-label': label,
    className: 'field-box',
    defaultValue: field.value,
    onFocus: ({ target }: { target: HTMLInputElement | HTMLTextAreaElement }) => target.select(),
    onChange: ({ target }: { target: HTMLInputElement | HTMLTextAreaElement }) => field.onChange(target.value),
  };
  return (
    <div className="px-5 pb-2">
      {field.multiline ? (
        <textarea {...attributes} rows={4} />
      ) : (
        <input {...attributes} autoComplete="off" onKeyDown={({ key }) => key === 'Enter' && onEnter()} />
      )}
    </div>
  );
}
