/*
 * Draws the owner's panel for naming one deputy and holds no state of its own: values and actions
 * come from the `deputy` object made by `useDeputy`. A failed load brings a retry notice, while
 * the name and the picker need loaded data; the two tests are independent, so both can show when
 * data stands beside an error. Picking only changes `choice`, the Save button sends it, and the
 * outcome line at the bottom tells how that went.
 */
import { ShieldCheck } from 'lucide-react';
import { OutcomeLine } from '#app/admin/settings/outcome-line.tsx';
import { SettingsSection } from '#app/admin/settings/settings-section.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import type { Deputy } from './use-deputy.ts';

/** Lets the owner hand the everyday approvals to one other person. */
export function OwnerPowersSection({ deputy }: { deputy: Deputy }) {
  // `current` is the stored deputy's record among the loaded users, or undefined when none
  // matches, which reads as "Nobody". `choice` is an id, or '' for nobody, and runs ahead of
  // `current` until it is saved.
  const { load, current, choice, isChanged, pick, save, isSaving, outcome } = deputy;
  return (
    <SettingsSection
      Glyph={ShieldCheck}
      title="Owner work powers"
      text="Give one person your work powers: approve orders below 40% advance, with missing cost or low margin; dispatch on credit; verify payments into Payment History; delete a verified payment; edit approved items; verify paper purchase orders. They do not see profit, cash flow, courier profit, website analytics or policies."
    >
      {load.error && (
        <RetryNotice busy={load.isReloading} onRetry={load.reload}>
          Could not load who has owner work powers.
        </RetryNotice>
      )}
      {load.data && (
        <>
          <p>
            Right now: <strong>{current ? `${current.fullName} (${current.email})` : 'Nobody'}</strong>
          </p>
          <div className="flex flex-wrap gap-2">
            <MobileSelect
              ariaLabel="Person with owner work powers"
              className="field-box min-w-0 max-w-md flex-1 basis-60"
              placeholder="Person"
              value={choice}
              disabled={isSaving}
              options={[
                { value: '', label: 'Nobody' },
                ...load.data.users.map(({ id, fullName, email }) => ({ value: id, label: `${fullName} — ${email}` })),
              ]}
              onChange={pick}
            />
            <Button boxes="unused" tone="primary" busy={isSaving} disabled={!isChanged} onClick={save}>
              Save
            </Button>
          </div>
        </>
      )}
      <OutcomeLine outcome={outcome} />
    </SettingsSection>
  );
}
