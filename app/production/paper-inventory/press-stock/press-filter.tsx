/*
 * Lets the user narrow a tab to one press, holding no choice itself: the caller passes the value
 * in and gets the new one back.
 */
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';

type PressFilterProps = {
  vendors: readonly Vendor[];
  /** Empty for all. */
  value: string;
  /**
   * Called with an empty string for All Presses, which usePressRecords turns into a request
   * without a pressId.
   */
  onChange: (pressId: string) => void;
};

export function PressFilter({ vendors, value, onChange }: PressFilterProps) {
  return (
    <div className="flex flex-wrap items-center gap-2">
      <span aria-hidden className="font-medium text-slate-700">
        Filter by Press:
      </span>
      <MobileSelect
        ariaLabel="Filter by Press"
        placeholder="All Presses"
        className="field-box w-auto! max-w-full phone:flex-1"
        value={value}
        options={[{ value: '', label: 'All Presses' }, ...vendors.map(({ id, name }) => ({ value: id, label: name }))]}
        onChange={onChange}
      />
    </div>
  );
}
