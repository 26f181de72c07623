import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { showFailure } from '#app/foundation/ui/show-failure.ts';
import type { CalculatorPlatform } from './records.ts';

type PlatformSettingsProps = {
  platforms: readonly CalculatorPlatform[];
  /** With the list as it is now, if the service sent it. */
  onSaved: (platforms: CalculatorPlatform[] | null) => void;
};

/** Where the admin says which platforms can be asked. */
export function PlatformSettings({ platforms, onSaved }: PlatformSettingsProps) {
  const { run, isBusy } = useBusy();
  const savePlatformChoice = (changed: string, isTicked: boolean) =>
    run('save', async () => {
      const enabled = platforms.filter((platform) => (platform.key === changed ? isTicked : platform.enabled));
      const answer = await request<CalculatorPlatform[] | null>('/courier-calculator/platforms', {
        method: 'PUT',
        json: { enabledPlatforms: enabled.map(({ key }) => key) },
        on401: 'refuse',
      });
      if (!answer.ok) showFailure(answer, 'Could not save platform settings');
      if (answer.ok || answer.isLost) onSaved(answer.ok && Array.isArray(answer.body) ? answer.body : null);
    });

  return (
    <FormSection title="Platforms shown in dropdown (admin)">
      <fieldset disabled={isBusy()} className="flex flex-wrap gap-x-6 gap-y-1 disabled:opacity-60">
        {platforms.map(({ key, label, enabled, configured }) => (
          <label key={key} className="flex items-center gap-2 phone:min-h-11 touch:min-h-11">
            <input
              type="checkbox"
              className="size-4 accent-brand"
              checked={enabled}
              onChange={({ target }) => savePlatformChoice(key, target.checked)}
            />
            {label}
            {!configured && <span className="text-slate-500">(API not configured)</span>}
          </label>
        ))}
      </fieldset>
    </FormSection>
  );
}
