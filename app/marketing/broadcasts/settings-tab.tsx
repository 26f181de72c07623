/*
 * Shows the broadcast settings as a form over a draft, with the stored values summed up below it.
 * The draft, the stored values and the saving come from useBroadcastSettings; each box reads one
 * field of the draft and hands back a part with just that field. A successful save puts the stored
 * values in place and drops the draft, so form and summary agree again. Until stored settings have
 * been read, the form stands on the defaults, the summary is left out and the save button is
 * disabled.
 */
import { Settings } from 'lucide-react';
import type { ReactNode } from 'react';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { FirstLoad } from './first-load.tsx';
import type { BroadcastSettings } from './records.ts';
import { useBroadcastSettings } from './use-broadcast-settings.ts';
import type { Marketing } from './use-marketing.ts';

/**
 * The values are strings because the select works with strings; HourBox turns the chosen one back
 * into a number. Hour 9 becomes the value "9" with the label "09:00".
 */
const HOURS = Array.from({ length: 24 }, (_, hour) => ({ value: String(hour), label: `${twoDigits(hour)}:00` }));

/**
 * Adds the twelve-hour reading to each label. The remainder is 0 at midnight and at noon, so "||
 * 12" puts 12 there: 0 gives "00:00 IST (12 AM)", 12 gives "12:00 IST (12 PM)" and 13 gives "13:00
 * IST (1 PM)".
 */
const HOURS_IST = HOURS.map(({ value, label }) => {
  const hour = Number(value);
  return { value, label: `${label} IST (${hour % 12 || 12} ${hour < 12 ? 'AM' : 'PM'})` };
});

export function SettingsTab({ marketing }: { marketing: Marketing }) {
  // What is typed goes into "edited", while "active" keeps the stored values. The two differ for
  // as long as a change is unsaved, so they must not be swapped below.
  const { load, active, edited, edit, notice, save } = useBroadcastSettings(marketing);
  // Spread into each box, so that all of them write to the same draft.
  const box = { edited, edit };
  return (
    <FirstLoad of={[load]}>
      <FormSection
        className="max-w-2xl"
        title={
          <span className="flex items-center gap-2">
            <Settings className="size-5 text-slate-500" aria-hidden /> Broadcast Settings
          </span>
        }
      >
        {notice}
        <FailedLoad loads={{ 'the settings': load }} />
        <Form onSubmit={save} className="flex flex-col gap-4">
          <NumberBox
            {...box}
            name="dailyLimit"
            label="Daily broadcast limit"
            hint="Max contacts to queue per day across all campaigns."
            keyLimits={[1, 100_000]}
          />
          <HourBox
            {...box}
            name="dailyRunHour"
            label="Daily queue fill time (IST)"
            hint="Hour when the system fills the broadcast queue daily and kicks off first batch."
            hours={HOURS_IST}
          />
          <fieldset className="min-w-0">
            <legend className="font-medium text-slate-700 text-xs phone:text-sm">Sending window (IST)</legend>
            <p className="mb-1 text-slate-500 text-xs">The 2-minute batch runner only sends within this window.</p>
            <div className="grid grid-cols-2 gap-3">
              <HourBox {...box} name="sendStartHour" label="Start hour" hours={HOURS} />
              <HourBox {...box} name="sendEndHour" label="End hour" hours={HOURS} />
            </div>
          </fieldset>
          <NumberBox
            {...box}
            name="batchSize"
            label="Batch size"
            hint="Number of messages sent per 2-minute batch tick."
            keyLimits={[1, 1000]}
          />
          <NumberBox
            {...box}
            name="batchIntervalSec"
            label="Batch interval (seconds)"
            hint={
              <>
                How often the server sends a batch. Default: 120s (2 min). Lower = faster sending.
                <br />
                Note: the server cron always runs every 2 min; this sets how many messages each tick processes.
              </>
            }
            keyLimits={[30, 3600]}
            step={10}
          />
          {active && <ActiveSettings active={active} />}
          <Button type="submit" tone="primary" className="self-start" disabled={!active} busyText="Saving...">
            Save Settings
          </Button>
        </Form>
      </FormSection>
    </FirstLoad>
  );
}

/**
 * Takes the stored settings rather than the draft, so it goes on telling what is in force while
 * the form above is being changed.
 */
function ActiveSettings({ active }: { active: BroadcastSettings }) {
  return (
    <section aria-label="Currently active" className="rounded-lg bg-slate-100 px-3 py-2 text-slate-700">
      <h3 className="font-semibold">Currently active</h3>
      <p>Daily limit: {formatNumber(readAmount(active.dailyLimit))} contacts/day</p>
      <p>Queue fills at: {twoDigits(active.dailyRunHour)}:00 IST</p>
      <p>
        Send window: {twoDigits(active.sendStartHour)}:00 – {twoDigits(active.sendEndHour)}:00 IST
      </p>
      <p>
        Batch: {readAmount(active.batchSize)} msgs every {readAmount(active.batchIntervalSec)}s
      </p>
    </section>
  );
}

/**
 * What both kinds of box need. The name picks the field that is read from the draft and is also
 * the key of the part handed to edit, so a box can't read one field and write another.
 */
type BoxProps = {
  edited: BroadcastSettings;
  edit: (part: Partial<BroadcastSettings>) => void;
  name: keyof BroadcastSettings;
  label: string;
  hint?: ReactNode;
};

/**
 * The pair is the lowest and the highest number, in that order; the step is 1 unless given.
 */
type NumberBoxProps = BoxProps & { keyLimits: readonly [number, number]; step?: number };

/** The limits bound only the keys; the service decides what it takes. */
function NumberBox({ edited, edit, name, label, hint, keyLimits, step = 1 }: NumberBoxProps) {
  // An emptied box gives no number and is put into the draft as 0, since each setting has to stay
  // a number.
  return (
    <Field label={label} hint={hint}>
      {(box) => (
        <NumberInput
          {...box}
          whole
          className="field-box"
          step={step}
          keyLimits={keyLimits}
          value={readAmount(edited[name])}
          onChange={(number) => edit({ [name]: number ?? 0 })}
        />
      )}
    </Field>
  );
}

/**
 * The draft holds the hour as a number and the select wants text, so it is converted both ways. An
 * hour that can't be read becomes an empty value, which matches none of the options.
 */
function HourBox({ edited, edit, name, label, hint, hours }: BoxProps & { hours: typeof HOURS }) {
  return (
    <Field label={label} hint={hint}>
      {(box) => (
        <MobileSelect
          {...box}
          className="field-box"
          placeholder={label}
          options={hours}
          value={String(readAmount(edited[name]) ?? '')}
          onChange={(hour) => edit({ [name]: Number(hour) })}
        />
      )}
    </Field>
  );
}

/**
 * Has to stay a function declaration: HOURS calls it while the module is loading, above this line,
 * which a const would not allow. 7 gives "07"; an hour that can't be read is padded from nothing
 * to "00".
 */
function twoDigits(hour: number): string {
  return String(readAmount(hour) ?? '').padStart(2, '0');
}
