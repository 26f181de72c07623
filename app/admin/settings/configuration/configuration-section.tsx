/*
 * Shows the ERP configuration as a set of editing panels under one save button. The working copy
 * comes in through `configuration`; the panels share the same `config` and `edit`, and pass `edit`
 * a function that makes the next configuration from the latest one. An edit changes only the
 * working copy until the button calls `save`. Without a configuration, a retry notice takes the
 * place of the panels and the button is disabled.
 */
import { Save, Settings } from 'lucide-react';
import { SettingsSection } from '#app/admin/settings/settings-section.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import type { ErpConfig } from '#app/frame/navigation/erp-config.ts';
import { CustomFieldsPanel } from './custom-fields-panel.tsx';
import { ModulesPanel } from './modules-panel.tsx';
import { RoleAccessPanel } from './role-access-panel.tsx';
import { StagesPanel } from './stages-panel.tsx';
import { TagsPanel } from './tags-panel.tsx';
import type { Configuration } from './use-configuration.ts';

/** What each panel of the section is given. */
export type PanelProps = { config: ErpConfig; edit: (change: (config: ErpConfig) => ErpConfig) => void };

export function ConfigurationSection({ configuration }: { configuration: Configuration }) {
  // A falsy `config` stands for "nothing to edit", whether or not a failure is known. That is why
  // `loadFailure` is read with `?.`: without one, the notice shows just its fixed sentence.
  const { record: config, edit, save, isSaving, isSaved, saveError, load, loadFailure, isLoading } = configuration;
  // The ref sits on the div around the panels, so the hook covers them together during a save. The
  // save button lies outside that div and shows its own busy state.
  const panels = useRestWhileSending<HTMLDivElement>(isSaving);
  return (
    <SettingsSection
      Glyph={Settings}
      title="SaaS ERP Configuration"
      text="Customize fields, production flow, sidebar modules, and role access for each printer account."
      action={
        <div className="flex flex-wrap items-center justify-end gap-2">
          {isSaved && <Notice tone="success">ERP configuration saved.</Notice>}
          {saveError && <Notice tone="error">{saveError}</Notice>}
          <Button boxes="unused" tone="primary" disabled={!config} busy={isSaving} busyText="Saving..." onClick={save}>
            <Save className="size-4" aria-hidden /> Save ERP Config
          </Button>
        </div>
      }
    >
      {!config && (
        <RetryNotice busy={isLoading} onRetry={load}>
          Couldn't load the ERP configuration. {loadFailure?.message}
        </RetryNotice>
      )}
      {config && (
        <div ref={panels} className="flex flex-col gap-4">
          <div className="grid grid-cols-2 items-start gap-4 phone:grid-cols-1">
            <CustomFieldsPanel title="Order Fields" kind="order" config={config} edit={edit} />
            <CustomFieldsPanel title="Item Fields" kind="item" config={config} edit={edit} />
          </div>
          <StagesPanel config={config} edit={edit} />
          <ModulesPanel config={config} edit={edit} />
          <TagsPanel config={config} edit={edit} />
          <RoleAccessPanel config={config} edit={edit} />
        </div>
      )}
    </SettingsSection>
  );
}
