/*
 * Edits the size and the print resolution of a certificate draft. The draft is in inches
 * throughout; the unit chosen here is state of this component alone, so switching it only rewrites
 * the figures in the boxes. Typed values go up at once through `onChange` as parts of a draft,
 * while `onSized` waits until a size box loses focus, for work that needs the finished number. The
 * line under the boxes multiplies inches by DPI to give the pixels.
 */
import { useState } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { RESOLUTIONS, type TemplateDraft, UNITS, type Unit } from './template-draft.ts';

type SizeBoxesProps = {
  draft: TemplateDraft;
  onChange: (part: Partial<TemplateDraft>) => void;
  /** The width or the height is typed. */
  onSized: () => void;
  /** A stored template keeps its size. */
  disabled: boolean;
};

/** How large a certificate is, and how finely it is printed. */
export function SizeBoxes({ draft, onChange, onSized, disabled }: SizeBoxesProps) {
  const { widthIn, heightIn, dpi } = draft;
  const [unit, setUnit] = useState<Unit>('in');
  // Boxes show inches times this factor, and typed sizes are divided by it again. In mm, 11.5
  // inches stand as 292.10, and a typed 254 is stored as 10.
  const { perInch } = UNITS[unit];
  // The keys are property names of the draft, so one handler can build its change from `[key]`. A
  // box without a number sends 0, for which `drawnSize` puts in the usual size.
  const sizes = [
    { key: 'widthIn', label: 'Width', inches: widthIn },
    { key: 'heightIn', label: 'Height', inches: heightIn },
  ] as const;
  return (
    <>
      <div className="grid w-full grid-cols-2 gap-3 lg:grid-cols-4">
        {sizes.map(({ key, label, inches }) => (
          <Field key={key} label={label}>
            {(box) => (
              <NumberInput
                {...box}
                className="field-box"
                disabled={disabled}
                step={0.01}
                value={(inches * perInch).toFixed(2)}
                onChange={(size) => onChange({ [key]: (size ?? 0) / perInch })}
                onBlur={onSized}
              />
            )}
          </Field>
        ))}
        <Field label="Unit">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              disabled={disabled}
              placeholder="Unit"
              value={unit}
              options={Object.entries(UNITS).map(([value, { label }]) => ({ value, label }))}
              onChange={(chosen) => setUnit(chosen as Unit)}
            />
          )}
        </Field>
        <Field label="DPI">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              disabled={disabled}
              placeholder="DPI"
              value={String(dpi)}
              options={RESOLUTIONS.map((value) => ({ value: String(value), label: String(value) }))}
              onChange={(chosen) => onChange({ dpi: Number(chosen) })}
            />
          )}
        </Field>
      </div>
      <p className="text-slate-500 text-xs">
        {Math.round(widthIn * dpi)}×{Math.round(heightIn * dpi)}px at {dpi} DPI
      </p>
    </>
  );
}
