/*
 * Draws a header with the caller's content on the left and a button that switches between English
 * and Hindi; the language itself is held by the caller.
 */
import type { ReactNode } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import type { Language } from './records.ts';
import { TEXTS } from './texts.ts';

export type Spoken = { language: Language; onLanguage: (language: Language) => void };

/** Stands over each view of the academy, and stays in sight on a desk. */
export function AcademyBar({ language, onLanguage, children }: Spoken & { children: ReactNode }) {
  // The button carries the `lang` of the language it leads to, so a screen reader can pronounce
  // its label.
  const other = language === 'en' ? 'hi' : 'en';
  return (
    <header className="layer-page flex flex-wrap items-center gap-3 border-slate-200 border-b bg-white px-4 py-2 phone:px-3 desk:sticky desk:top-(--page-top)">
      {children}
      <Button lang={other} onClick={() => onLanguage(other)} className="ml-auto">
        {TEXTS[language].otherLanguage}
      </Button>
    </header>
  );
}
