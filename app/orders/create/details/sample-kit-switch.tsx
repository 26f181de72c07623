/*
 * Draws the on/off choice that marks an order as a sample kit. The parent owns the flag, and the
 * colours, the heading's shade and the explanation all follow from it, so there is no second state
 * to keep in step. The approval route is only described here; switching starts nothing beyond
 * calling onChange.
 */
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Switch } from '#app/foundation/ui/switch.tsx';

type SampleKitSwitchProps = { isSample: boolean; onChange: (isSample: boolean) => void };

export function SampleKitSwitch({ isSample, onChange }: SampleKitSwitchProps) {
  return (
    <Switch
      isOn={isSample}
      onChange={onChange}
      className={classNames(
        'rounded-xl border px-4 py-3 phone:px-3',
        isSample ? 'border-amber-300 bg-amber-50 text-amber-900' : 'border-slate-200 bg-white text-slate-500',
      )}
    >
      <span className="flex min-w-0 flex-col">
        <span className={classNames('font-semibold', !isSample && 'text-slate-900')}>📦 Sample Kit Order</span>
        {isSample
          ? 'This order will go to Accounts for approval → then directly to Dispatch (PREPAID or COD based on payment)'
          : 'Toggle on if this is a sample kit being sent to a customer'}
      </span>
    </Switch>
  );
}
