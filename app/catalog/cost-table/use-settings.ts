import { readPlain } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { type CostTableSettings, DEFAULT_SETTINGS } from './records.ts';

export const SETTINGS_PATH = '/cost-table/settings';

export const withDefaults = (body: Partial<CostTableSettings> | null): CostTableSettings => ({
  ...DEFAULT_SETTINGS,
  ...readPlain(body),
});

/** The stored margin and commission rules. */
export function useSettings() {
  const load = useServiceData<CostTableSettings | null, CostTableSettings>(SETTINGS_PATH, { accept: withDefaults });
  return {
    ...load,
    /** What the service goes by; its defaults until it was read. */
    active: load.data ?? DEFAULT_SETTINGS,
  };
}

export type SettingsState = ReturnType<typeof useSettings>;
