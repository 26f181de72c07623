/*
 * Draws a parcel status as a coloured pill or, for those who may edit, as a select of the known
 * statuses in the same colours. It is controlled from outside: a choice goes out through onChange,
 * and the look changes when the new value comes back in.
 */
import { PARCEL_STATUS_OPTIONS, parcelStatusLabel, parcelStatusTone } from '#app/business/parcels/parcel-status.ts';
import { BADGE_TONES } from '#app/foundation/ui/badge.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';

type ParcelStatusPickerProps = {
  value: string;
  mayEdit: boolean;
  isSaving: boolean;
  onChange: (status: string) => void;
  /** Over the full width, for cards. */
  large?: boolean;
};

const OPTIONS = Object.entries(PARCEL_STATUS_OPTIONS).map(([value, { label }]) => ({ value, label }));

/** Where a parcel is: a choice for those who record it, a mark for everybody else. */
export function ParcelStatusPicker({ value, mayEdit, isSaving, onChange, large }: ParcelStatusPickerProps) {
  const tone = parcelStatusTone(value);
  // A status without a tone is white, so its pill gets a visible border below; a toned one stands
  // out by its colour.
  const look = tone ? BADGE_TONES[tone] : 'bg-white text-slate-600';
  if (!mayEdit) {
    return (
      <span
        className={classNames(
          'status-pill inline-flex rounded-full border px-2 py-0.5 font-medium text-xs',
          tone ? 'border-transparent' : 'border-slate-300',
          look,
        )}
      >
        {parcelStatusLabel(value)}
      </span>
    );
  }
  // A value missing from the options is put in front as an entry of its own, so the box has
  // something to show for it. An empty one reads "Set status…", another its own label. Once a
  // known status is set, the extra entry is gone.
  const isKnown = OPTIONS.some((option) => option.value === value);
  return (
    <MobileSelect
      ariaLabel="Parcel status"
      sendsAtOnce
      placeholder="Parcel status"
      value={value}
      // An unknown one can be replaced, not chosen again.
      options={isKnown ? OPTIONS : [{ value, label: value ? parcelStatusLabel(value) : 'Set status…' }, ...OPTIONS]}
      disabled={isSaving}
      onChange={onChange}
      className={classNames('field-box font-medium', look, large ? 'min-h-11' : 'w-auto text-xs')}
    />
  );
}
