/*
 * Asks for the quantity and model number of keychains or pens. The two forms differ in their rate
 * list and field, and share `PricePreview`, which shows admins the base rate, the multiplier and
 * the price per piece.
 */
import { ChoiceField } from '#app/catalog/rate-calculator/form-fields.tsx';
import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import { choicesOf, FieldGrid, PreviewLine, QuantityField, useDetails } from './detail-fields.tsx';
import { numberedPreview } from './fixed-rate-preview.ts';

/**
 * Offered while the rates hold no list of numbers.
 */
const USUAL_KEYCHAINS = ['KC1', 'KC2', 'KC3', 'KC4', 'KC5'];
const USUAL_PENS = ['PEN1', 'PEN2', 'PEN3', 'PEN4', 'PEN5'];

export function KeychainDetails() {
  const { field, rates } = useDetails();
  const numbers = choicesOf(rates.keychain?.numberRates, USUAL_KEYCHAINS);
  return (
    <>
      <FieldGrid>
        <QuantityField />
        <ChoiceField label="Keychain Number" options={numbers} {...field('keychain')} />
      </FieldGrid>
      <PricePreview name="keychains" />
    </>
  );
}

export function PenDetails() {
  const { field, rates } = useDetails();
  const numbers = choicesOf(rates.pen?.numberRates, USUAL_PENS);
  return (
    <>
      <FieldGrid>
        <QuantityField />
        <ChoiceField label="Pen Number" options={numbers} {...field('pen')} />
      </FieldGrid>
      <PricePreview name="pens" />
    </>
  );
}

function PricePreview({ name }: { name: string }) {
  const { form, rates, isAdminView } = useDetails();
  // The hook above must run before this return, since React needs the same hooks on each render.
  if (!isAdminView) return null;
  // The rate list is picked by `form.product`, not by `name`: a product other than `pen` is priced
  // as a keychain. The form's product must therefore agree with the fields on show.
  const preview = numberedPreview(form, rates);
  return (
    <PreviewLine>
      <b>
        {form.quantity.toLocaleString()} {name}
      </b>
      {' → base '}
      <b>{formatRupees(preview.unitCost)}</b>
      {`/pc × multiplier ${preview.multiplier} → approx `}
      <b>{formatRupees(preview.price)}</b>/pc
    </PreviewLine>
  );
}
