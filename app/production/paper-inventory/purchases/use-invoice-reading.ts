import { useCallback, useEffect, useRef, useState } from 'react';
import { type ReadInvoice, readInvoice } from './read-invoice.ts';

export type InvoiceImage = {
  file: File;
  /** Shows the picture. */
  url: string;
  state: 'reading' | 'found' | 'done';
};

/** The chosen picture of an invoice, and what the service makes of it. Only the latest one is read to its end. */
export function useInvoiceReading(onRead: (reading: ReadInvoice) => void) {
  const [image, setImage] = useState<InvoiceImage | null>(null);
  const running = useRef<AbortController>(null);

  const stop = useCallback(() => {
    running.current?.abort();
    setImage((latest) => latest && { ...latest, state: latest.state === 'reading' ? 'done' : latest.state });
  }, []);

  const url = image?.url;
  useEffect(() => (url ? () => URL.revokeObjectURL(url) : undefined), [url]);
  useEffect(() => () => running.current?.abort(), []);

  return {
    image,
    read: async (file: File) => {
      running.current?.abort();
      const reader = new AbortController();
      running.current = reader;
      const chosen = { file, url: URL.createObjectURL(file) };
      setImage({ ...chosen, state: 'reading' });
      const reading = await readInvoice(file, reader.signal);
      if (reader.signal.aborted) return;
      setImage({ ...chosen, state: reading.lines.length > 0 ? 'found' : 'done' });
      onRead(reading);
    },
    /** What is on its way no longer matters. */
    stop,
  };
}
