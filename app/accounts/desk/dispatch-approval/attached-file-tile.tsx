import { useEffect, useMemo, useState } from 'react';
import { isPdf, openableFile } from './attached-file.ts';

/** A small view of a file that the agent attached, which opens it in a new tab. */
export function AttachedFileTile({ label, file }: { label: string; file: string }) {
  const address = useFileAddress(file);
  const look = 'grid size-24 place-items-center overflow-hidden rounded-lg border border-slate-200 bg-slate-50';
  const tile = isPdf(file) ? (
    <span className="font-semibold text-red-700">PDF</span>
  ) : (
    <img src={file} alt={label} className="size-full object-cover" />
  );
  return (
    <figure className="flex flex-col gap-1">
      <figcaption className="font-medium text-slate-600 text-xs">{label}</figcaption>
      {address ? (
        <a href={address} target="_blank" rel="noopener noreferrer" aria-label={`Open ${label}`} className={look}>
          {tile}
        </a>
      ) : (
        <span className={look}>{tile}</span>
      )}
    </figure>
  );
}

/** Browsers open no data URL in a tab, so the file gets an address of its own for as long as it is shown. */
function useFileAddress(file: string): string | null {
  const openable = useMemo(() => openableFile(file), [file]);
  const [blobAddress, setBlobAddress] = useState<string | null>(null);
  const blob = openable && 'blob' in openable ? openable.blob : null;
  useEffect(() => {
    if (!blob) return;
    const address = URL.createObjectURL(blob);
    setBlobAddress(address);
    return () => {
      setBlobAddress(null);
      URL.revokeObjectURL(address);
    };
  }, [blob]);
  return openable && 'address' in openable ? openable.address : blobAddress;
}
