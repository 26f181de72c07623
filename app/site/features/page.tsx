/*
 * Renders the page that lists the whole feature set in two groups of cards. The first group comes
 * from the shared `CORE_FEATURES`, the second from a list kept here, and both go through
 * `FeatureCard` inside a `FadeIn`. `Group` supplies the heading and the grid, while the page picks
 * the number of columns and the matching rhythm of delays.
 */
import { Boxes, ChartLine, Gift, GraduationCap, IdCard, PhoneCall } from 'lucide-react';
import type { ReactNode } from 'react';
import { BRAND_NAME } from '../brand.ts';
import { CORE_FEATURES } from '../core-features.ts';
import { FadeIn } from '../fade-in.tsx';
import { FeatureCard } from '../feature-card.tsx';
import { COLUMN, LEAD, PAGE_HEADING } from '../look.ts';
import { pageTexts } from '../page-texts.ts';

/**
 * Each entry is spread straight into `FeatureCard`, so its keys must be names of that card's
 * props. The title is also the React key and must not occur twice.
 */
const FURTHER_FEATURES = [
  { title: 'Loyalty & rewards', text: 'Points-based rewards for repeat customers.', Glyph: Gift },
  {
    title: 'Sales team learning',
    text: 'Keep your sales team sharp with streaks and structured learning.',
    Glyph: GraduationCap,
  },
  {
    title: 'Virtual CEO insights',
    text: 'A daily read on how the business is actually doing.',
    Glyph: ChartLine,
  },
  {
    title: 'Call compliance',
    text: 'Cross-check call logs against customer tags automatically.',
    Glyph: PhoneCall,
  },
  {
    title: 'Paper & material inventory',
    text: "Know what's in stock before you promise a delivery date.",
    Glyph: Boxes,
  },
  { title: 'HR & attendance', text: 'Agreements, ID verification, attendance, handled.', Glyph: IdCard },
];

/**
 * React Router reads this export for the head of the page.
 */
export const meta = () =>
  pageTexts({
    name: 'Features',
    description: `Everything included in ${BRAND_NAME}, from production tracking to virtual-CEO insights.`,
  });

/**
 * The remainder in each delay equals the column of the card on a wide screen, so every row starts
 * afresh: with two columns, places 0, 1, 2, 3 give 0, 100, 0, 100. Change the divisor together
 * with the column class of its group.
 */
export default function FeaturesPage() {
  return (
    <div className={`${COLUMN} flex flex-col gap-16 py-16 phone:gap-12 phone:py-12`}>
      <FadeIn className="flex max-w-3xl flex-col gap-5">
        <h1 className={PAGE_HEADING}>Built for the full run of a printing business</h1>
        <p className={LEAD}>
          {BRAND_NAME} covers the core workflows that hurt every day, plus the depth you need once your business scales.
        </p>
      </FadeIn>
      <Group label="Core" columns="desk:grid-cols-2">
        {CORE_FEATURES.map((feature, place) => (
          <FadeIn key={feature.title} delay={(place % 2) * 100}>
            <FeatureCard {...feature} className="border-red-100 bg-brand-pale" />
          </FadeIn>
        ))}
      </Group>
      <Group label="Also included" columns="desk:grid-cols-3">
        {FURTHER_FEATURES.map((feature, place) => (
          <FadeIn key={feature.title} delay={(place % 3) * 100}>
            <FeatureCard {...feature} className="border-slate-200 bg-white" />
          </FadeIn>
        ))}
      </Group>
    </div>
  );
}

/**
 * `columns` takes a whole class name, because Tailwind only generates classes it finds written out
 * in the source; one pieced together from a number would have no style.
 */
function Group({ label, columns, children }: { label: string; columns: string; children: ReactNode }) {
  return (
    <section>
      <h2 className="mb-6 font-bold text-brand-dark">{label}</h2>
      <div className={`grid gap-6 ${columns}`}>{children}</div>
    </section>
  );
}
