/*
 * Shows the three sums of a month side by side and colours the net by its sign. The sums are taken
 * as given and not added up from the rows.
 */
import { classNames } from '#app/foundation/ui/class-names.ts';
import { type CourierChargeTotals, chargeText, netText } from './courier-charges.ts';

/** The sums of the month, as the service gives them; none before they are loaded. */
export function ChargeTotals({ totals }: { totals: CourierChargeTotals | undefined }) {
  // Before loading, all three turn null and read "—". Once loaded, a sum the service left out is
  // 0, so a dash here means that nothing has arrived yet.
  const { actual = null, taken = null, net = null } = totals ?? {};
  return (
    <dl className="grid grid-cols-3 gap-3 phone:gap-2">
      <Total name="Actual (courier cost)" text={chargeText(actual)} />
      <Total name="Taken from customer" text={chargeText(taken)} />
      <Total
        name="Net (profit/loss)"
        text={netText(net)}
        look={
          net === null
            ? undefined
            : net >= 0
              ? 'border-green-200 bg-green-50 text-green-800'
              : 'border-red-200 bg-red-50 text-red-800'
        }
      />
    </dl>
  );
}

type TotalProps = { name: string; text: string; look?: string };

/**
 * Passing undefined as the look gives the neutral colours, which is how a net of null gets them. A
 * net of 0 counts as a gain and is green.
 */
function Total({ name, text, look = 'border-slate-200 bg-white text-slate-900' }: TotalProps) {
  return (
    <div className={classNames('flex flex-col justify-between rounded-xl border p-3 phone:p-2', look)}>
      <dt className="text-xs">{name}</dt>
      <dd className="font-semibold text-lg tabular-nums phone:text-sm">{text}</dd>
    </div>
  );
}
