/*
 * Prices a calendar job from the master rates. The choices on offer are derived from the rates, a
 * request is checked against those same choices, and the job is then split into press forms whose
 * sheets and sides drive the costs of paper, plates and printing. Everybody gets the price and the
 * description of the job, but the cost lines go to the rate keepers alone. Nothing is stored.
 */
import { paperLabel } from '#app/catalog/rate-calculator/formulas.ts';
import type {
  CalendarEstimate,
  CalendarOptions,
  MasterRates,
  QuoteResult,
} from '#app/catalog/rate-calculator/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { RATE_KEEPERS, sampleMasterRates } from './master-rates.ts';
import { slabCost, total } from './rate-quote-rules.ts';

/**
 * Plates in one set; a set is needed for each printed side of a form. It goes with the '4color'
 * printing rates used below.
 */
const COLORS = 4;

/** What the calendars print on; the parent key leads to the paper rates. */
export const CALENDAR_SIZES = [
  { value: '11x17', label: '11×17"', parent: '1823', printingPaper: '18×23"' },
  { value: '12x18', label: '12×18"', parent: '1925', printingPaper: '19×25"' },
  { value: '10x15', label: '10×15"', parent: '1520', printingPaper: '15×20"' },
];

/** Prices calendars from the master rates. */
export const rateCalendar: Family = (on, store) => {
  const rates = store.use(sampleMasterRates);

  // The options are rebuilt for each request, so a paper that was just added to or removed from
  // the rates is offered or refused at once.
  on('GET', '/rate-calculator/calendar/options', () => calendarOptionsOf(rates));
  on('POST', '/rate-calculator/calendar', ({ body, user }): QuoteResult => {
    // A missing quantity becomes NaN, which the whole-number check below turns down.
    const qty = Number(body?.qty);
    const options = calendarOptionsOf(rates);
    const size = options.sizes.find(({ value }) => value === body?.size);
    const paper = size?.papers.find(({ value }) => value === body.paper);
    const pages = options.pages.find(({ value }) => value === body?.pages);
    const tinning = options.tinning.find(({ value }) => value === body?.tinning);
    // The problems are gathered instead of thrown one by one, so a client learns of them together.
    const problems = [
      !(Number.isInteger(qty) && qty > 0) && 'qty must be a whole number above 0',
      !(size && paper) && 'paper has no rate for this size',
      !pages && 'pages is not known',
      !tinning && 'tinning is not known',
    ].filter((problem) => problem !== false);
    // The separate tests for missing values repeat some of the problems, but they let the compiler
    // know that the four choices exist from here on.
    if (!size || !paper || !pages || !tinning || problems.length) throw new Refusal(400, problems);

    const { first1k = 0, nextK = 0 } = rates.printing?.['4color'] ?? {};
    // Each side of a form is a print run of its own, with its own first thousand. For 1500
    // calendars of 12 pages, a form costs 2 × (1400 + 500) = 3800, and the three forms 11400.
    const forms = formsOf(qty, Number(pages.value)).map((form) => ({
      ...form,
      printCost: form.sides * slabCost(form.sheets, first1k, nextK),
    }));
    const totalSheets = sum(forms.map(({ sheets }) => sheets));
    const plateSets = sum(forms.map(({ sides }) => sides));
    const job: CalendarEstimate = {
      qty,
      sizeLabel: size.label,
      printingPaper: size.printingPaper,
      paperLabel: paper.label,
      pages: pages.value,
      designs: Number(pages.value),
      tinningLabel: tinning.label,
      forms: forms.map(({ printCost: _, ...form }) => form),
      totalSheets,
      printedSides: plateSets,
      colors: COLORS,
      plateSets,
      totalImpressions: sum(forms.map(({ sheets, sides }) => sheets * sides)),
    };

    // The options leave the parent key out of what clients see, so it is looked up again by size.
    const parent = CALENDAR_SIZES.find(({ value }) => value === size.value)?.parent;
    const paperReamRate = rates.paper?.[`${parent}-${paper.value}`] ?? 0;
    const plateRate = rates.plate ?? 0;
    const tinningRate = rates.calendarTinning?.[tinning.value as 'top' | 'topBottom'] ?? 0;
    // The order of these lines matters, because they are unpacked by position right below; `as
    // const` makes the array a tuple so that each of the four is known to exist.
    const breakdown = [
      { label: 'Paper', amount: (totalSheets * paperReamRate) / 500 },
      { label: 'Plates', amount: plateSets * COLORS * plateRate },
      { label: 'Printing', amount: sum(forms.map(({ printCost }) => printCost)) },
      { label: 'Tinning', amount: qty * tinningRate },
    ] as const;
    const [paperLine, plateLine, printingLine, tinningLine] = breakdown;
    const subtotal = total([...breakdown]);
    // A multiplier sent with the request goes before the one in the rates.
    const multiplier = Number(body.multiplier ?? rates.multiplier ?? 0);
    const price = { total: subtotal * multiplier, perPiece: (subtotal * multiplier) / qty, totalQty: qty };
    // Other roles get `job`, whose forms were stripped of `printCost`, and neither the subtotal
    // nor the multiplier from which the costs could be worked out.
    if (!RATE_KEEPERS.roles.includes(user.role)) return { ...price, costsVisible: false, calendar: job };
    return {
      ...price,
      costsVisible: true,
      breakdown: [...breakdown],
      subtotal,
      multiplier,
      calendar: {
        ...job,
        forms,
        paperReamRate,
        paperRatePerSheet: paperReamRate / 500,
        paperCost: paperLine.amount,
        plateRate,
        plateSetRate: COLORS * plateRate,
        plateCost: plateLine.amount,
        printFirst1k: first1k,
        printNextK: nextK,
        printingCost: printingLine.amount,
        tinningRate,
        tinningCost: tinningLine.amount,
        totalCost: subtotal,
        costPerCalendar: subtotal / qty,
      },
    };
  });
};

