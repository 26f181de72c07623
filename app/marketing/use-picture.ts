import { useEffect, useState } from 'react';

/**
 * A picture of a record, which can be replaced by a chosen file: what is shown, and what is to be uploaded. `begun` is a
 * file that was chosen for it already.
 */
export function usePicture(stored: string | null | undefined, begun: File | null = null) {
  const [file, setFile] = useState(begun);
  /** Of the last file that was chosen, also once that is saved. */
  const [preview, setPreview] = useState(() => begun && previewOf(begun));

  // Its memory is given back when another file takes its place.
  useEffect(() => () => URL.revokeObjectURL(preview?.address ?? ''), [preview]);

  return {
    file,
    address: preview?.address ?? (stored || null),
    choose: (chosen: File) => {
      setFile(chosen);
      setPreview(previewOf(chosen));
    },
    /** The file is stored now, and isn't sent again. */
    settle: (sent: File | null) => setFile((current) => (current === sent ? null : current)),
  };
}

const previewOf = (file: File) => ({ file, address: URL.createObjectURL(file) });

export type Picture = ReturnType<typeof usePicture>;
