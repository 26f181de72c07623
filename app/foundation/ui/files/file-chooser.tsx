import { Paperclip } from 'lucide-react';
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';

type FileChooserProps = {
  /** What the caller holds; the record of an uploaded file will do. */
  file: File | { name: string } | null;
  onChange: (file: File | null) => void;
  /** The offered types: ".xls,.xlsx,.csv" or "image/*,.pdf". */
  accept?: string;
  id?: string;
  /** Receives the hidden file field. */
  inputRef?: Ref<HTMLInputElement>;
  buttonLabel?: string;
  emptyText?: string;
  hideName?: boolean;
  small?: boolean;
  className?: string;
  /** In place of the paperclip. */
  icon?: ReactNode;
  disabled?: boolean;
};

/** Picks one file and shows its name. The caller holds the file. */
export function FileChooser({
  file,
  onChange,
  accept,
  id,
  inputRef,
  buttonLabel = 'Choose file',
  emptyText = 'No file chosen',
  hideName,
  small,
  className = '',
  icon,
  disabled,
}: FileChooserProps) {
  const input = useRef<HTMLInputElement>(null);
  useImperativeHandle(inputRef, () => input.current as HTMLInputElement, []);

  // An emptied field reports the same file again.
  const isEmpty = !file;
  useEffect(() => {
    if (isEmpty && input.current) input.current.value = '';
  }, [isEmpty]);

  return (
    <div className={classNames('flex min-w-0 items-center gap-2', className)}>
      <input
        ref={input}
        id={id}
        type="file"
        accept={accept}
        disabled={disabled}
        hidden
        onChange={(event) => onChange(event.target.files?.[0] ?? null)}
      />
      <Button
        small={small}
        disabled={disabled}
        className="phone:text-base touch:text-base"
        onClick={() => {
          if (!input.current) return;
          // A caller that never took the file, or refused it, still gets it the next time.
          if (!file) input.current.value = '';
          input.current.click();
        }}
      >
        {icon ?? <Paperclip size={small ? 12 : 14} aria-hidden />} {buttonLabel}
      </Button>
      {!hideName && (
        <span
          title={file?.name}
          className={classNames(
            'min-w-0 truncate',
            small ? 'text-xs' : 'text-sm',
            file ? 'text-slate-700' : 'text-slate-500',
          )}
        >
          {file?.name ?? emptyText}
        </span>
      )}
    </div>
  );
}
