/*
 * Draws the page on which a visitor asks for a trial, either with the form or over WhatsApp. Both
 * ways end in a message that people answer: nothing here creates an account. The page itself only
 * lays out texts, while `WaitlistForm` gathers what is typed and `chat` supplies the attributes of
 * the WhatsApp link.
 */
import { Check } from 'lucide-react';
import { BRAND_NAME, chat } from '../brand.ts';
import { FadeIn } from '../fade-in.tsx';
import { COLUMN, LEAD, PAGE_HEADING, TEXT_LINK } from '../look.ts';
import { pageTexts } from '../page-texts.ts';
import { WaitlistForm } from './waitlist-form.tsx';

/**
 * Each text is its own React key in the list below, so no two may be alike. The length of the
 * trial also stands in the heading and in the WhatsApp message, and has to change in all three
 * places together.
 */
const POINTS = [
  'Full access to production tracking and accounts',
  'CRM + WhatsApp automation',
  '14 days, no card required',
  'Personal setup help, not a self-serve maze',
];

export const meta = () => pageTexts({ name: 'Start free', description: `Start a free trial of ${BRAND_NAME}.` });

export default function StartFreePage() {
  return (
    <div className={`${COLUMN} py-16 phone:py-12`}>
      <FadeIn className="grid items-center gap-12 desk:grid-cols-2 phone:grid-cols-1">
        <div className="flex flex-col items-start gap-6">
          <h1 className={PAGE_HEADING}>
            Try <span className="text-brand">{BRAND_NAME}</span> for 14 days, free
          </h1>
          <p className={LEAD}>
            There's no instant self-serve signup yet. Request a trial below or on WhatsApp and we'll set your account up
            personally, usually the same day.
          </p>
          <ul className="flex flex-col gap-3 text-slate-700">
            {POINTS.map((point) => (
              <li key={point} className="flex gap-3">
                <Check className="mt-0.5 size-5 shrink-0 text-brand-dark" aria-hidden />
                {point}
              </li>
            ))}
          </ul>
          <a {...chat("Hi! I'd like to start the 14-day free trial.")} className={TEXT_LINK}>
            Or start it on WhatsApp instead
          </a>
        </div>
        <section className="rounded-3xl border border-slate-200 bg-white p-10 shadow-slate-900/5 shadow-xl phone:p-6">
          <h2 className="font-bold text-2xl text-slate-900">Request your trial</h2>
          <p className="mt-1 mb-6 text-slate-600">We'll follow up within one business day.</p>
          <WaitlistForm />
        </section>
      </FadeIn>
    </div>
  );
}
