/*
 * Draws one person's monitoring button from props alone and keeps no state, so its look changes
 * only when the caller passes a new isOn.
 */
import { classNames } from '#app/foundation/ui/class-names.ts';

type MonitorSwitchProps = { isOn: boolean; isBusy: boolean; name: string; onChange: (wanted: boolean) => void };

/** Asks for the opposite; it moves once that is saved. */
export function MonitorSwitch({ isOn, isBusy, name, onChange }: MonitorSwitchProps) {
  // aria-disabled, unlike disabled, still lets clicks through, so onClick tests isBusy itself;
  // without that test a second press would ask again during a save.
  return (
    <button
      type="button"
      role="switch"
      data-own-press
      aria-checked={isOn}
      aria-busy={isBusy || undefined}
      // While it is saved it keeps the focus.
      aria-disabled={isBusy || undefined}
      title={`Monitor the phone of ${name}`}
      onClick={() => !isBusy && onChange(!isOn)}
      className={classNames(
        'inline-flex min-h-11 items-center rounded-lg border px-3 font-medium text-xs aria-disabled:cursor-progress aria-disabled:opacity-50',
        isOn
          ? 'border-amber-300 bg-amber-100 text-amber-900'
          : 'border-slate-300 bg-white text-slate-700 hover:bg-slate-50',
      )}
    >
      {isOn ? 'Monitoring' : 'Monitor'}
    </button>
  );
}
