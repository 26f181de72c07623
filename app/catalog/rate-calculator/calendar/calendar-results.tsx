/*
 * Shows what came of the last calculation: the estimate, a button that copies its breakdown, one
 * that adds it to the quotation, and the quotation text once there is one. All of it is read from
 * the calendar part of useCalculator.
 */
import { QuotationCopy } from '#app/catalog/rate-calculator/results/quotation-copy.tsx';
import { ResultsColumn, Revealed } from '#app/catalog/rate-calculator/results/results-column.tsx';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { CopyButton, copyText } from '#app/foundation/ui/copy-button.tsx';
import { CalendarEstimatePanel } from './calendar-estimate.tsx';
import { calendarEstimateText } from './estimate-text.ts';

export function CalendarResults() {
  const { calendar } = useCalculator();
  const { result, quotation, isSaving, isSaved } = calendar;
  // A result without a calendar part counts as no result, and neither the panel nor the buttons
  // are drawn.
  const estimate = result?.calendar;
  // The breakdown is passed as a function, so drawing the button does not build the text. Once
  // saved, the second button is disabled and cannot add the same result twice.
  return (
    <ResultsColumn result={estimate} icon="📅" hint="Fill details and click Calculate Cost">
      {result && estimate && (
        <>
          <CalendarEstimatePanel result={result} estimate={estimate} />
          <div className="grid gap-3 sm:grid-cols-2">
            {/* The label brings a glyph of its own. */}
            <CopyButton
              text={() => calendarEstimateText(result, estimate)}
              doneMs={1800}
              copy={copyText}
              className="[&>svg]:hidden"
            >
              📋 Copy Cost Breakdown
            </CopyButton>
            <Button onClick={calendar.addToQuotation} busy={isSaving} disabled={isSaved}>
              {isSaving ? 'Saving…' : isSaved ? '✓ Added to Quotation' : '🧾 Use in Quotation'}
            </Button>
          </div>
          {quotation && (
            <Revealed>
              <QuotationCopy quotation={quotation} />
            </Revealed>
          )}
        </>
      )}
    </ResultsColumn>
  );
}
