/*
 * Renders the way from first contact to daily use as an ordered list of three steps, which fade in
 * from left to right on a wide screen.
 */
import { FadeIn } from '../fade-in.tsx';
import { COLUMN, SECTION_HEADING } from '../look.ts';

/**
 * The numbers are written by hand and serve as React keys, so a step put in between means
 * renumbering those after it. As strings they keep their leading zero.
 */
const STEPS = [
  {
    number: '01',
    title: 'Book a demo or request a trial',
    text: 'Tell us about your shop: flex, digital, offset or a mix.',
  },
  {
    number: '02',
    title: 'We set it up with your real jobs',
    text: 'We load your own products and your workflow, so you start with what you know.',
  },
  {
    number: '03',
    title: 'Run production day to day',
    text: 'Jobs, accounts, CRM and dispatch take the place of spreadsheets and WhatsApp chats.',
  },
];

/**
 * `FadeIn` sits inside the `li`, so that the `ol` has list items as its direct children. The
 * delays are 0, 100 and 200.
 */
export function Steps() {
  return (
    <section className={`${COLUMN} py-24 phone:py-16`}>
      <FadeIn className="mx-auto max-w-3xl text-center">
        <h2 className={SECTION_HEADING}>From spreadsheets to a running system, in three steps</h2>
      </FadeIn>
      <ol className="mt-12 grid gap-10 desk:grid-cols-3 phone:mt-10">
        {STEPS.map(({ number, title, text }, place) => (
          <li key={number}>
            <FadeIn delay={place * 100} className="border-brand border-t-2 pt-5">
              <p className="font-extrabold text-5xl text-slate-900 tracking-tight">{number}</p>
              <h3 className="mt-4 font-bold text-slate-900 text-xl">{title}</h3>
              <p className="mt-2 text-slate-600 leading-relaxed">{text}</p>
            </FadeIn>
          </li>
        ))}
      </ol>
    </section>
  );
}
