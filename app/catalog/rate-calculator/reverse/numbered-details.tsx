import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import {
  ChoiceField,
  choicesOf,
  type DetailsProps,
  FieldGrid,
  PreviewLine,
  QuantityField,
  usePreviewRates,
} from './detail-fields.tsx';
import { numberedPreview } from './fixed-rate-preview.ts';

const USUAL_KEYCHAINS = ['KC1', 'KC2', 'KC3', 'KC4', 'KC5'];
const USUAL_PENS = ['PEN1', 'PEN2', 'PEN3', 'PEN4', 'PEN5'];

export function KeychainDetails({ form, change }: DetailsProps) {
  const { rates } = usePreviewRates();
  return (
    <>
      <FieldGrid>
        <QuantityField form={form} change={change} />
        <ChoiceField
          label="Keychain Number"
          value={form.keychain}
          options={choicesOf(rates.keychain?.numberRates, USUAL_KEYCHAINS)}
          onChange={(keychain) => change({ keychain })}
        />
      </FieldGrid>
      <PricePreview form={form} name="keychains" />
    </>
  );
}

export function PenDetails({ form, change }: DetailsProps) {
  const { rates } = usePreviewRates();
  return (
    <>
      <FieldGrid>
        <QuantityField form={form} change={change} />
        <ChoiceField
          label="Pen Number"
          value={form.pen}
          options={choicesOf(rates.pen?.numberRates, USUAL_PENS)}
          onChange={(pen) => change({ pen })}
        />
      </FieldGrid>
      <PricePreview form={form} name="pens" />
    </>
  );
}

function PricePreview({ form, name }: Pick<DetailsProps, 'form'> & { name: string }) {
  const { rates, isAdminView, manualMultiplier } = usePreviewRates();
  if (!isAdminView) return null;
  const preview = numberedPreview(form, rates, manualMultiplier);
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
