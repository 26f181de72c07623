import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import {
  CheckField,
  ChoiceField,
  type DetailsProps,
  FieldGrid,
  NumberField,
  PreviewLine,
  QuantityField,
  usePreviewRates,
} from './detail-fields.tsx';
import type { QuoteForm } from './quote-form.ts';
import { clubbingPreview, inHousePreview } from './sticker-preview.ts';

const STICKER_TYPES = [
  { value: 'plain', label: 'Plain' },
  { value: 'nontearable', label: 'Non Tearable' },
] as const;

export function StickerDetails({ form, change }: DetailsProps) {
  const { halfCutPct = 0, dieRatePerSqIn = 0, punchingRatePer1000 = 0 } = usePreviewRates().rates.sticker ?? {};
  return (
    <>
      <FieldGrid>
        <QuantityField className="phone:col-span-full" form={form} change={change} />
        <NumberField
          label="Length (in)"
          step={0.1}
          value={form.stickerLength}
          onChange={(stickerLength) => change({ stickerLength })}
        />
        <NumberField
          label="Width (in)"
          step={0.1}
          value={form.stickerWidth}
          onChange={(stickerWidth) => change({ stickerWidth })}
        />
        <ChoiceField
          label="Sticker Type"
          value={form.stickerType}
          options={STICKER_TYPES}
          onChange={(stickerType) => change({ stickerType })}
        />
        <CheckField
          label={`Half Cutting (${halfCutPct}%)`}
          value={form.halfCutting}
          onChange={(halfCutting) => change({ halfCutting })}
        >
          Apply
        </CheckField>
        <CheckField
          label={`Die Cutting (Rs.${dieRatePerSqIn}/sq in + Rs.${punchingRatePer1000}/1000 sheets)`}
          className="phone:col-span-full"
          value={form.dieCutting}
          onChange={(dieCutting) => change({ dieCutting })}
        >
          Apply
        </CheckField>
      </FieldGrid>
      <InHouseLine form={form} />
      <ClubbingLine form={form} />
    </>
  );
}

function InHouseLine({ form }: { form: QuoteForm }) {
  const { rates, isAdminView } = usePreviewRates();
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

function ClubbingLine({ form }: { form: QuoteForm }) {
  const job = clubbingPreview(form, usePreviewRates().rates.sticker);
  const { die } = job;
  if (!job.isOpen) {
    return (
      <>
        {form.dieCutting && (
          <p className="rounded-lg bg-amber-50 px-3 py-2 text-amber-900">
            Die Cutting only applies on the Clubbing route (not in-house plain/non tearable) — needs min 1000 pcs and 6
            sq inch block area to apply.
          </p>
        )}
        <PreviewLine>
          Clubbing Nil: minimum 1000 pcs and 6 sq inch block area required. Clubbing is only for plain stickers.
        </PreviewLine>
      </>
    );
  }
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
