import { useCallback, useEffect, useState } from 'react';
import { createPortal } from 'react-dom';

const SHOWN_MS = 4200;

/** One text at a time that says what a change did. A new one stands as long as any. */
export function useToast() {
  const [toast, setToast] = useState<{ text: string } | null>(null);
  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(() => setToast(null), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [toast]);
  return { text: toast?.text, show: useCallback((text: string) => setToast({ text }), []) };
}

/** Above every sheet. It is there before its first text, or no screen reader would say that one. */
export function Toast({ text }: { text: string | undefined }) {
  return createPortal(
    <div
      aria-live="polite"
      className="layer-select-sheet pointer-events-none fixed inset-x-4 bottom-6 flex justify-center phone:bottom-[calc(var(--bottom-bar)+1rem)]"
    >
      {text && (
        <p className="max-w-lg break-words rounded-lg bg-slate-900 px-4 py-2.5 text-sm text-white shadow-lg">{text}</p>
      )}
    </div>,
    document.body,
  );
}
