import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { type CostTableSettings, DEFAULT_SETTINGS } from './records.ts';

const withDefaults = (body: Partial<CostTableSettings> | null): CostTableSettings => ({ ...DEFAULT_SETTINGS, ...body });

/** The stored margin and commission rules. */
export function useSettings() {
  const { data, error, isReloading, loadedAt, reload, change } = useServiceData<
    CostTableSettings | null,
    CostTableSettings
  >('/cost-table/settings', { accept: withDefaults });
  return {
    /** What the service goes by; its defaults until it was read. */
    active: data ?? DEFAULT_SETTINGS,
    /** False until the stored settings have arrived. Then a save would write the defaults over them. */
    wereRead: data !== undefined,
    error,
    isLoading: isReloading,
    /** Another value after each load that brought them. */
    loadedAt,
    /** Takes over what a save has stored. */
    replace: (stored: CostTableSettings) => change(() => stored),
    reload,
  };
}

export type SettingsState = ReturnType<typeof useSettings>;
