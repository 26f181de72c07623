/*
 * Asks for the measures of a handle bag and tells what still keeps it from being priced. The
 * fields write to the shared form, from which `handleBagWarning` is worked out on each render, so
 * the warning comes and goes as the user types. No price is estimated here; admins read a
 * description of the calculation instead.
 */
import { ChoiceField } from '#app/catalog/rate-calculator/form-fields.tsx';
import {
  FieldGrid,
  NumberField,
  OWN_LINE,
  PreviewLine,
  printModes,
  QuantityField,
  useDetails,
  Warning,
} from './detail-fields.tsx';
import { handleBagWarning } from './handle-bag.ts';

export function HandleBagDetails() {
  const { form, field, isAdminView } = useDetails();
  const warning = handleBagWarning(form);
  return (
    <>
      <FieldGrid>
        <QuantityField className={OWN_LINE} />
        <NumberField label="Length (in)" step={0.1} {...field('bagLength')} />
        <NumberField label="Height (in)" step={0.1} {...field('bagHeight')} />
        <NumberField label="Gazzette (in, 0 = none)" step={0.1} {...field('bagGusset')} />
        <NumberField label="GSM" step={1} {...field('bagGsm')} />
        <NumberField label="Wall GSM" step={1} disabled={form.bagGusset <= 0} {...field('bagWallGsm')} />
        <ChoiceField label="Printing" options={printModes()} {...field('bagPrinting')} />
      </FieldGrid>
      {isAdminView && <PricingExplanation />}
      {warning && <Warning>{warning}</Warning>}
    </>
  );
}

/** The service alone prices handle bags; this tells admins how. */
function PricingExplanation() {
  // Without rates the object is empty: the fabric rate then shows 0, and the allowances, which
  // have no such default, leave their places in the text blank.
  const rates = useDetails().rates.handleBag ?? {};
  return (
    <PreviewLine>
      Fabric rate <b>₹{rates.fabricRatePerKg ?? 0}/kg</b> (Rates tab) · 2 side flaps (L +{' '}
      {rates.flapLengthAllowanceInch}) × (H + {rates.flapHeightAllowanceInch}) printed on the least-waste{' '}
      {rates.printSheetMaxWidthInch} × {rates.printSheetMaxLengthInch} sheet layout + Gazzette (W +{' '}
      {rates.gussetSeamAllowanceInch}) × (2H + L + {rates.wallLengthAllowanceInch}) on the {rates.rollWidthInch}in roll
      + printing per sheet + stitching + cutting & wastage + handle → × multiplier. Click Calculate for the breakdown.
    </PreviewLine>
  );
}
