/*
 * Draws the plan cards under a switch between monthly and annual prices. `PricingToggle` owns both
 * pieces of state, the period and the chosen plan, and passes them down; the switch and the cards
 * only report presses back through callbacks. Each card works out its price from the period with
 * `pricePerMonth` and leaves the wording to `Price`.
 */
import { Check, Star } from 'lucide-react';
import { useState } from 'react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { RestUntilAlive } from '#app/foundation/ui/loading/rest-until-alive.tsx';
import { whatsappLink } from '../brand.ts';
import { buttonLink } from '../look.ts';
import { type BillingPeriod, pricePerMonth, type SitePlan } from './plans.ts';

/** The plans side by side, with their prices by the month or by the year. */
export function PricingToggle({ plans }: { plans: readonly SitePlan[] }) {
  // Kept above the cards, so that one switch changes all prices at once. It is separate from the
  // choice below, which therefore survives a change of period.
  const [period, setPeriod] = useState<BillingPeriod>('monthly');
  // One id for the whole group means that choosing a plan releases the one before. Null matches no
  // plan, so nothing is marked at first; pressing the chosen card again leaves it chosen.
  const [chosenId, setChosenId] = useState<string | null>(null);
  return (
    <RestUntilAlive>
      <PeriodSwitch period={period} onChange={setPeriod} />
      <div className="grid gap-6 desk:grid-cols-3 phone:grid-cols-1 phone:gap-8">
        {plans.map((plan) => (
          <PlanCard
            key={plan.id}
            plan={plan}
            period={period}
            isChosen={plan.id === chosenId}
            onChoose={() => setChosenId(plan.id)}
          />
        ))}
      </div>
    </RestUntilAlive>
  );
}

/**
 * Holds no state of its own: it shows the `period` it is given and asks for the other one when
 * pressed.
 */
function PeriodSwitch({ period, onChange }: { period: BillingPeriod; onChange: (period: BillingPeriod) => void }) {
  // Drives the colour, the place of the knob and `aria-checked` together, so what is seen and what
  // is announced agree. The knob moves by 20px, just the room left in a track of 48px after 4px of
  // padding on each side and the 20px knob. The invisible `after` adds 8px all round, which makes
  // the 28px track 44px high to a finger.
  const isAnnual = period === 'annual';
  // Gives the word for the current period more weight; it is called with opposite values for the
  // two words, so exactly one stands out.
  const word = (isCurrent: boolean) => (isCurrent ? 'font-semibold text-slate-900' : 'text-slate-500');
  return (
    <div className="flex flex-wrap items-center justify-center gap-3">
      <span className={word(!isAnnual)}>Monthly</span>
      <button
        type="button"
        role="switch"
        aria-checked={isAnnual}
        aria-label="Toggle annual billing"
        onClick={() => onChange(isAnnual ? 'monthly' : 'annual')}
        className={classNames(
          'relative h-7 w-12 shrink-0 rounded-full p-1 transition-colors after:absolute after:-inset-2',
          isAnnual ? 'bg-brand' : 'bg-slate-500',
        )}
      >
        <span
          className={classNames('block size-5 rounded-full bg-white transition-transform', isAnnual && 'translate-x-5')}
        />
      </button>
      <span className={word(isAnnual)}>Annual</span>
      <span className="rounded-full bg-emerald-100 px-3 py-1 font-semibold text-emerald-800 text-xs">
        2 months free
      </span>
    </div>
  );
}

/**
 * `isChosen` is the visitor's choice, while `highlight` inside the plan is our recommendation. A
 * card can have both, and the choice then decides the outline.
 */
type PlanCardProps = { plan: SitePlan; period: BillingPeriod; isChosen: boolean; onChoose: () => void };

/**
 * All of the card presses the button in its heading, which is stretched over it, and only the link lies above that. Under
 * the pointer the card is drawn higher, while the place that feels the pointer stays: else its lower edge would tremble.
 */
function PlanCard({ plan, period, isChosen, onChoose }: PlanCardProps) {
  const { name, tagline, highlight, features } = plan;
  // Computed on each render from the current period, so no second copy of the price can fall out
  // of step with the switch.
  const price = pricePerMonth(plan, period);
  // The outer `article` carries `group` and stays still while the inner box rises by 4px. The
  // button's `after` then reaches 6px below the box, which covers the gap left at the bottom. That
  // layer is placed against the inner box, the nearest `relative` ancestor; making the button or
  // its heading `relative` would shrink it to the name. The link needs its own `relative` to lie
  // above the layer, and since it is not inside the button, it calls `onChoose` itself.
  return (
    <article className="group">
      <div
        className={classNames(
          'relative flex h-full flex-col gap-6 rounded-3xl border bg-white p-7 transition duration-200 group-hover:-translate-y-1',
          isChosen && 'border-brand shadow-xl outline-2 outline-brand outline-offset-2',
          !isChosen && (highlight ? 'border-brand shadow-xl' : 'border-slate-200 shadow-sm'),
        )}
      >
        {highlight && (
          <p className="absolute inset-x-0 -top-3.5 mx-auto flex w-fit items-center gap-1.5 rounded-full bg-brand px-3 py-1 font-semibold text-white text-xs">
            <Star className="size-3.5 fill-current" aria-hidden />
            Most popular
          </p>
        )}
        <div>
          <h2 className="font-bold text-2xl text-slate-900">
            <button
              type="button"
              aria-pressed={isChosen}
              onClick={onChoose}
              className="after:absolute after:inset-0 after:rounded-3xl focus-visible:outline-none focus-visible:after:outline-2 focus-visible:after:outline-slate-500 focus-visible:after:outline-offset-2 group-hover:after:-bottom-1.5"
            >
              {name}
            </button>
          </h2>
          <p className="mt-1 text-slate-600">{tagline}</p>
        </div>
        <Price price={price} isAnnual={period === 'annual'} />
        <ul className="flex flex-1 flex-col gap-3 text-slate-700">
          {features.map((feature) => (
            <li key={feature} className="flex gap-2.5">
              <Check className="mt-1 size-4 shrink-0 text-brand-dark" aria-hidden />
              {feature}
            </li>
          ))}
        </ul>
        <a
          href={whatsappLink(`Hi! I'm interested in the ${name} plan.`)}
          target="_blank"
          rel="noopener noreferrer"
          onClick={onChoose}
          className={classNames(buttonLink(highlight ? 'filled' : 'outlined'), 'relative')}
        >
          Talk to us
        </a>
      </div>
    </article>
  );
}

/** As high with the line of the year as without it, so that the switch moves nothing. */
function Price({ price, isAnnual }: { price: number | null; isAnnual: boolean }) {
  // With Tailwind's default sizes the two lines take 36 + 4 + 20 = 60px, which is `min-h-15`, and
  // 40 + 4 + 20 = 64px from `lg` on, which is `min-h-16`. Change the text sizes and these heights
  // together. The price is compared with null and not tested for truth, so a price of 0 would
  // still be shown as an amount. Without a price there is no line for the year either.
  return (
    <div className="min-h-15 lg:min-h-16">
      <p className="font-extrabold text-3xl text-slate-900 tracking-tight lg:text-4xl">
        {price === null ? (
          'Contact us'
        ) : (
          <>
            {formatMoney(price, 'none')}
            <span className="font-medium text-base text-slate-600 tracking-normal">/mo</span>
          </>
        )}
      </p>
      {price !== null && isAnnual && (
        <p className="mt-1 text-slate-600 text-sm">Billed {formatMoney(12 * price, 'none')}/year</p>
      )}
    </div>
  );
}
