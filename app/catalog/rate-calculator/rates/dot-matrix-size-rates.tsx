/*
 * Edits the dot matrix rates, which are nested one level deeper than other rate maps: size, then
 * GSM, then rate. Each size gets its own RateMapEditor, and a change there is folded into a copy
 * of the whole sizeRates before it goes up.
 */
import type { RateMap } from '#app/catalog/rate-calculator/records.ts';
import { RateMapEditor } from './rate-map-editor.tsx';

type DotMatrixSizeRatesProps = {
  sizeRates: Record<string, RateMap>;
  onChange: (sizeRates: Record<string, RateMap>) => void;
};

/** A list of GSM rates for each size that the service knows. */
export function DotMatrixSizeRates({ sizeRates, onChange }: DotMatrixSizeRatesProps) {
  return (
    <div className="flex flex-col gap-3">
      {Object.entries(sizeRates).map(([size, rates]) => (
        <section key={size} aria-label={size} className="flex flex-col gap-2 rounded-lg border border-slate-200 p-3">
          <h3 className="font-semibold text-slate-700">{size.toUpperCase()}</h3>
          <RateMapEditor
            map={rates ?? {}}
            onChange={(next) => onChange({ ...sizeRates, [size]: next })}
            step={0.01}
            keyPlaceholder="gsm"
            ratePlaceholder="₹/book"
            keyLabel={(gsm) => `${gsm} GSM`}
            readKey={readGsm}
          />
        </section>
      ))}
    </div>
  );
}

/** Also of "90 GSM", as the rows read. */
function readGsm(typed: string): string {
  // "90 GSM" gives "90". Text without a leading number, or a 0, gives an empty key, which
  // RateMapEditor refuses to add.
  return String(Number.parseFloat(typed) || '');
}
