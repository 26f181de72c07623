import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import {
  ChoiceField,
  type DetailsProps,
  FieldGrid,
  PreviewLine,
  QuantityField,
  usePreviewRates,
} from './detail-fields.tsx';
import { diagnosticBagPreview } from './fixed-rate-preview.ts';

const BAG_TYPES = [
  { value: 'small', label: 'Small X-ray Bag (10.5x16 inch)' },
  { value: 'big', label: 'Big CT Scan Bag (16x21 inch)' },
] as const;

export function DiagnosticBagDetails({ form, change }: DetailsProps) {
  const { rates, isAdminView, manualMultiplier } = usePreviewRates();
  const preview = diagnosticBagPreview(form, rates, manualMultiplier);
  return (
    <>
      <FieldGrid>
        <QuantityField className="phone:col-span-full" form={form} change={change} />
        <ChoiceField
          label="Bag Type"
          className="col-span-2"
          value={form.diagnosticBag}
          options={BAG_TYPES}
          onChange={(diagnosticBag) => change({ diagnosticBag })}
        />
      </FieldGrid>
      {isAdminView && (
        <PreviewLine>
          <b>{form.quantity.toLocaleString()}</b>
          {form.diagnosticBag === 'big' ? ' CT scan bags' : ' X-ray bags'}
          {' → tier '}
          <b>{preview.tier.toLocaleString()}</b>
          {' → base '}
          <b>{formatRupees(preview.base)}</b>
          {`/bag + GST ${preview.gstPct}% × multiplier ${preview.multiplier} → approx `}
          <b>{formatRupees(preview.price)}</b>/bag
        </PreviewLine>
      )}
    </>
  );
}
