/*
 * Shows the core features on the home page, the first as a wide banner and the others as ordinary
 * cards, followed by a link to the full list. The order of `CORE_FEATURES` therefore decides which
 * feature gets the banner.
 */
import { ArrowRight } from 'lucide-react';
import { CORE_FEATURES } from '../core-features.ts';
import { FadeIn } from '../fade-in.tsx';
import { FeatureCard } from '../feature-card.tsx';
import { COLUMN, SECTION_HEADING, TEXT_LINK } from '../look.ts';

/**
 * The banner spans all three columns on a wide screen, so the cards after it begin a new row. That
 * is why their delay counts from `place - 1`: places 1, 2, 3 give 0, 100, 200.
 */
export function CoreFeatures() {
  return (
    <section className={`${COLUMN} pb-24 phone:pb-16`}>
      <FadeIn className="max-w-3xl">
        <p className="font-bold text-brand-dark">Core features</p>
        <h2 className={SECTION_HEADING}>Everything a print shop juggles across five tools, in one.</h2>
      </FadeIn>
      <div className="my-10 grid gap-6 desk:grid-cols-3 phone:my-8">
        {CORE_FEATURES.map((feature, place) =>
          place === 0 ? (
            <FadeIn key={feature.title} className="desk:col-span-3">
              <FeatureCard
                {...feature}
                className="border-red-100 bg-brand-pale desk:grid desk:grid-cols-[1fr_1.2fr] desk:items-center desk:gap-10 desk:p-10"
              />
            </FadeIn>
          ) : (
            <FadeIn key={feature.title} delay={(place - 1) * 100}>
              <FeatureCard {...feature} className="border-slate-200 bg-white" />
            </FadeIn>
          ),
        )}
      </div>
      <a href="/suite/features" className={TEXT_LINK}>
        See the full feature list
        <ArrowRight className="size-4" aria-hidden />
      </a>
    </section>
  );
}
