/*
 * Filters orders by margin through three boxes that edit the same two fields, `marginMode` and
 * `marginThreshold`. The first offers the usual pairs, the others set mode and figure singly; as
 * all read from `filters`, a change in one shows in the rest.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import type { OrderFilters } from './order-filters.ts';

const PRESETS = [
  { value: '', label: 'All margins' },
  { value: 'below:15', label: 'Below 15%' },
  { value: 'below:20', label: 'Below 20%' },
  { value: 'below:25', label: 'Below 25%' },
  { value: 'above:15', label: 'Above 15%' },
  { value: 'above:20', label: 'Above 20%' },
  { value: 'above:25', label: 'Above 25%' },
];

const MODES = [
  { value: '', label: 'Mode' },
  { value: 'below', label: 'Below' },
  { value: 'above', label: 'Above' },
];

type MarginFilterProps = { filters: OrderFilters; onChange: (part: Partial<OrderFilters>) => void };

/** The usual margins by one choice, any other by its two parts. */
export function MarginFilter({ filters: { marginMode, marginThreshold }, onChange }: MarginFilterProps) {
  // No mode gives the empty text, the value of "All margins", whatever the threshold still says.
  const value = marginMode && `${marginMode}:${marginThreshold}`;
  // With "below" and "17.5" the value is "below:17.5", which no preset has, so an extra option
  // "Below 17.5%" is added for the select to show.
  const isUsual = PRESETS.some((preset) => preset.value === value);
  const ownLabel = `${marginMode === 'below' ? 'Below' : 'Above'} ${marginThreshold}%`;
  const choose = (preset: string) => {
    // "above:20" splits into "above" and "20". The empty preset gives an empty mode and no
    // threshold, so the old figure stays for the next mode.
    const [mode, threshold] = preset.split(':');
    onChange({ marginMode: mode as OrderFilters['marginMode'], ...(threshold ? { marginThreshold: threshold } : {}) });
  };
  return (
    <fieldset aria-label="Margin" className="flex items-center gap-1 phone:col-span-2">
      <MobileSelect
        ariaLabel="Margin"
        placeholder="All margins"
        className="field-box desk:w-32"
        options={isUsual ? PRESETS : [...PRESETS, { value, label: ownLabel }]}
        value={value}
        onChange={choose}
      />
      <MobileSelect
        ariaLabel="Margin mode"
        placeholder="Mode"
        className="field-box desk:w-22"
        options={MODES}
        value={marginMode}
        onChange={(mode) => onChange({ marginMode: mode as OrderFilters['marginMode'] })}
      />
      <NumberInput
        aria-label="Margin in percent"
        className="field-box w-16 shrink-0"
        step={0.5}
        value={marginThreshold}
        onChange={(_, text) => onChange({ marginThreshold: text })}
      />
      <span className="text-slate-600">%</span>
    </fieldset>
  );
}
