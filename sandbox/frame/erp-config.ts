import { USER_ROLES } from '#app/foundation/session/session.ts';
import type { ErpConfig } from '#app/frame/navigation/erp-config.ts';
import { DEFAULT_NAV_GROUPS, type NavGroup } from '#app/frame/navigation/groups.ts';
import { ALL_NAV_LINKS, NAV_MODULE_KEYS } from '#app/frame/navigation/links.ts';
import type { AccessSettings, ModuleSetting } from '#app/frame/navigation/role-access.ts';
import { canRoleUseModule } from '#app/frame/navigation/roles.ts';
import { builtInModuleKeys } from '#app/frame/navigation/upgrade-role-access.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** The configuration under the current rules. Production is granted a screen outside its own list. */
export function sampleErpConfig(): ErpConfig {
  const roleAccess = Object.fromEntries(
    USER_ROLES.map((role) => [role, [...builtInModuleKeys(role)].filter((key) => canRoleUseModule(key, role))]),
  );
  roleAccess.PRODUCTION?.push('cost-table');
  return { modules: sampleModules(), roleAccess, roleAccessVersion: 2, ...sampleFields(), ...sampleStages() };
}

/** The same business before it saved its access settings under the current rules. */
export function earlierErpConfig(): AccessSettings {
  const { modules, roleAccess } = sampleErpConfig();
  return { modules, roleAccess };
}

/** The configuration record, and the business's own groups: none while it keeps the default ones. */
export const sampleConfiguration = (): { config: ErpConfig; groups: NavGroup[] | null } => ({
  config: sampleErpConfig(),
  groups: null,
});

export const erpConfig: Family = (on, store) => {
  const records = store.use(sampleConfiguration);
  const adminsOnly = { roles: ['ADMIN'] };

  on('GET', '/erp-config', () => records.config);
  on(
    'PUT',
    '/erp-config',
    ({ body }) => {
      if (!Array.isArray(body?.modules) || !body.roleAccess) throw new Refusal(400, 'modules must be an array');
      records.config = body;
      return records.config;
    },
    adminsOnly,
  );

  on('GET', '/erp-config/nav-groups', () => ({ groups: records.groups }));
  on(
    'PUT',
    '/erp-config/nav-groups',
    ({ body }) => {
      const groups: NavGroup[] | null = body?.groups ?? null;
      if (groups?.some(({ label }) => !label?.trim())) throw new Refusal(400, 'Every group needs a name.');
      const isDefault = JSON.stringify(groups) === JSON.stringify(DEFAULT_NAV_GROUPS);
      records.groups = isDefault ? null : groups;
      return { groups: records.groups };
    },
    adminsOnly,
  );
};

/** What the business asks of every order, and of every item. */
function sampleFields(): Pick<ErpConfig, 'orderFields' | 'itemFields'> {
  return {
    orderFields: [
      {
        id: 'order_1767225600001',
        label: 'Design by',
        type: 'select',
        required: true,
        options: ['Customer', 'Our designer'],
      },
      { id: 'order_1767225600002', label: 'Needed on', type: 'date' },
      { id: 'order_1767225600003', label: 'How to find the place', type: 'textarea' },
    ],
    itemFields: [
      { id: 'item_1767225600004', label: 'Lamination', type: 'select', options: ['None', 'Gloss', 'Matt'] },
      { id: 'item_1767225600005', label: 'Numbering from', type: 'number' },
    ],
  };
}

/** How the press works, and how its owner marks the cards of the daily report. */
function sampleStages(): Pick<
  ErpConfig,
  'productionStages' | 'productionFlow' | 'virtualCeoTags' | 'virtualCeoCardTags'
> {
  const stages = [
    { id: 'PRINTING', label: 'Printing', substages: ['Plates', 'Press'] },
    { id: 'PROCESSING', label: 'Finishing', substages: ['Cutting', 'Lamination'] },
    { id: 'PACKING', label: 'Packing', substages: [] },
  ];
  return {
    productionStages: stages,
    productionFlow: [
      { from: 'PRINTING', to: 'PROCESSING' },
      { from: 'PROCESSING', to: 'PACKING' },
    ],
    virtualCeoTags: [{ id: 'vceo_tag_1767225600006', label: 'Ask Joseph', color: '#6366f1' }],
    virtualCeoCardTags: {},
  };
}

/** Each module once, named after its first screen. Nobody can lock the business out of its dashboard and settings. */
function sampleModules(): ModuleSetting[] {
  const modules = new Map<string, ModuleSetting>();
  for (const { href, label } of ALL_NAV_LINKS) {
    const key = NAV_MODULE_KEYS[href];
    if (!key || modules.has(key)) continue;
    modules.set(key, { key, label, enabled: true, fixed: key === 'dashboard' || key === 'settings' });
  }
  return [...modules.values()];
}
