/*
 * Puts the sections of the home page in their order from top to bottom; each brings its own
 * content and spacing.
 */
import { pageTexts } from '../page-texts.ts';
import { BuiltForPrinting } from './built-for-printing.tsx';
import { Closing } from './closing.tsx';
import { CoreFeatures } from './core-features.tsx';
import { Figures } from './figures.tsx';
import { FirstQuestions } from './first-questions.tsx';
import { Founder } from './founder.tsx';
import { Hero } from './hero.tsx';
import { Steps } from './steps.tsx';

/**
 * The word 'home' selects the fixed product texts instead of a title built from a page name.
 */
export const meta = () => pageTexts('home');

export default function SiteHomePage() {
  return (
    <>
      <Hero />
      <Figures />
      <CoreFeatures />
      <BuiltForPrinting />
      <Steps />
      <Founder />
      <FirstQuestions />
      <Closing />
    </>
  );
}
