/*
 * Asks for the make of PP files and shows their price. Micron, printing side and creasing together
 * choose the base cost, while clip and pockets add to it; `ppFilePreview` joins them and
 * `TieredPrice` shows the outcome. Admins also see in the options what each extra adds.
 */
import { ChoiceField } from '#app/catalog/rate-calculator/form-fields.tsx';
import { CheckField, FieldGrid, PRINTING_SIDES, QuantityField, useDetails, WIDE } from './detail-fields.tsx';
import { ppFilePreview } from './fixed-rate-preview.ts';
import { TieredPrice } from './tiered-price.tsx';

const MICRONS = [300, 350].map((micron) => ({ value: micron, label: `${micron} micron` }));

const CREASINGS = [
  { value: 'single', label: 'Single Creasing' },
  { value: 'double', label: 'Double Creasing' },
] as const;

/**
 * The place in the list is the number of sides with a pocket, which the form stores and the
 * preview multiplies by, so the order matters.
 */
const POCKETS = ['No Pocket', 'Yes - 1 Side', 'Yes - 2 Side'];

export function PpFileDetails() {
  const { form, field, rates, isAdminView } = useDetails();
  const { clip = 0, pocketOneSide = 0 } = rates.ppFiles ?? {};
  const hint = (extra: number) => (isAdminView ? ` (+Rs.${extra.toFixed(2)})` : '');
  // With a rate of 3 for one side, admins read "Yes - 2 Side (+Rs.6.00)". No pocket gets no hint.
  const pockets = POCKETS.map((label, sides) => ({
    value: sides,
    label: sides ? label + hint(sides * pocketOneSide) : label,
  }));
  // With the hints the texts are too long for one place.
  const width = isAdminView ? WIDE : undefined;
  return (
    <>
      <FieldGrid>
        <QuantityField />
        <ChoiceField label="Micron" options={MICRONS} {...field('micron')} />
        <ChoiceField label="Printing Side" options={PRINTING_SIDES} {...field('sides')} />
        <ChoiceField label="Creasing" options={CREASINGS} {...field('creasing')} />
        <CheckField label="Clip" className={width} {...field('ppFileClip')}>
          Add clip{hint(clip)}
        </CheckField>
        <ChoiceField label="Pocket" className={width} options={pockets} {...field('pocketSides')} />
      </FieldGrid>
      <TieredPrice preview={ppFilePreview(form, rates)} unit="file">
        <b>{form.quantity.toLocaleString()} PP files</b>
      </TieredPrice>
    </>
  );
}