/** Calendars print on Maplitho and art paper only. */
function calendarOptionsOf({ paper = {} }: MasterRates): CalendarOptions {
  // Papers are picked by key prefix and then lose the parent: '1823-map90' becomes 'map90'. The
  // pricing route puts the two together again to find the rate.
  return {
    sizes: CALENDAR_SIZES.map(({ parent, ...size }) => ({
      ...size,
      papers: Object.keys(paper)
        .filter((key) => key.startsWith(`${parent}-map`) || key.startsWith(`${parent}-art`))
        .map((key) => key.slice(parent.length + 1))
        .map((key) => ({ value: key, label: paperLabel(key) })),
    })),
    pages: [
      { value: '6', label: '6 pages' },
      { value: '7', label: '7 pages (with cover)' },
      { value: '12', label: '12 pages' },
    ],
    tinning: [
      { value: 'top', label: 'Top' },
      { value: 'topBottom', label: 'Top + Bottom' },
    ],
  };
}

/** Two leaves are printed side by side on a sheet; the last one of an odd number lies on it twice. */
function formsOf(qty: number, pages: number): CalendarEstimate['forms'] {
  // Twelve pages go on both sides of six leaves; the other page counts print one side of each
  // leaf.
  const sides = pages === 12 ? 2 : 1;
  const leaves = pages / sides;
  const forms: CalendarEstimate['forms'] = [];
  for (let leaf = 1; leaf <= leaves; leaf += 2) {
    // False just for the last leaf of an odd number. With 7 pages and 1000 calendars, three pairs
    // take 1000 sheets each and leaf 7 takes 500, so 3500 in all. An odd quantity rounds that last
    // form up.
    const isPair = leaf < leaves;
    forms.push({
      note: isPair ? `Leaves ${leaf} + ${leaf + 1}` : `Leaf ${leaf}`,
      sheets: isPair ? qty : Math.ceil(qty / 2),
      sides,
    });
  }
  return forms;
}

function sum(numbers: number[]): number {
  return numbers.reduce((result, number) => result + number, 0);
}
