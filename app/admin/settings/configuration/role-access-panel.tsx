/*
 * Draws a table of checkboxes with a row for each role and a column for each module in use. A tick
 * comes from `roleAccess`, but `canRoleUseModule` comes first and can rule a pair out. A change
 * goes through `switchAccess` to the shared configuration, so switching a module in the modules
 * panel also changes the columns here.
 */
import { ShieldCheck } from 'lucide-react';
import { SettingsPanel } from '#app/admin/settings/settings-section.tsx';
import { USER_ROLES } from '#app/foundation/session/session.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { canRoleUseModule } from '#app/frame/navigation/roles.ts';
import { switchAccess } from './change-config.ts';
import type { PanelProps } from './configuration-section.tsx';

/** Who may use which of the modules that are on. */
export function RoleAccessPanel({ config: { modules, roleAccess }, edit }: PanelProps) {
  // Of three modules, one enabled, one fixed but not enabled and one neither, the first two get a
  // column. The filter only hides: what `roleAccess` holds for the third is left alone.
  const columns = modules.filter(({ enabled, fixed }) => enabled || fixed);
  return (
    <SettingsPanel Glyph={ShieldCheck} title="Role Access">
      <TableBox label="Role Access">
        <table className="data-table mobile-stack mobile-stack-grid">
          <thead>
            <tr>
              <th className="sticky left-0">Role</th>
              {columns.map(({ key, label }) => (
                // So wide that the last one in sight is cut off: there are more.
                <th key={key} className="min-w-20 text-center">
                  {label}
                </th>
              ))}
            </tr>
          </thead>
          <tbody>
            {USER_ROLES.map((role) => {
              // For reading only: a role like 'shop_floor' is shown as "shop floor". Lookups and
              // edits must keep using `role` itself.
              const name = role.replace('_', ' ');
              return (
                <tr key={role}>
                  <th scope="row" className="mobile-wide sticky left-0 bg-white text-left">
                    {name}
                  </th>
                  {columns.map(({ key, label }) => {
                    // A pair that is ruled out shows an empty, disabled box, even if the stored
                    // list names the module. For the others the list decides, and a role without a
                    // list has no ticks.
                    const isPossible = canRoleUseModule(key, role);
                    return (
                      <td
                        key={key}
                        className="text-center"
                        title={isPossible ? undefined : `${name} can't use ${label}`}
                      >
                        <input
                          type="checkbox"
                          aria-label={`${name}: ${label}`}
                          className="size-4 accent-brand phone:size-5"
                          disabled={!isPossible}
                          checked={isPossible && (roleAccess[role] ?? []).includes(key)}
                          onChange={() => edit((latest) => switchAccess(latest, role, key))}
                        />
                      </td>
                    );
                  })}
                </tr>
              );
            })}
          </tbody>
        </table>
      </TableBox>
    </SettingsPanel>
  );
}
