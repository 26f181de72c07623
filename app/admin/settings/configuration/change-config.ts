import { type CustomFieldDef, isUnanswerable } from '#app/business/orders/custom-fields.ts';
import type { ErpConfig, ProductionStage, VirtualCeoTag } from '#app/frame/navigation/erp-config.ts';
import { canRoleUseModule } from '#app/frame/navigation/roles.ts';

/** Every change of the configuration that its panels make. What is new takes its id from the clock. */

export const CUSTOM_FIELD_TYPES = ['text', 'number', 'date', 'select', 'textarea'] as const;

export const VIRTUAL_CEO_TAG_COLORS = ['#f59e0b', '#ef4444', '#6366f1', '#10b981', '#0ea5e9', '#64748b'] as const;

export function newField(kind: 'order' | 'item'): CustomFieldDef {
  return { id: `${kind}_${Date.now()}`, label: 'New Field', type: 'text' };
}

export function newStage(): ProductionStage {
  return { id: `CUSTOM_${Date.now()}`, label: 'New Stage', substages: [] };
}

export function newTag(): VirtualCeoTag {
  return { id: `vceo_tag_${Date.now()}`, label: 'New tag', color: VIRTUAL_CEO_TAG_COLORS[0] };
}

/** A list with the entry at a place changed. */
export function changeAt<Entry>(list: readonly Entry[], place: number, change: Partial<Entry>): Entry[] {
  return list.map((entry, index) => (index === place ? { ...entry, ...change } : entry));
}

/** A fixed module stays on. */
export function switchModule(config: ErpConfig, key: string): ErpConfig {
  const modules = config.modules.map((module) =>
    module.key === key ? { ...module, enabled: module.fixed || !module.enabled } : module,
  );
  return { ...config, modules };
}

export function switchAccess(config: ErpConfig, role: string, key: string): ErpConfig {
  if (!canRoleUseModule(key, role)) return config;
  const granted = config.roleAccess[role] ?? [];
  const changed = granted.includes(key) ? granted.filter((other) => other !== key) : [...granted, key];
  return { ...config, roleAccess: { ...config.roleAccess, [role]: changed } };
}

/** Also takes away the moves that lead to the stage or from it. */
export function deleteStage(config: ErpConfig, id: string): ErpConfig {
  return {
    ...config,
    productionStages: config.productionStages.filter((stage) => stage.id !== id),
    productionFlow: config.productionFlow.filter(({ from, to }) => from !== id && to !== id),
  };
}

export function deleteTag(config: ErpConfig, id: string): ErpConfig {
  return dropLostTags({ ...config, virtualCeoTags: config.virtualCeoTags?.filter((tag) => tag.id !== id) });
}

/** What would stop those who take orders. */
export function findConfigProblem({ orderFields, itemFields }: ErpConfig): string | null {
  const field = [...orderFields, ...itemFields].find(isUnanswerable);
  return field ? `"${field.label}" must be filled in, but has no options to choose from.` : null;
}

/** No card of the daily report keeps a tag that is gone, also none that somebody has marked meanwhile. */
export function dropLostTags(config: ErpConfig): ErpConfig {
  const { virtualCeoTags = [], virtualCeoCardTags } = config;
  if (!virtualCeoCardTags) return config;
  const kept = Object.entries(virtualCeoCardTags).filter(([, tag]) => virtualCeoTags.some(({ id }) => id === tag));
  return { ...config, virtualCeoCardTags: Object.fromEntries(kept) };
}
