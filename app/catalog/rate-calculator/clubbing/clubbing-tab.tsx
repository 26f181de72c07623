/*
 * Edits the outside press's rate card: the shared calculator state holds the record, the fields
 * change it through edit, and the button saves it. The vendor name and the sizes all hand edit a
 * function of the card, so they work on one record. The fields stay disabled until there is a
 * record and during each load, and a failed load offers a retry while there is none.
 */
import { CalcCard, CalcField, CalcInput } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { tellHalfAdded } from '#app/catalog/rate-calculator/rates/half-added.ts';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { ClubbingSizeRates } from './clubbing-size-rates.tsx';

/**
 * Each text is used as it stands as a key into the card's rates, so renaming one would hide the
 * rates stored under the old name. A stored size that isn't listed gets no section, but edits to
 * the others carry it along.
 */
const SIZES = ['A4', 'A5', 'A6', 'A8', '1/3A4', 'DL', 'letterhead'];

/** The rate card of the outside press that prints jobs together with others. */
export function ClubbingTab() {
  const { clubbing } = useCalculator();
  const { record, edit, isLoading, isSaving } = clubbing;
  // The fieldset's ref, needed again on Save: a truthy answer from tellHalfAdded, which gets the
  // element, keeps clubbing.save from running. Inside the callback given to edit, card means the
  // rates and not this ref.
  const card = useRestWhileSending<HTMLFieldSetElement>(isSaving);
  return (
    <div className="mx-auto flex max-w-3xl flex-col gap-4">
      <p className="rounded-lg border border-slate-200 bg-white px-4 py-3 text-slate-600">
        <strong className="text-slate-900">Clubbing Vendor Master</strong> — Store your vendor rates by size, sides and
        qty tier. When you run a 4-color Reverse quote, the system auto-compares and highlights the winner.
      </p>

      {clubbing.loadFailure && !record && (
        <RetryNotice busy={isLoading} onRetry={clubbing.load} retryText="Retry">
          Could not load the clubbing rates. They can be changed once they are here.
        </RetryNotice>
      )}

      {/* What is typed while the card is on its way would be lost, or be saved over rates that nobody saw. */}
      <fieldset ref={card} disabled={!record || isLoading} className="contents">
        <CalcCard title="Vendor Info">
          <CalcField label="Vendor / Firm Name">
            {(box) => (
              <CalcInput
                {...box}
                placeholder="e.g. Kestrel Offset Works"
                value={record?.vendorName ?? ''}
                onChange={({ target }) => edit((card) => ({ ...card, vendorName: target.value }))}
              />
            )}
          </CalcField>
        </CalcCard>

        <CalcCard title="Vendor Rates — Per Piece">
          <p className="text-slate-500 text-xs phone:text-sm">
            Enter rate per piece for each size and sides. Qty tiers must be multiples of 1000 (min 1000). The system
            picks the nearest tier at or below the job quantity.
          </p>
          <div className="flex flex-col gap-2">
            {SIZES.map((size) => (
              <ClubbingSizeRates key={size} size={size} card={record} onChange={edit} />
            ))}
          </div>
        </CalcCard>

        <Button
          tone="primary"
          className="w-full"
          busy={isSaving}
          onClick={() => tellHalfAdded(card.current) || clubbing.save()}
        >
          Save Clubbing Rates
        </Button>
      </fieldset>
      {clubbing.isSaved && <Notice tone="success">Clubbing rates saved!</Notice>}
      {clubbing.saveError && <Notice tone="error">{clubbing.saveError}</Notice>}
    </div>
  );
}
