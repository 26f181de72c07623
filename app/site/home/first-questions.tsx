/*
 * Shows the first four entries of the shared `QUESTIONS` with their answers, and links to the page
 * that has them all.
 */
import { ArrowRight } from 'lucide-react';
import { FadeIn } from '../fade-in.tsx';
import { COLUMN, SECTION_HEADING, TEXT_LINK } from '../look.ts';
import { QUESTIONS } from '../questions.ts';

/**
 * Reordering `QUESTIONS` changes what appears here; a shorter list simply shows fewer. Delays run
 * 0, 100, 0, 100, matching the two columns of a wide screen.
 */
export function FirstQuestions() {
  return (
    <section className={`${COLUMN} py-24 phone:py-16`}>
      <FadeIn>
        <h2 className={SECTION_HEADING}>Questions printers usually ask first</h2>
      </FadeIn>
      <div className="mt-10 mb-8 grid gap-x-12 gap-y-10 desk:grid-cols-2 phone:gap-y-8">
        {QUESTIONS.slice(0, 4).map(({ question, answer }, place) => (
          <FadeIn key={question} delay={(place % 2) * 100}>
            <h3 className="font-bold text-slate-900 text-xl">{question}</h3>
            <p className="mt-2 text-slate-600 leading-relaxed">{answer}</p>
          </FadeIn>
        ))}
      </div>
      <a href="/suite/faq" className={TEXT_LINK}>
        See all FAQs
        <ArrowRight className="size-4" aria-hidden />
      </a>
    </section>
  );
}
