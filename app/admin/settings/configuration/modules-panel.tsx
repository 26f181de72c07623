/*
 * Draws the sidebar modules as toggle buttons and sends a click through `switchModule` to the
 * shared configuration. The rows come from `modules` as they stand, so this panel neither adds nor
 * removes one.
 */
import { SettingsPanel } from '#app/admin/settings/settings-section.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { switchModule } from './change-config.ts';
import type { PanelProps } from './configuration-section.tsx';

/**
 * A fixed module has a disabled button, so a click can't reach `switchModule`. It is announced as
 * pressed and reads "Fixed" even if `enabled` is false.
 */
export function ModulesPanel({ config: { modules }, edit }: PanelProps) {
  return (
    <SettingsPanel title="Sidebar Modules">
      <div className="grid grid-cols-4 gap-2 phone:grid-cols-2">
        {modules.map(({ key, label, enabled, fixed }) => (
          <button
            key={key}
            type="button"
            disabled={fixed}
            aria-pressed={enabled || fixed}
            onClick={() => edit((latest) => switchModule(latest, key))}
            className={classNames(
              'min-w-0 rounded-lg border px-3 py-2 text-left disabled:cursor-not-allowed',
              enabled ? 'border-green-200 bg-green-50 text-green-900' : 'border-slate-200 bg-slate-50 text-slate-600',
            )}
          >
            <span className="block break-words font-medium">{label}</span>
            <span className="block text-xs">{fixed ? 'Fixed' : enabled ? 'Enabled' : 'Hidden'}</span>
          </button>
        ))}
      </div>
    </SettingsPanel>
  );
}
