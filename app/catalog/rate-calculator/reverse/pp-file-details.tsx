import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import {
  CheckField,
  ChoiceField,
  type DetailsProps,
  FieldGrid,
  PRINTING_SIDES,
  PreviewLine,
  QuantityField,
  usePreviewRates,
} from './detail-fields.tsx';
import { ppFilePreview } from './fixed-rate-preview.ts';

const MICRONS = [300, 350].map((micron) => ({ value: String(micron), label: `${micron} micron` }));

const CREASINGS = [
  { value: 'single', label: 'Single Creasing' },
  { value: 'double', label: 'Double Creasing' },
] as const;

const POCKETS = ['No Pocket', 'Yes - 1 Side', 'Yes - 2 Side'];

export function PpFileDetails({ form, change }: DetailsProps) {
  const { rates, isAdminView, manualMultiplier } = usePreviewRates();
  const { clip = 0, pocketOneSide = 0 } = rates.ppFiles ?? {};
  const hint = (extra: number) => (isAdminView ? ` (+Rs.${extra.toFixed(2)})` : '');
  const preview = ppFilePreview(form, rates, manualMultiplier);
  return (
    <>
      <FieldGrid>
        <QuantityField form={form} change={change} />
        <ChoiceField
          label="Micron"
          value={String(form.micron)}
          options={MICRONS}
          onChange={(micron) => change({ micron: Number(micron) })}
        />
        <ChoiceField
          label="Printing Side"
          value={form.sides}
          options={PRINTING_SIDES}
          onChange={(sides) => change({ sides })}
        />
        <ChoiceField
          label="Creasing"
          value={form.creasing}
          options={CREASINGS}
          onChange={(creasing) => change({ creasing })}
        />
        <CheckField label="Clip" value={form.ppFileClip} onChange={(ppFileClip) => change({ ppFileClip })}>
          Add clip{hint(clip)}
        </CheckField>
        <ChoiceField
          label="Pocket"
          value={String(form.pocketSides)}
          options={POCKETS.map((label, sides) => ({
            value: String(sides),
            label: sides ? label + hint(sides * pocketOneSide) : label,
          }))}
          onChange={(sides) => change({ pocketSides: Number(sides) })}
        />
      </FieldGrid>
      {isAdminView && (
        <PreviewLine>
          <b>{form.quantity.toLocaleString()} PP files</b>
          {' → tier '}
          <b>{preview.tier.toLocaleString()}</b>
          {' → base '}
          <b>{formatRupees(preview.base)}</b>
          {`/file + GST ${preview.gstPct}% × multiplier ${preview.multiplier} → approx `}
          <b>{formatRupees(preview.price)}</b>/file
        </PreviewLine>
      )}
    </>
  );
}
