/*
 * Asks for the quantity and type of diagnostic bags and shows their price. The fields write to the
 * shared form; on each render the preview is worked out again from it and passed to `TieredPrice`.
 */
import { ChoiceField } from '#app/catalog/rate-calculator/form-fields.tsx';
import { FieldGrid, QuantityField, useDetails, WIDE } from './detail-fields.tsx';
import { diagnosticBagPreview } from './fixed-rate-preview.ts';
import { TieredPrice } from './tiered-price.tsx';

/**
 * The values are also the keys by which `diagnosticBagPreview` finds the base costs.
 */
const BAG_TYPES = [
  { value: 'small', label: 'Small X-ray Bag (10.5x16 inch)' },
  { value: 'big', label: 'Big CT Scan Bag (16x21 inch)' },
] as const;

export function DiagnosticBagDetails() {
  const { form, field, rates } = useDetails();
  return (
    <>
      <FieldGrid>
        <QuantityField />
        <ChoiceField label="Bag Type" className={WIDE} options={BAG_TYPES} {...field('diagnosticBag')} />
      </FieldGrid>
      <TieredPrice preview={diagnosticBagPreview(form, rates)} unit="bag">
        <b>{form.quantity.toLocaleString()}</b>
        {form.diagnosticBag === 'big' ? ' CT scan bags' : ' X-ray bags'}
      </TieredPrice>
    </>
  );
}
