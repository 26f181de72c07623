/*
 * Builds the master rates form from the `RATE_SECTIONS` table: sections hold cards, cards hold
 * items, and `Item` picks the control for each item. A control reports a change as a path and a
 * value, and `setRate` puts it into the working copy that `useCalculator` shares. The controls
 * read from that same copy, so an edit comes back to them as the new `rates`. Nothing is sent
 * until the save button is pressed.
 */
import { CalcCard, CalcField, CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import type { MasterRates, RateMap } from '#app/catalog/rate-calculator/records.ts';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { footBar } from '#app/foundation/ui/page/edge-bars.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { DotMatrixSizeRates } from './dot-matrix-size-rates.tsx';
import { tellHalfAdded } from './half-added.ts';
import { PaperRateEditor } from './paper-rate-editor.tsx';
import { RateMapEditor } from './rate-map-editor.tsx';
import { rateAtPath, setRateAtPath } from './rate-path.ts';
import { RateSection } from './rate-section.tsx';
import { RATE_SECTIONS, type RateItem } from './rate-sections.ts';
import { RatesFailure } from './rates-failure.tsx';

/** The business's own cost rates, which the service prices every quote from. */
export function RatesTab() {
  const { rates } = useCalculator();
  const { record } = rates;
  // One ref serves two purposes: the form rests while a save is under way, and the save button
  // hands the same element to `tellHalfAdded`.
  const tab = useRestWhileSending<HTMLDivElement>(rates.isSaving);

  // These exits come before any item is drawn, because `Item` needs a record that is present.
  if (rates.error) return <RatesFailure />;
  if (rates.isFirstLoad) return <p className="py-10 text-center text-slate-500">Loading master rates…</p>;
  if (!record) return <p className="py-10 text-center text-slate-500">No master rates available.</p>;

  // The change is applied to the copy that `edit` passes in, not to the `record` of this render,
  // which may be older.
  const setRate: SetRate = (path, value) => rates.edit((current) => setRateAtPath(current, path, value));
  // On a press of the save button `tellHalfAdded` runs first, and a truthy answer from it stops
  // the save.
  return (
    <div ref={tab} className="flex flex-col gap-3">
      {RATE_SECTIONS.map(({ title, icon, isOpenAtFirst, cards }) => (
        <RateSection key={title} title={title} icon={icon} isOpenAtFirst={isOpenAtFirst}>
          <div className={cards.length > 1 ? 'gap-3 lg:columns-2' : undefined}>
            {cards.map((card) => (
              <CalcCard key={card.title} title={card.title} className="not-first:mt-3 break-inside-avoid">
                <div className="grid grid-cols-2 items-end gap-3">
                  {card.items.map((item, index) => (
                    // biome-ignore lint/suspicious/noArrayIndexKey: the items of a card never change their places.
                    <Item key={index} item={item} rates={record} onChange={setRate} />
                  ))}
                </div>
              </CalcCard>
            ))}
          </div>
        </RateSection>
      ))}
      <div ref={footBar} className="sticky bottom-(--page-bottom) flex flex-col gap-2 bg-slate-50 py-3">
        <Button
          tone="primary"
          className="w-full"
          busy={rates.isSaving}
          onClick={() => tellHalfAdded(tab.current) || rates.save()}
        >
          Save All Rates
        </Button>
        {rates.isSaved && <Notice tone="success">Rates saved successfully!</Notice>}
        {rates.saveError && <Notice tone="error">Error: {rates.saveError}</Notice>}
      </div>
    </div>
  );
}

/**
 * The value is a number for a single field, a map for a map or the paper rates, and a map of maps
 * for `dotMatrixBill.sizeRates`.
 */
type SetRate = (path: string, value: number | RateMap | Record<string, RateMap>) => void;

/**
 * Tells the kinds of item apart by the key they carry; what is left after the early returns is an
 * editor across the full width.
 */
function Item({ item, rates, onChange }: { item: RateItem; rates: MasterRates; onChange: SetRate }) {
  if ('field' in item) {
    // A group or rate may be absent, so the value can be undefined. A box that reports no number
    // stores 0.
    const value = rateAtPath(rates, item.field) as number | null | undefined;
    return (
      <CalcField label={item.label}>
        {(box) => (
          <CalcNumber
            {...box}
            step={item.step ?? 0.01}
            value={value}
            onChange={(rate) => onChange(item.field, rate ?? 0)}
          />
        )}
      </CalcField>
    );
  }
  // A note given as a function is worked out from the edited rates, so it follows changes that
  // aren't saved yet.
  if ('note' in item) {
    const text = typeof item.note === 'string' ? item.note : item.note(rates);
    return <p className="col-span-full text-slate-500 text-xs phone:text-sm">{text}</p>;
  }
  if ('example' in item) {
    return <p className="self-end py-2 text-slate-500 text-xs phone:text-sm">{item.example(rates)}</p>;
  }
  // Absent maps are passed on as empty ones, so the editors get an object to work with in either
  // case.
  return (
    <div className="col-span-full min-w-0">
      {'map' in item ? (
        <RateMapEditor
          {...item}
          map={(rateAtPath(rates, item.map) ?? {}) as RateMap}
          onChange={(map) => onChange(item.map, map)}
        />
      ) : item.editor === 'paper' ? (
        <PaperRateEditor map={rates.paper ?? {}} onChange={(paper) => onChange('paper', paper)} />
      ) : (
        <DotMatrixSizeRates
          sizeRates={rates.dotMatrixBill?.sizeRates ?? {}}
          onChange={(sizeRates) => onChange('dotMatrixBill.sizeRates', sizeRates)}
        />
      )}
    </div>
  );
}
