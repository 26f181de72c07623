/*
 * Lists the questions with answers that fold out, followed by a way to ask one's own. The entries
 * come from QUESTIONS and keep its order. Folding is left to the browser's details element, so it
 * needs no state or script here, and several answers can be open at once.
 */
import { BRAND_NAME, chat } from '../brand.ts';
import { FadeIn } from '../fade-in.tsx';
import { buttonLink, COLUMN, LEAD, PAGE_HEADING, TEXT_LINK } from '../look.ts';
import { pageTexts } from '../page-texts.ts';
import { QUESTIONS } from '../questions.ts';

/**
 * A function that builds the texts when it is called, with the brand's name filled into the
 * description.
 */
export const meta = () => pageTexts({ name: 'FAQ', description: `Frequently asked questions about ${BRAND_NAME}.` });

/**
 * The classes starting with *: apply to the direct children, so each block is centred and narrowed
 * without saying so itself. The question is the key of its entry, so no two may read the same. The
 * browser's own marker is hidden, and a plus stands in for it: turned by 45 degrees while the
 * entry is open, it reads as a cross. Spreading chat(…) gives the link its address and its own
 * window.
 */
export default function QuestionsPage() {
  return (
    <div className={`${COLUMN} flex flex-col gap-12 py-16 *:mx-auto *:w-full *:max-w-3xl phone:py-12`}>
      <FadeIn className="flex flex-col gap-4 text-center">
        <h1 className={PAGE_HEADING}>Frequently asked questions</h1>
        <p className={LEAD}>
          Everything to know about {BRAND_NAME}: printing billing, production tracking and cloud ERP for print
          businesses.
        </p>
      </FadeIn>
      <FadeIn className="divide-y divide-slate-200 rounded-3xl border border-slate-200">
        {QUESTIONS.map(({ question, answer }) => (
          <details key={question} className="group">
            <summary className="flex cursor-pointer list-none items-center justify-between gap-4 rounded-3xl px-6 py-5 font-semibold text-lg text-slate-900 hover:text-brand-dark phone:px-5 [&::-webkit-details-marker]:hidden">
              {question}
              <span
                className="shrink-0 font-normal text-3xl text-brand-dark leading-none transition-transform duration-200 group-open:rotate-45"
                aria-hidden
              >
                +
              </span>
            </summary>
            <p className="px-6 pb-6 text-slate-600 leading-relaxed phone:px-5">{answer}</p>
          </details>
        ))}
      </FadeIn>
      <FadeIn className="flex flex-col items-center gap-3 rounded-3xl bg-slate-50 p-10 text-center phone:p-6">
        <h2 className="font-bold text-2xl text-slate-900">Still have questions?</h2>
        <p className="text-slate-600">We respond directly, no ticket queue.</p>
        <div className="mt-3 flex flex-wrap items-center justify-center gap-x-6 gap-y-2">
          <a {...chat(`Hi! I have a question about ${BRAND_NAME}.`)} className={buttonLink('filled')}>
            Ask on WhatsApp
          </a>
          <a href="/suite/about" className={TEXT_LINK}>
            Contact us
          </a>
        </div>
      </FadeIn>
    </div>
  );
}
