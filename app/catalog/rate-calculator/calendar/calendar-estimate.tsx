/*
 * Shows a priced calendar job as one card: the facts of the job, the production run, the cost
 * breakdown and the quote. The amounts arrive ready in the result and its estimate, and nothing is
 * reckoned here. The formulas beside them are plain text, so they stay true only while the service
 * reckons in the same way.
 */
import type { ReactNode } from 'react';
import { calendarCosts, formatCount, formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import type { CalendarEstimate, QuoteResult } from '#app/catalog/rate-calculator/records.ts';
import { AmountBar, FigureRow, Figures, ResultCard } from '#app/catalog/rate-calculator/results/result-card.tsx';

/** How the service makes the calendars, and what they cost the customer. */
export function CalendarEstimatePanel({ result, estimate }: { result: QuoteResult; estimate: CalendarEstimate }) {
  // Without costs the whole breakdown is left out and the quote's label does not name the
  // multiplier, while the production figures and the quote remain.
  const costs = calendarCosts(result);
  const { designs } = estimate;
  // The plural ending follows the number of designs: 1 gives "1 design", 6 gives "6 designs", as
  // React draws nothing for false.
  return (
    <ResultCard title="📅 Calendar Cost Estimate">
      <Figures>
        <FigureRow label="Quantity">{formatCount(estimate.qty)}</FigureRow>
        <FigureRow label="Calendar Size">{estimate.sizeLabel}</FigureRow>
        <FigureRow label="Printing Paper">{estimate.printingPaper}</FigureRow>
        <FigureRow label="Paper">{estimate.paperLabel}</FigureRow>
        <FigureRow label="Pages">
          {estimate.pages} ({designs} design{designs > 1 && 's'})
        </FigureRow>
        <FigureRow label="Tinning">{estimate.tinningLabel}</FigureRow>
      </Figures>
      <Production estimate={estimate} />
      {costs && <Costs costs={costs} />}
      <AmountBar
        label={`Quote (${costs ? `×${result.multiplier}, ` : ''}incl. margin + GST)`}
        amount={result.total}
        tone="main"
      />
      <AmountBar label="Quote Per Calendar" amount={result.perPiece} tone="plain" />
    </ResultCard>
  );
}

/**
 * Gets the estimate and not the costs, because these counts are shown even when there is no
 * breakdown. For the same reason FormRows is used without showCosts here.
 */
function Production({ estimate }: { estimate: CalendarEstimate }) {
  // The wastage row is fixed text that no field of the estimate feeds. It has to be changed by
  // hand, together with the note in the calendar form, if wastage is ever counted.
  return (
    <Section title="Production">
      <Figures>
        <FormRows forms={estimate.forms} />
        <FigureRow label="Physical sheets required" isStrong>
          {formatCount(estimate.totalSheets)} sheets
        </FigureRow>
        <FigureRow label="Physical printed sides" isStrong>
          {formatCount(estimate.printedSides)}
        </FigureRow>
        <FigureRow label={`Plates required (${estimate.colors}-colour sets)`} isStrong>
          {formatCount(estimate.plateSets)}
        </FigureRow>
        <FigureRow label="Total printing impressions" isStrong>
          {formatCount(estimate.totalImpressions)}
        </FigureRow>
        <FigureRow label="Tinning quantity">{formatCount(estimate.qty)} calendars</FigureRow>
        <FigureRow label="Wastage">0%</FigureRow>
      </Figures>
    </Section>
  );
}

/**
 * Each section sets the rates beside the formula that uses them, but both sides are separate
 * fields of the costs. At ₹1,500 a ream the label divides by 500, so paperRatePerSheet has to
 * arrive as ₹3 for the line to add up; 4 colours at ₹200 likewise need a plateSetRate of ₹800.
 */
function Costs({ costs }: { costs: CalendarEstimate }) {
  return (
    <>
      <Section title="Paper">
        <Figures>
          <FigureRow label={`Paper rate (₹${formatCount(costs.paperReamRate)}/ream ÷ 500)`}>
            {formatRupees(costs.paperRatePerSheet)}/sheet
          </FigureRow>
        </Figures>
        <Formula total={costs.paperCost}>
          Paper: {formatCount(costs.totalSheets)} × {formatRupees(costs.paperRatePerSheet)}
        </Formula>
      </Section>
      <Section title="Plates">
        <Figures>
          <FigureRow label={`Plate rate (${costs.colors} colours × ${formatRupees(costs.plateRate)})`}>
            {formatRupees(costs.plateSetRate)}/side
          </FigureRow>
        </Figures>
        <Formula total={costs.plateCost}>
          Plate: {formatCount(costs.plateSets)} × {formatRupees(costs.plateSetRate)}
        </Formula>
      </Section>
      <Section title="Printing">
        <p className="py-1.5 text-slate-500 text-xs">
          4-colour slab per printed side: {formatRupees(costs.printFirst1k)} first 1,000 sheets +{' '}
          {formatRupees(costs.printNextK)} per next 1,000
        </p>
        <Figures>
          <FormRows forms={costs.forms} showCosts />
        </Figures>
        <Formula total={costs.printingCost}>
          Printing: {formatCount(costs.printedSides)} physical sides × applicable slab
        </Formula>
      </Section>
      <Section title="Tinning">
        <Formula total={costs.tinningCost}>
          Tinning: {formatCount(costs.qty)} × {formatRupees(costs.tinningRate)}
        </Formula>
      </Section>
      <AmountBar label="Total Cost" amount={costs.totalCost} tone="plain" />
      <AmountBar label="Cost Per Calendar" amount={costs.costPerCalendar} tone="plain" />
    </>
  );
}

/**
 * Serves two sections with one list. Under Production the run is the figure beside the note; under
 * Printing the run moves into the label and the form's printing cost takes its place.
 */
function FormRows({ forms, showCosts }: { forms: CalendarEstimate['forms']; showCosts?: boolean }) {
  return forms.map(({ note, sheets, sides, printCost }, index) => {
    // A form of 500 sheets printed on both sides reads "500 sheets × 2 sides", and one printed on
    // a single side ends in "1 side".
    const run = `${formatCount(sheets)} sheets × ${sides} side${sides > 1 ? 's' : ''}`;
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: two forms can have one note, and none changes its place.
      <FigureRow key={index} label={showCosts ? `${note}: ${run}` : note}>
        {showCosts ? formatRupees(printCost) : run}
      </FigureRow>
    );
  });
}

/** Figures and formulas under a heading of their own. */
function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <div>
      <h3 className="font-bold text-slate-500 text-xs uppercase tracking-wide">{title}</h3>
      {children}
    </div>
  );
}

/**
 * The children are the left side of the equation, as text. The total is not checked against them,
 * and when it is undefined the line is still drawn, with whatever formatRupees makes of that.
 */
function Formula({ total, children }: { total: number | undefined; children: ReactNode }) {
  return (
    <p className="my-1 rounded-lg bg-slate-50 px-3 py-2 text-slate-700 tabular-nums">
      {children} = {formatRupees(total)}
    </p>
  );
}
