/*
 * Draws one key with its rate and a remove button, and offers the matching removal from a map. The
 * key box is read-only and skipped by the Tab key; only the rate can be edited. Emptying the rate
 * reports 0, so the key stays until it is removed.
 */
import { CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';

type RateRowProps = {
  label: string;
  rate: number;
  step?: number;
  onChange: (rate: number) => void;
  onRemove: () => void;
};

/** One key of a map of rates. */
export function RateRow({ label, rate, step = 1, onChange, onRemove }: RateRowProps) {
  return (
    <div className="flex items-center gap-2">
      <input readOnly tabIndex={-1} aria-label="Key" value={label} className="field-box flex-1 basis-32 bg-slate-50" />
      <div className="max-w-28 flex-1 basis-20">
        <CalcNumber aria-label={`Rate of ${label}`} step={step} value={rate} onChange={(next) => onChange(next ?? 0)} />
      </div>
      <IconButton label={`Remove ${label}`} title="Remove" className="text-lg" onClick={onRemove}>
        ×
      </IconButton>
    </div>
  );
}

/**
 * Returns a copy, so the map that the caller still holds isn't changed.
 */
export function withoutKey<Values extends object>(map: Values, key: keyof Values): Values {
  const { [key]: _, ...others } = map;
  return others as Values;
}
