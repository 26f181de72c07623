/*
 * Renders the founder's quotation, with the speaker named in the caption of the same `figure`,
 * which ties the two together.
 */
import { FadeIn } from '../fade-in.tsx';
import { COLUMN } from '../look.ts';

/**
 * The grey ground lies on the section and the column on the `FadeIn` inside, so the colour reaches
 * both edges of the window.
 */
export function Founder() {
  return (
    <section className="bg-slate-50">
      <FadeIn className={`${COLUMN} py-20 phone:py-14`}>
        <figure className="mx-auto max-w-3xl text-center">
          <blockquote className="text-balance font-semibold text-3xl text-slate-900 leading-snug tracking-tight phone:text-2xl">
            “I built this to run my own print shop. Then I saw other printers fight the same muddle of spreadsheets and
            WhatsApp chats, so I opened it up to them.”
          </blockquote>
          <figcaption className="mt-6 text-slate-600">
            <span className="font-bold text-slate-900">Ivander</span>, Founder, Quenvale
          </figcaption>
        </figure>
      </FadeIn>
    </section>
  );
}
