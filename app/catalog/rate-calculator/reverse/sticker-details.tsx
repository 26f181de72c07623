/*
 * Collects the size, type and finishing of a sticker job and previews it along two routes: in
 * house on open sheets, and clubbed at an outside press. Both previews are calculated from the
 * same form and sticker rates, so they change together with each edit. The in-house line keeps its
 * costs for admins, while the clubbing line shows its own to whoever sees the form.
 */
import { ChoiceField } from '#app/catalog/rate-calculator/form-fields.tsx';
import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import {
  CheckField,
  FieldGrid,
  NumberField,
  OWN_LINE,
  PreviewLine,
  QuantityField,
  useDetails,
  Warning,
} from './detail-fields.tsx';
import { clubbingPreview, inHousePreview } from './sticker-preview.ts';

/**
 * The const assertion keeps the values as the two literals that StickerType allows; without it
 * they would widen to string.
 */
const STICKER_TYPES = [
  { value: 'plain', label: 'Plain' },
  { value: 'nontearable', label: 'Non Tearable' },
] as const;

export function StickerDetails() {
  const { field, rates } = useDetails();
  // Until sticker rates exist, or where one is missing, the labels show 0 rather than "undefined".
  const { halfCutPct = 0, dieRatePerSqIn = 0, punchingRatePer1000 = 0 } = rates.sticker ?? {};
  return (
    <>
      <FieldGrid>
        <QuantityField className={OWN_LINE} />
        <NumberField label="Length (in)" step={0.1} {...field('stickerLength')} />
        <NumberField label="Width (in)" step={0.1} {...field('stickerWidth')} />
        <ChoiceField label="Sticker Type" options={STICKER_TYPES} {...field('stickerType')} />
        <CheckField label={`Half Cutting (${halfCutPct}%)`} {...field('halfCutting')}>
          Apply
        </CheckField>
        <CheckField
          label={`Die Cutting (Rs.${dieRatePerSqIn}/sq in + Rs.${punchingRatePer1000}/1000 sheets)`}
          {...field('dieCutting')}
        >
          Apply
        </CheckField>
      </FieldGrid>
      <InHouseLine />
      <ClubbingLine />
    </>
  );
}

function InHouseLine() {
  const { form, rates, isAdminView } = useDetails();
  // The layout with more stickers wins. For 1000 stickers of 2×3, upright gives 5×5 = 25 and
  // rotated 3×8 = 24, so the job takes 40 sheets. When neither way fits, perSheet is 0, and the
  // line shows a note in place of sheets and costs that would all be 0.
  const job = inHousePreview(form, rates.sticker);
  return (
    <PreviewLine>
      <b>{form.quantity.toLocaleString()} stickers</b>
      {` · ${(form.stickerLength * form.stickerWidth).toFixed(2)} sq inch each → open sheet `}
      <b>12×18"</b>, usable <b>11.5×17.5"</b> →{' '}
      {job.perSheet === 0 ? (
        <span className="font-medium text-amber-700">size does not fit usable area</span>
      ) : (
        <>
          <b>
            {job.columns}×{job.rows} = {job.perSheet}/sheet
          </b>
          {job.isRotated && ' (rotated)'}
          {' → '}
          <b>{job.sheets.toLocaleString()} sheets</b>
          {isAdminView && (
            <>
              {' · base '}
              <b>{formatRupees(job.baseCost)}</b>
              {form.halfCutting && (
                <>
                  {' + half cutting '}
                  <b>{formatRupees(job.halfCutCost)}</b>
                </>
              )}
              {' → cost '}
              <b>{formatRupees(job.cost)}</b>
              {' → auto multiplier '}
              <b>×{job.multiplier}</b>
            </>
          )}
        </>
      )}
    </PreviewLine>
  );
}

function ClubbingLine() {
  const { form, rates } = useDetails();
  // Stickers under 6 sq inch are grouped into blocks: 1×1 gives 5 columns and 2 rows, so 1000
  // stickers make 100 blocks. A 2×3 sticker already has 6 and is a block of its own.
  const job = clubbingPreview(form, rates.sticker);
  const { die } = job;
  // A quantity of 999 closes this route, as does a length or width of 0. Base cost, die cost and
  // multiplier are then 0, so no figures are shown, and the warning appears only if die cutting is
  // ticked.
  if (!job.isOpen) {
    return (
      <>
        {form.dieCutting && (
          <Warning>
            Die Cutting only applies on the Clubbing route (not in-house plain/non tearable) — needs min 1000 pcs and 6
            sq inch block area to apply.
          </Warning>
        )}
        <PreviewLine>
          Clubbing Nil: minimum 1000 pcs and 6 sq inch block area required. Clubbing is only for plain stickers.
        </PreviewLine>
      </>
    );
  }
  // The block part is left out when each sticker is its own block. The die measures 2 inches more
  // than the block each way: a 5×2 block needs 7×4 = 28 sq inch. Its total, punching included, is
  // added to the base cost before the multiplier is chosen.
  return (
    <PreviewLine>
      {'Clubbing plain sticker preview: '}
      {job.perBlock > 1 &&
        `${job.columns}×${job.rows} = ${job.perBlock} stickers/block · ${job.blocks.toLocaleString()} blocks · `}
      {`base cost ${formatRupees(job.baseCost)}`}
      {die.isCut &&
        ` + die cutting (die ${die.width.toFixed(2)}×${die.height.toFixed(2)} in = ${die.area.toFixed(2)} sq in → ${formatRupees(die.cost)} + punching ${formatRupees(die.punching)}) = ${formatRupees(die.total)}`}
      {` → total cost ${formatRupees(job.cost)} → auto multiplier ×${job.multiplier}.`}
    </PreviewLine>
  );
}
