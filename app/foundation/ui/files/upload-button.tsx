import { type ComponentProps, useRef } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';

type UploadButtonProps = Omit<ComponentProps<typeof Button>, 'onClick'> & {
  /** Called with at least one file, also when the same one is picked again. */
  onPick: (files: File[]) => void;
  accept?: string;
  multiple?: boolean;
};

/** A button that picks files and hands them over at once. For a file that stays in a form, see `FileChooser`. */
export function UploadButton({ onPick, accept, multiple, ...rest }: UploadButtonProps) {
  const input = useRef<HTMLInputElement>(null);
  return (
    <>
      <input
        ref={input}
        type="file"
        accept={accept}
        multiple={multiple}
        hidden
        onChange={({ target }) => {
          const files = [...(target.files ?? [])];
          target.value = '';
          if (files.length > 0) onPick(files);
        }}
      />
      <Button boxes="unused" {...rest} onClick={() => input.current?.click()} />
    </>
  );
}
