/*
 * Closes the home page with a coloured panel that repeats the invitation to begin, using the same
 * `StartButtons` as the hero.
 */
import { BRAND_NAME } from '../brand.ts';
import { FadeIn } from '../fade-in.tsx';
import { COLUMN } from '../look.ts';
import { StartButtons } from './hero.tsx';

/**
 * `onColour` has to go with the `bg-brand` ground: without it the first button would be filled in
 * that same colour.
 */
export function Closing() {
  return (
    <section className={`${COLUMN} pb-24 phone:pb-16`}>
      <FadeIn className="flex flex-col items-center gap-6 rounded-3xl bg-brand px-8 py-16 text-center text-white phone:px-6 phone:py-12">
        <h2 className="max-w-2xl text-balance font-extrabold text-4xl leading-tight tracking-tight phone:text-[min(1.875rem,9vw)]">
          Start growing your printing business with {BRAND_NAME}
        </h2>
        <p className="max-w-xl text-balance text-lg">
          Let us show you a live demo on workflows like your own, with jobs like the ones on your floor today.
        </p>
        <StartButtons onColour />
      </FadeIn>
    </section>
  );
}
