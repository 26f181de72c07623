/*
 * Renders the head of the home page, with headline, lead and buttons beside a picture, and
 * provides `StartButtons`, which the closing section uses too. The buttons lead to the trial page
 * and to a chat, and their look depends on the ground they stand on.
 */
import { ArrowRight } from 'lucide-react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { chat } from '../brand.ts';
import { FadeIn } from '../fade-in.tsx';
import { buttonLink, COLUMN, LEAD } from '../look.ts';
import { Picture } from '../picture.tsx';
import pressFloor from '../pictures/press-floor.svg';

/**
 * The text comes in first and the picture follows after a delay of 100. The picture is not `lazy`,
 * since it is among the first things a visitor sees.
 */
export function Hero() {
  return (
    <section className="bg-radial-[at_80%_0%] from-brand-pale to-white to-70%">
      <div
        className={`${COLUMN} grid items-center gap-12 pt-20 pb-16 desk:grid-cols-[1.1fr_1fr] phone:gap-10 phone:pt-12 phone:pb-12`}
      >
        <FadeIn className="flex flex-col items-start gap-6">
          <h1 className="text-balance font-extrabold text-6xl text-slate-900 leading-[1.05] tracking-tight phone:text-[min(2.6rem,11vw)]">
            The ERP built for printing businesses, <span className="text-brand">not adapted for one.</span>
          </h1>
          <p className={LEAD}>
            Production tracking, accounts, CRM, WhatsApp automation and dispatch, all in one place, built around how a
            print shop actually runs.
          </p>
          <StartButtons />
        </FadeIn>
        <FadeIn delay={100}>
          <Picture
            src={pressFloor}
            alt="Print shop production floor"
            caption="A print shop running on Quenvale, not a demo dataset."
          />
        </FadeIn>
      </div>
    </section>
  );
}

/** The two ways to begin, at the head of the page and at its end. */
export function StartButtons({ onColour = false }: { onColour?: boolean }) {
  // Both looks shift by one step on a coloured ground: the trial goes from filled to outlined, the
  // demo from outlined to clear. The trial button thus stays the stronger of the two in either
  // place. Centring is added only there, because the hero aligns its content to the left.
  return (
    <div className={classNames('flex flex-wrap gap-3', onColour && 'justify-center')}>
      <a href="/suite/start-free" className={buttonLink(onColour ? 'outlined' : 'filled')}>
        Start free trial
        <ArrowRight className="size-4" aria-hidden />
      </a>
      <a {...chat()} className={buttonLink(onColour ? 'clear' : 'outlined')}>
        Book a demo
      </a>
    </div>
  );
}
