import { useEffect, useState } from 'react';

/**
 * A picture of a record, which can be replaced by a chosen file: what is shown, and what is to be uploaded.
 */
export function usePicture(stored: string | null | undefined) {
  const [file, setFile] = useState<File | null>(null);
  /** Of the last file that was chosen, also once that is saved. */
  const [preview, setPreview] = useState<{ file: File; address: string } | null>(null);

  // Its memory is given back when another file takes its place.
  useEffect(() => () => URL.revokeObjectURL(preview?.address ?? ''), [preview]);

  return {
    file,
    address: preview?.address ?? (stored || null),
    choose: (chosen: File) => {
      setFile(chosen);
      setPreview({ file: chosen, address: URL.createObjectURL(chosen) });
    },
    /** The file is stored now, and isn't sent again. */
    settle: (sent: File | null) => setFile((current) => (current === sent ? null : current)),
  };
}

export type Picture = ReturnType<typeof usePicture>;
