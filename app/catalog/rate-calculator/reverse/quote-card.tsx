import { CalcCard } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { MultiplierField } from '#app/catalog/rate-calculator/form-fields.tsx';
import { formatRupees, multiplierSlabText } from '#app/catalog/rate-calculator/formulas.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { useDetails } from './detail-fields.tsx';
import { handleBagWarning } from './handle-bag.ts';
import { inHousePreview } from './sticker-preview.ts';

/** The button that asks for the price, and for admins the multiplier above it. */
export function QuoteCard({ isCalculating }: { isCalculating: boolean }) {
  const { form, field, isAdminView } = useDetails();
  const isRefused = form.product === 'handlebag' && handleBagWarning(form) !== null;
  const button = (
    <Button type="submit" tone="primary" className="min-h-11 grow" busy={isCalculating} disabled={isRefused}>
      {isCalculating ? 'Calculating…' : '🧮 Calculate'}
    </Button>
  );
  if (!isAdminView) {
    // Within reach of the thumb, however far the form has to be scrolled.
    return (
      <CalcCard
        title="💰 Quote"
        className="phone:sticky phone:bottom-(--page-bottom) phone:flex-row phone:items-center phone:px-4 phone:py-2"
      >
        {button}
      </CalcCard>
    );
  }
  return (
    <CalcCard title="💰 Multiplier">
      {form.product === 'sticker' ? (
        <AutomaticMultiplier />
      ) : (
        <MultiplierField label="Multiplier (×)" {...field('multiplier')} />
      )}
      {button}
    </CalcCard>
  );
}

/** Stickers are sold at a multiplier that falls as their cost rises. */
function AutomaticMultiplier() {
  const { form, rates } = useDetails();
  const { cost, multiplier } = inHousePreview(form, rates.sticker);
  return (
    <div className="rounded-lg bg-slate-50 px-3 py-2 text-slate-600">
      <strong className="text-slate-900">Auto:</strong> cost {formatRupees(cost)} → ×{multiplier}
      <p className="text-slate-500 text-xs">{multiplierSlabText(rates.sticker)}</p>
    </div>
  );
}
