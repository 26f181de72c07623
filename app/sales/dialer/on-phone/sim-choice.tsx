/*
 * Renders one radio button per SIM of the phone and reports the id of the picked one, while the
 * setup says which is checked.
 */
import type { PhoneSetup } from '../session/use-phone-setup.ts';

type SimChoiceProps = { setup: PhoneSetup; isLocked: boolean; onChange: (id: string) => void };

/** Asked only on a phone with several. */
export function SimChoice({ setup, isLocked, onChange }: SimChoiceProps) {
  const { sims, simId } = setup;
  if (sims.length < 2) return null;
  // The disabled fieldset locks all radios at once. slotIndex counts from zero, so 0 reads "slot
  // 1", and a negative one shows no slot.
  return (
    <fieldset disabled={isLocked} className="flex flex-wrap gap-x-5 disabled:opacity-60">
      <legend className="font-medium text-slate-700">Call from SIM</legend>
      {sims.map(({ id, label, slotIndex }) => (
        <label key={id} className="flex min-h-11 items-center gap-2">
          <input type="radio" name="dialer-sim" checked={id === simId} onChange={() => onChange(id)} />
          {label}
          {slotIndex >= 0 && ` (slot ${slotIndex + 1})`}
        </label>
      ))}
    </fieldset>
  );
}
