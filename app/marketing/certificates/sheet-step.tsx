/*
 * Sets the size, margin and gap of the press sheet and shows at once how many certificates fit on
 * it. The settings are kept in the batch; the fit is worked out from them and the template's size
 * on each render, so the summary, the drawing and the submit button agree. Submitting calls
 * `batch.start`.
 */
import { ArrowLeft, ArrowRight, CircleCheck, RotateCw, TriangleAlert } from 'lucide-react';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { holdEnter } from '../hold-enter.ts';
import { type CertificateSheetFit, fitCertificatesOnSheet } from './fit-sheet.ts';

import type { CertificateSheetSettings, CertificateTemplate } from './records.ts';
import type { Batch } from './use-batch.ts';

/** The longer side of the drawn sheet, in pixels. */
const DRAWING = 320;

/**
 * Each key both reads a value from the settings and names the part to change. `as const` keeps the
 * keys literal, so `settings[key]` is known to be a number and a misspelt key fails the type
 * check.
 */
const LENGTHS = [
  { key: 'sheetWidthIn', label: 'Sheet width (in)', step: 0.1 },
  { key: 'sheetHeightIn', label: 'Sheet height (in)', step: 0.1 },
  { key: 'marginIn', label: 'Margin (in)', step: 0.05 },
  { key: 'gapIn', label: 'Gap between certificates (in)', step: 0.05 },
] as const;

type CertificateSheetStepProps = { template: CertificateTemplate; batch: Batch; onBack: () => void };

/** The press sheet on which the certificates are laid. */
export function CertificateSheetStep({ template, batch, onBack }: CertificateSheetStepProps) {
  // Held above this step, so going back to the mapping and returning keeps what was entered.
  const { sheetSettings: settings, setSheetSettings } = batch;
  // Not kept in state, as it follows entirely from the settings and the template. A `perSheet` of
  // 0 disables the submit button, which also stops the browser from submitting the form on Enter.
  const fit = fitCertificatesOnSheet(settings, template.widthIn, template.heightIn);
  // Merges into the latest settings and not into those of this render, so two changes in quick
  // succession don't undo each other. `change({ gapIn: 0.2 })` leaves the other four values alone.
  // An emptied number box arrives here as 0.
  const change = (part: Partial<CertificateSheetSettings>) => setSheetSettings((latest) => ({ ...latest, ...part }));
  return (
    <Form onSubmit={batch.start} onKeyDown={holdEnter} className="flex flex-col gap-4">
      <div className="grid gap-4 rounded-xl border border-slate-200 bg-white p-4 phone:p-3 lg:grid-cols-2">
        <div className="grid grid-cols-2 content-start items-end gap-3">
          {LENGTHS.map(({ key, label, step }) => (
            <Field key={key} label={label}>
              {(box) => (
                <NumberInput
                  {...box}
                  className="field-box"
                  step={step}
                  value={settings[key]}
                  onChange={(length) => change({ [key]: length ?? 0 })}
                />
              )}
            </Field>
          ))}
          <label className="col-span-2 flex min-h-9 items-center gap-2 phone:min-h-11">
            <input
              type="checkbox"
              checked={settings.allowRotation}
              onChange={({ target }) => change({ allowRotation: target.checked })}
            />
            Allow rotating certificates to fit more per sheet
          </label>
        </div>
        <div className="flex min-w-0 flex-col gap-3">
          <FitSummary fit={fit} />
          <SheetDrawing settings={settings} fit={fit} />
        </div>
      </div>
      <div className="flex flex-wrap gap-2">
        <Button boxes="unused" onClick={onBack}>
          <ArrowLeft className="size-4" aria-hidden /> Back
        </Button>
        <Button type="submit" tone="primary" disabled={fit.perSheet === 0}>
          Generate Certificates <ArrowRight className="size-4" aria-hidden />
        </Button>
      </div>
    </Form>
  );
}

/**
 * Tells the result in words, which matters because the drawing is hidden from screen readers. Both
 * variants have the role "status", so a new count is announced while the user types.
 */
function FitSummary({ fit: { perSheet, rotated, slots } }: { fit: CertificateSheetFit }) {
  if (perSheet === 0) {
    return (
      <p role="status" className="flex items-center gap-1.5 text-red-700">
        <TriangleAlert className="size-4 shrink-0" aria-hidden /> Certificate doesn't fit this sheet with these settings
      </p>
    );
  }
  // `slots` may hold fewer places than `perSheet` counts. With 200 per sheet and 150 slots the
  // text says that the first 150 are drawn, so the count and the picture don't seem to contradict
  // each other.
  return (
    <p role="status" className="flex flex-wrap items-center gap-x-1.5">
      <CircleCheck className="size-4 shrink-0 text-emerald-700" aria-hidden />
      <span>
        <strong>{perSheet}</strong> certificate{perSheet === 1 ? '' : 's'} per sheet
      </span>
      {rotated && (
        <span className="flex items-center gap-1 text-amber-700">
          <RotateCw className="size-4" aria-hidden /> rotated
        </span>
      )}
      {slots.length < perSheet && <span className="text-slate-500">(the first {slots.length} are drawn)</span>}
    </p>
  );
}

function SheetDrawing({ settings, fit }: { settings: CertificateSheetSettings; fit: CertificateSheetFit }) {
  const { sheetWidthIn, sheetHeightIn } = settings;
  // Written as a negated test so that NaN is caught along with zero and negative lengths. Past
  // this line the division below can't be by zero.
  if (!(sheetWidthIn > 0 && sheetHeightIn > 0)) return null;
  // Pixels per inch, the same for both directions so that proportions hold. A sheet of 12 by 18
  // inches gives 320 / 18, about 17.8, and is drawn about 213 by 320 pixels; a slot 0.25 inches
  // from the left then starts at about 4.4 pixels. The border lies outside this size because of
  // `box-content`, so it takes no room from the slots.
  const scale = DRAWING / Math.max(sheetWidthIn, sheetHeightIn);
  return (
    <div
      aria-hidden
      style={{ width: sheetWidthIn * scale, height: sheetHeightIn * scale }}
      className="relative box-content overflow-hidden border-2 border-slate-700 bg-white"
    >
      {fit.slots.map(({ x, y }, index) => (
        <span
          key={`${x} ${y}`}
          style={{
            left: x * scale,
            top: y * scale,
            width: fit.placedWidthIn * scale,
            height: fit.placedHeightIn * scale,
          }}
          className="absolute grid place-items-center overflow-hidden border border-amber-500 bg-amber-50 text-amber-900 text-xs"
        >
          {index + 1}
        </span>
      ))}
    </div>
  );
}
