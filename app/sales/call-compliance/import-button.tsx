/*
 * Draws an upload button with an explanation beside it and hands one picked file to the caller.
 */
import { Upload } from 'lucide-react';
import type { ReactNode } from 'react';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';

type ImportButtonProps = {
  label: string;
  accept: string;
  busy: boolean;
  onPick: (file: File) => void;
  /** What to upload, beside the button. */
  children: ReactNode;
};

/**
 * UploadButton passes a list of files. Just the first goes on to onPick, and an empty list calls
 * nothing, so the caller can count on getting a real File.
 */
export function ImportButton({ label, accept, busy, onPick, children }: ImportButtonProps) {
  return (
    <div className="flex flex-wrap items-center gap-3">
      <UploadButton tone="primary" accept={accept} busy={busy} onPick={([file]) => file && onPick(file)}>
        <Upload className="size-4" aria-hidden /> {label}
      </UploadButton>
      <p className="min-w-0 flex-1 basis-72 text-slate-500 text-sm">{children}</p>
    </div>
  );
}
