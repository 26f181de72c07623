/**
 * Finds the menu path to a phone's call recorder setting from the brand that the phone reports.
 * The table is searched from the top, and a brand that matches no entry gets general steps.
 */
const PHONE_APP = 'Phone app → ⋮ → Settings →';

/** Where the recorder's setting is, by what the phone says of its maker; the first match counts. */
const MAKERS: { brands: string[]; steps: string }[] = [
  { brands: ['samsung'], steps: `${PHONE_APP} Record calls → Auto record calls → Calls with unsaved numbers` },
  {
    brands: ['google', 'motorola', 'nokia', 'hmd'],
    steps: `${PHONE_APP} Call recording → Numbers not in your contacts → Always record`,
  },
  {
    brands: ['xiaomi', 'redmi', 'poco'],
    steps: 'Phone app → Settings → Call recording → Record calls automatically → Unknown numbers',
  },
  { brands: ['oneplus', 'oppo', 'realme'], steps: `${PHONE_APP} Call recording → Auto-record → Unknown numbers` },
  { brands: ['vivo', 'iqoo'], steps: `${PHONE_APP} Call recording → Auto record calls → Unknown numbers` },
];

const OTHER_STEPS = 'Phone app → Settings → Call recording → turn on auto recording for unknown / unsaved numbers only';

export function recorderSteps(brand: string): string {
  // Only the reported text is lowercased, so names in the table must be lower case to match. A
  // part is enough: "Samsung Galaxy" finds "samsung".
  const reported = brand.toLowerCase();
  return MAKERS.find(({ brands }) => brands.some((name) => reported.includes(name)))?.steps ?? OTHER_STEPS;
}
