/*
 * Lets an admin tick the platforms that are offered, saving at each tick. The service takes the
 * whole list of enabled keys rather than one change, so every save is built from the current list.
 * The ticks themselves come from the parent's platforms and change once it passes on a new list.
 */
import { request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { type CalculatorPlatform, PLATFORMS_PATH, readPlatforms } from './records.ts';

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
      // Makes a new list with one platform replaced, leaving the parent's list as it was.
      const edited = platforms.map((platform) =>
        platform.key === changed ? { ...platform, enabled: isTicked } : platform,
      );
      const saved = await saveWhole<CalculatorPlatform[], string[], CalculatorPlatform[]>({
        path: PLATFORMS_PATH,
        // What is loaded, what stood before and what was edited all go through enabledOf, so
        // saveWhole gets three lists of the same kind.
        accept: (loaded) => enabledOf(readPlatforms(loaded)),
        before: enabledOf(platforms),
        edited: enabledOf(edited),
        write: (enabledPlatforms) =>
          request(PLATFORMS_PATH, { method: 'PUT', json: { enabledPlatforms }, on401: 'refuse' }),
        on401: 'refuse',
      });
      if (!saved.ok) showFailure(saved, 'Could not save platform settings', 'Courier platforms');
      // A lost save also reaches the parent, with null, so that it loads the platforms again.
      // After other failures the parent hears nothing and the old ticks stay.
      if (saved.ok || saved.isLost) onSaved(saved.ok && Array.isArray(saved.body) ? saved.body : null);
    });

  // The fieldset locks all boxes during a save, since a second tick would start from a list
  // without the first.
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

function enabledOf(platforms: readonly CalculatorPlatform[]): string[] {
  // Keeps the order of the platforms: with a and c ticked and b not, the result is ['a', 'c'].
  return platforms.filter(({ enabled }) => enabled).map(({ key }) => key);
}
