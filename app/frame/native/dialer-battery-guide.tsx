import { dialer } from '#app/foundation/native/call-manager.ts';
import type { DialerPermissions } from '#app/foundation/native/call-manager-plugin.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { OpenAppSettingsButton } from './open-app-settings-button.tsx';
import { phoneMaker } from './phone-makers.ts';

/** What keeps the app running in the background on the user's make of phone. */
export function DialerBatteryGuide({ perms }: { perms: DialerPermissions }) {
  const maker = phoneMaker(perms.brand);
  return (
    <div className="flex flex-col gap-4">
      <p className="flex items-baseline justify-between gap-3">
        Battery optimization off (app may run in background)
        {perms.batteryUnrestricted ? (
          <span className="shrink-0 font-semibold text-emerald-700">OK</span>
        ) : (
          <span className="shrink-0 font-semibold text-amber-700">Not yet</span>
        )}
      </p>
      {!perms.batteryUnrestricted && (
        <Button onClick={() => dialer.requestIgnoreBatteryOptimizations().catch(() => {})}>
          Allow background running
        </Button>
      )}
      <section>
        <h3 className="font-semibold text-slate-900">Autostart — {maker.name}</h3>
        <ol className="my-2 flex list-decimal flex-col gap-2 pl-6">
          {maker.steps.map((step) => (
            <li key={step}>{step}</li>
          ))}
        </ol>
        <p className="text-slate-500 text-sm">Menu names can differ slightly between phone models.</p>
      </section>
      <OpenAppSettingsButton />
    </div>
  );
}
