/*
 * Renders the pricing page: heading, a link to the free trial, the plans and a note on the prices.
 * The page itself holds no state; it hands `PLANS` to `PricingToggle`, which keeps the chosen
 * period and plan.
 */
import { ArrowRight } from 'lucide-react';
import { FadeIn } from '../fade-in.tsx';
import { COLUMN, LEAD, PAGE_HEADING, TEXT_LINK } from '../look.ts';
import { pageTexts } from '../page-texts.ts';
import { PLANS } from './plans.ts';
import { PricingToggle } from './pricing-toggle.tsx';

/**
 * 'Pricing' becomes the first part of the browser title, while a shared link still shows the
 * product's texts.
 */
export const meta = () => pageTexts({ name: 'Pricing', description: 'Simple, transparent pricing.' });

/**
 * Plans are passed in as a prop, so the toggle draws whatever list it is given.
 */
export default function PricingPage() {
  return (
    <div className={`${COLUMN} flex flex-col gap-10 py-16 phone:py-12`}>
      <FadeIn className="flex flex-col items-center gap-4 text-center">
        <h1 className={PAGE_HEADING}>Choose your plan</h1>
        <p className={LEAD}>Simple, transparent pricing. Final numbers not locked yet.</p>
        <a href="/suite/start-free" className={TEXT_LINK}>
          Start with a 14-day free trial, no card required
          <ArrowRight className="size-4 shrink-0" aria-hidden />
        </a>
      </FadeIn>
      <PricingToggle plans={PLANS} />
      <p className="mx-auto max-w-2xl text-balance text-center text-slate-600 text-sm">
        Prices shown above are indicative while we finalize plans. Talk to us on WhatsApp for current numbers for your
        shop.
      </p>
    </div>
  );
}
