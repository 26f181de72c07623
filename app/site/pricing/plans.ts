/**
 * Holds the plans on offer and the rule that turns a monthly price into the one shown for the
 * chosen period.
 */
export type SitePlan = {
  /**
   * Must be unique: it is the React key of the card and tells which plan is chosen.
   */
  id: string;
  name: string;
  tagline: string;
  /** In whole rupees; null where the price is given on request. */
  priceMonthlyInr: number | null;
  /** The plan that most should take. */
  highlight: boolean;
  /**
   * Each line is also its own React key, so none may occur twice within a plan.
   */
  features: readonly string[];
};

export type BillingPeriod = 'monthly' | 'annual';

/**
 * Cards appear in this order, and the texts "Everything in Starter" and "Everything in Growth"
 * depend on it.
 */
export const PLANS: readonly SitePlan[] = [
  {
    id: 'starter',
    name: 'Starter',
    tagline: 'For a single shop getting off spreadsheets and WhatsApp.',
    priceMonthlyInr: 1999,
    highlight: false,
    features: ['Production tracking', 'Accounts & invoicing', 'Up to 3 team seats', 'Email support'],
  },
  {
    id: 'growth',
    name: 'Growth',
    tagline: 'For a shop actively growing sales and repeat business.',
    priceMonthlyInr: 4999,
    highlight: true,
    features: [
      'Everything in Starter',
      'CRM + WhatsApp automation',
      'Dispatch & courier integration',
      'Loyalty & rewards',
      'Up to 10 team seats',
      'Priority support',
    ],
  },
  {
    id: 'business',
    name: 'Business',
    tagline: 'For multi-location or high-volume operations.',
    priceMonthlyInr: null,
    highlight: false,
    features: [
      'Everything in Growth',
      'Sales team learning + virtual-CEO insights',
      'Call compliance',
      'Unlimited seats',
      'Dedicated onboarding',
    ],
  },
];

/** Who pays for a year pays for ten of its months. */
export function pricePerMonth({ priceMonthlyInr }: SitePlan, period: BillingPeriod): number | null {
  // A price on request stays null for either period, so callers must handle null before they
  // calculate with the result.
  if (priceMonthlyInr === null || period === 'monthly') return priceMonthlyInr;
  // Ten months are spread over twelve and rounded to whole rupees: 1999 gives 19990 / 12 =
  // 1665.83, shown as 1666.
  return Math.round((10 * priceMonthlyInr) / 12);
}
