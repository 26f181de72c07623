import { cleanQuotationText } from '#app/catalog/rate-calculator/history/quotation-text.ts';
import type { Quotation } from '#app/catalog/rate-calculator/records.ts';
import { CopyButton, copyText } from '#app/foundation/ui/copy-button.tsx';
import { ResultCard } from './result-card.tsx';

/** The quotation as it is sent, one press away from the clipboard. */
export function QuotationCopy({ quotation }: { quotation: Quotation }) {
  const text = cleanQuotationText(quotation.text);
  return (
    <ResultCard
      title={
        <>
          Quotation Copy
          <span className="block font-normal text-slate-500 text-sm">{quotation.number}</span>
        </>
      }
      actions={<CopyButton text={text} doneMs={1800} copy={copyText} />}
    >
      <QuotationTextBox text={text} />
    </ResultCard>
  );
}

/** As tall as its text. Where the browser refuses the clipboard, it is copied from here by hand. */
export function QuotationTextBox({ text }: { text: string }) {
  return (
    <textarea
      readOnly
      aria-label="Quotation text"
      className="field-box field-sizing-content resize-none bg-slate-50 leading-relaxed"
      rows={text.split('\n').length}
      value={text}
    />
  );
}
