import { type ReactNode, useEffect, useRef } from 'react';

type ResultsColumnProps = {
  result: object | null | undefined;
  /** Stand in its place on wide screens while there is no result. */
  icon: string;
  hint: string;
  children: ReactNode;
};

/** What came of the last calculation. It stays in view while the form beside it scrolls. */
export function ResultsColumn({ result, icon, hint, children }: ResultsColumnProps) {
  if (!result) {
    return (
      <div className="hidden place-items-center gap-2 rounded-xl border-2 border-slate-300 border-dashed p-16 text-slate-500 lg:grid">
        <span className="text-4xl">{icon}</span>
        {hint}
      </div>
    );
  }
  return (
    <Revealed className="flex min-w-0 flex-col gap-4 max-lg:min-h-[calc(100dvh-var(--page-top)-var(--head-bar)-var(--page-bottom)-2rem)] lg:sticky lg:top-[calc(var(--page-top)+var(--head-bar)+1rem)] lg:max-h-[calc(100dvh-var(--page-top)-var(--head-bar)-2rem)] lg:overflow-y-auto">
      {children}
    </Revealed>
  );
}

/** Comes into view as it appears, where it would stand below the fold. */
export function Revealed({ className, children }: { className?: string; children: ReactNode }) {
  const box = useRef<HTMLDivElement>(null);
  useEffect(() => {
    box.current?.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
  }, []);
  return (
    <div ref={box} className={className}>
      {children}
    </div>
  );
}
