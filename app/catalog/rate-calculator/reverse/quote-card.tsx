import { CalcCard, CalcField, CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { formatRupees, multiplierSlabText } from '#app/catalog/rate-calculator/formulas.ts';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { usePreviewRates } from './detail-fields.tsx';
import { handleBagWarning } from './handle-bag.ts';
import type { QuoteForm } from './quote-form.ts';
import { inHousePreview } from './sticker-preview.ts';

/** The button that asks for the price, and for admins the multiplier above it. */
export function QuoteCard({ form }: { form: QuoteForm }) {
  const { isAdminView, reverse } = useCalculator();
  const isRefused = form.product === 'handlebag' && handleBagWarning(form) !== null;
  return (
    <CalcCard title={isAdminView ? '💰 Multiplier' : '💰 Quote'}>
      {isAdminView && (form.product === 'sticker' ? <AutomaticMultiplier form={form} /> : <ManualMultiplier />)}
      <Button type="submit" tone="primary" className="min-h-11 w-full" busy={reverse.isBusy} disabled={isRefused}>
        {reverse.isBusy ? 'Calculating…' : '🧮 Calculate'}
      </Button>
    </CalcCard>
  );
}

function ManualMultiplier() {
  const { masterMultiplier = '', manualMultiplier, setManualMultiplier } = useCalculator();
  return (
    <CalcField label={`Multiplier (×) — Default from master: ×${masterMultiplier}`}>
      {(box) => (
        <CalcNumber
          {...box}
          step={0.01}
          placeholder={String(masterMultiplier)}
          value={manualMultiplier}
          onChange={setManualMultiplier}
        />
      )}
    </CalcField>
  );
}

/** Stickers are sold at a multiplier that falls as their cost rises. */
function AutomaticMultiplier({ form }: { form: QuoteForm }) {
  const { sticker } = usePreviewRates().rates;
  const { cost, multiplier } = inHousePreview(form, sticker);
  return (
    <div className="rounded-lg bg-slate-50 px-3 py-2 text-slate-600">
      <strong className="text-slate-900">Auto:</strong> cost {formatRupees(cost)} → ×{multiplier}
      <p className="text-slate-500 text-xs">{multiplierSlabText(sticker)}</p>
    </div>
  );
}
