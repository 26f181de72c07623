/*
 * Draws the courier settings from the one object it is handed: a picker for the default carrier, a
 * section of credentials for each of three platforms, and a save button under them. All four
 * sections read the same form and send partial changes back through the same function, so one save
 * covers whatever was edited in any of them. No form state is kept here. The sections appear once
 * there is a form; the button is drawn before that too, but disabled.
 */
import { Truck } from 'lucide-react';
import { SettingsSection } from '#app/admin/settings/settings-section.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { BigshipSection } from './bigship-section.tsx';
import { ACTIVE_CARRIERS } from './carrier-config.ts';
import { ConfiguredMark } from './configured-mark.tsx';
import { FshipSection } from './fship-section.tsx';
import { ShiprocketSection } from './shiprocket-section.tsx';
import type { CourierSectionProps, Couriers } from './use-couriers.ts';

/** The default courier platform and the credentials of all three, with one save. */
export function CourierSections({ couriers }: { couriers: Couriers }) {
  // form can be null, which leaves out the sections and disables the button, so the sections
  // themselves may rely on having one.
  const { load, config, form, change, save, isSaving, isSaved, saveError } = couriers;
  // The ref sits on the wrapper of the sections alone, so the save button and the notices lie
  // outside the element that this hook is given.
  const sections = useRestWhileSending<HTMLDivElement>(isSaving);
  return (
    <>
      <FailedLoad loads={{ 'the courier settings': load }} />
      {form && (
        <div ref={sections} className="flex flex-col gap-4">
          <DefaultCarrier config={config} form={form} change={change} />
          <BigshipSection config={config} form={form} change={change} />
          <ShiprocketSection config={config} form={form} change={change} />
          <FshipSection config={config} form={form} change={change} />
        </div>
      )}
      <div className="flex flex-wrap items-center gap-3">
        <Button boxes="unused" tone="primary" disabled={!form} busy={isSaving} busyText="Saving…" onClick={save}>
          Save Settings
        </Button>
        {isSaved && <Notice tone="success">Settings saved!</Notice>}
        {saveError && <Notice tone="error">{saveError}</Notice>}
      </div>
    </>
  );
}

/**
 * These are plain buttons, not radio inputs, so aria-pressed is what tells a screen reader which
 * carrier is chosen. A click changes activeCarrier in the form and sends nothing; the choice goes
 * out with the shared save.
 */
function DefaultCarrier({ config, form, change }: CourierSectionProps) {
  return (
    <SettingsSection
      Glyph={Truck}
      title="Default Courier Provider"
      text={
        'Pre-selects this carrier in the per-shipment "Ship via" dropdown on Orders/Dispatch — dispatchers can still pick a different one for any individual shipment.'
      }
    >
      <div className="grid grid-cols-3 gap-2 phone:grid-cols-1">
        {ACTIVE_CARRIERS.map(({ value, label }) => {
          // The carrier's value is compared with the form for the highlight and used as the key
          // into config for the mark. The first follows unsaved edits, the second the loaded
          // configuration, so a carrier can be the default and still read "Not configured".
          const isChosen = form.activeCarrier === value;
          return (
            <button
              key={value}
              type="button"
              aria-pressed={isChosen}
              onClick={() => change({ activeCarrier: value })}
              className={classNames(
                'flex flex-wrap items-center justify-between gap-2 rounded-lg border px-4 py-3 text-left',
                isChosen ? 'border-brand bg-brand-pale' : 'border-slate-200 hover:bg-slate-50',
              )}
            >
              <span>
                <span className="block font-semibold text-slate-900">{label}</span>
                <ConfiguredMark isConfigured={config?.[value]?.isConfigured} otherwise="Not configured" />
              </span>
              {isChosen && <span className="rounded-full bg-brand px-2 py-0.5 text-white text-xs">Default</span>}
            </button>
          );
        })}
      </div>
    </SettingsSection>
  );
}
