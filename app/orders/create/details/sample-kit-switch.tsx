import { classNames } from '#app/foundation/ui/class-names.ts';

type SampleKitSwitchProps = { isSample: boolean; onChange: (isSample: boolean) => void };

export function SampleKitSwitch({ isSample, onChange }: SampleKitSwitchProps) {
  return (
    <button
      type="button"
      role="switch"
      aria-checked={isSample}
      onClick={() => onChange(!isSample)}
      className={classNames(
        'flex items-center justify-between gap-4 rounded-xl border px-4 py-3 text-left phone:px-3',
        isSample ? 'border-amber-300 bg-amber-50 text-amber-900' : 'border-slate-200 bg-white text-slate-500',
      )}
    >
      <span className="flex min-w-0 flex-col">
        <span className={classNames('font-semibold', !isSample && 'text-slate-900')}>📦 Sample Kit Order</span>
        {isSample
          ? 'This order will go to Accounts for approval → then directly to Dispatch (PREPAID or COD based on payment)'
          : 'Toggle on if this is a sample kit being sent to a customer'}
      </span>
      <span
        aria-hidden
        className={classNames(
          'flex h-6 w-11 shrink-0 items-center rounded-full p-0.5 transition-colors',
          isSample ? 'justify-end bg-amber-500' : 'bg-slate-300',
        )}
      >
        <span className="size-5 rounded-full bg-white shadow" />
      </span>
    </button>
  );
}
