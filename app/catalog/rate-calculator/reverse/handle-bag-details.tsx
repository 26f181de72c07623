import {
  ChoiceField,
  type DetailsProps,
  FieldGrid,
  NumberField,
  PreviewLine,
  printModes,
  QuantityField,
  usePreviewRates,
} from './detail-fields.tsx';
import { handleBagWarning } from './handle-bag.ts';

export function HandleBagDetails({ form, change }: DetailsProps) {
  const { isAdminView } = usePreviewRates();
  const warning = handleBagWarning(form);
  return (
    <>
      <FieldGrid>
        <QuantityField className="phone:col-span-full" form={form} change={change} />
        <NumberField
          label="Length (in)"
          step={0.1}
          value={form.bagLength}
          onChange={(bagLength) => change({ bagLength })}
        />
        <NumberField
          label="Height (in)"
          step={0.1}
          value={form.bagHeight}
          onChange={(bagHeight) => change({ bagHeight })}
        />
        <NumberField
          label="Gazzette (in, 0 = none)"
          step={0.1}
          value={form.bagGusset}
          onChange={(bagGusset) => change({ bagGusset })}
        />
        <NumberField label="GSM" step={1} value={form.bagGsm} onChange={(bagGsm) => change({ bagGsm })} />
        <NumberField
          label="Wall GSM"
          step={1}
          disabled={form.bagGusset <= 0}
          value={form.bagWallGsm}
          onChange={(bagWallGsm) => change({ bagWallGsm })}
        />
        <ChoiceField
          label="Printing"
          value={form.bagPrinting}
          options={printModes()}
          onChange={(bagPrinting) => change({ bagPrinting })}
        />
      </FieldGrid>
      {isAdminView && <PricingExplanation />}
      {warning && (
        <p role="status" className="rounded-lg bg-amber-50 px-3 py-2 text-amber-900">
          {warning}
        </p>
      )}
    </>
  );
}

/** The service alone prices handle bags; this tells admins how. */
function PricingExplanation() {
  const rates = usePreviewRates().rates.handleBag ?? {};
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
