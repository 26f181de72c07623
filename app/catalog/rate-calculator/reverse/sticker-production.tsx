/*
 * Lays out one sticker quote as a card: a summary of the sheet layout, then two in-house prices
 * and a clubbing price side by side. The amounts arrive ready in the quote; here they are only
 * picked, formatted and shown or held back. `showCosts` is handed down to each way and opens its
 * rates, cost and multiplier, while a total is shown without it. The in-house ways share one
 * component fed with single fields, whereas clubbing takes the whole quote because it must first
 * find out whether it has a price.
 */
import type { ReactNode } from 'react';
import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import type { StickerQuote } from '#app/catalog/rate-calculator/records.ts';
import { ResultCard } from '#app/catalog/rate-calculator/results/result-card.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';

type StickerProductionProps = { sticker: StickerQuote; showCosts: boolean };

/** The three ways to make the stickers, side by side with their prices. */
export function StickerProduction({ sticker, showCosts }: StickerProductionProps) {
  // Half cutting reaches the in-house ways in three states: null when the quote has none, 0 when
  // it has some but its cost is absent, else the cost. That keeps "no such line" apart from "a
  // line of zero".
  return (
    <ResultCard title="Sticker Production">
      <p className="text-slate-600">
        {`${sticker.width}×${sticker.height} inch · ${sticker.area.toFixed(2)} sq inch · `}
        {`${sticker.columns}×${sticker.rows} = ${sticker.stickersPerSheet}/sheet on ${sticker.usableSheet} usable area`}
        {sticker.rotated && ' · rotated for better fit'}
        {sticker.halfCut && ` · half cutting ${sticker.halfCutPct ?? 0}%`}
      </p>
      <div className="grid grid-cols-[repeat(auto-fit,minmax(8.5rem,1fr))] gap-3 phone:grid-cols-1">
        <InHouseRoute
          title="Plain In-house"
          isChosen={sticker.selectedType === 'plain'}
          sheets={sticker.sheetsNeeded}
          sheetRate={sticker.plainSheetRate}
          cost={sticker.plainSubtotal}
          multiplier={sticker.plainMultiplier}
          halfCutCost={sticker.halfCut ? (sticker.plainHalfCutCost ?? 0) : null}
          total={sticker.plainTotal}
          showCosts={showCosts}
        />
        <InHouseRoute
          title="Non Tearable In-house"
          isChosen={sticker.selectedType === 'nontearable'}
          sheets={sticker.sheetsNeeded}
          sheetRate={sticker.nonTearableSheetRate}
          cost={sticker.nonTearableSubtotal}
          multiplier={sticker.nonTearableMultiplier}
          halfCutCost={sticker.halfCut ? (sticker.nonTearableHalfCutCost ?? 0) : null}
          total={sticker.nonTearableTotal}
          showCosts={showCosts}
        />
        <ClubbingRoute sticker={sticker} showCosts={showCosts} />
      </div>
    </ResultCard>
  );
}

type InHouseRouteProps = {
  title: string;
  isChosen: boolean;
  sheets: number;
  /**
   * Rate, cost and multiplier may be absent. A missing rate leaves nothing after "Rs.", and a
   * missing multiplier leaves nothing after the "×".
   */
  sheetRate?: number;
  cost?: number;
  multiplier?: number;
  /** Null without half cutting. */
  halfCutCost: number | null;
  total: number;
  showCosts: boolean;
};

function InHouseRoute(props: InHouseRouteProps) {
  const { title, isChosen, sheets, sheetRate, cost, multiplier, halfCutCost, total, showCosts } = props;
  // With 12 sheets at a rate of 8 the first line reads "12 sheets × Rs.8", and without `showCosts`
  // just "12 sheets". The half cut line tests for null rather than for a falsy value, so a cost of
  // 0 still gets its line.
  return (
    <Route title={title} look={isChosen ? 'border-brand bg-brand-pale' : 'border-slate-200'}>
      <p className="text-slate-600">
        {sheets.toLocaleString()} sheets
        {showCosts && ` × Rs.${sheetRate ?? ''}`}
      </p>
      <Total amount={total} />
      {showCosts && <Cost cost={cost} multiplier={multiplier} />}
      {showCosts && halfCutCost !== null && (
        <p className="text-slate-500 text-xs">Includes half cut {formatRupees(halfCutCost)}</p>
      )}
    </Route>
  );
}

function ClubbingRoute({ sticker, showCosts }: StickerProductionProps) {
  // The default of 1 stands in for an undefined count only, but a null would fail `perBlock > 1`
  // as well and end in the same "Area × qty" text.
  const { clubbingTotal, clubbingCost, clubbingStickersPerBlock: perBlock = 1 } = sticker;
  // Being eligible isn't enough: without a total there is no price to show, so the reason takes
  // its place. A total of 0 passes as a price. After this check `clubbingTotal` is a plain number,
  // as `Total` demands.
  if (!sticker.clubbingEligible || clubbingTotal === undefined || clubbingTotal === null) {
    return (
      <Route title="Clubbing Plain" look="border-slate-200 bg-slate-50 text-slate-500">
        <p>Nil - {sticker.clubbingUnavailableReason}</p>
      </Route>
    );
  }
  // Blocks of 2×2 in 250 sets read "2×2 = 4/block · 250 blocks"; a single sticker per block is
  // described by its area instead. The cost line is dropped when the cost is null or undefined,
  // but not when it is 0.
  return (
    <Route title="Clubbing Plain" look="border-emerald-500">
      <p className="text-slate-600">
        {perBlock > 1
          ? `${sticker.clubbingBlockColumns}×${sticker.clubbingBlockRows} = ${perBlock}/block · ${(sticker.clubbingSets ?? 0).toLocaleString()} blocks`
          : 'Area × qty'}
        {showCosts && ` × ${sticker.clubbingRatePerSqIn ?? ''} + Rs.${sticker.clubbingFixedCost ?? ''}`}
      </p>
      <Total amount={clubbingTotal} />
      {showCosts && (clubbingCost ?? null) !== null && (
        <Cost cost={clubbingCost} multiplier={sticker.clubbingMultiplier} />
      )}
    </Route>
  );
}

/**
 * `look` has to bring the border colour, since the shared classes set only its width and shape.
 */
function Route({ title, look, children }: { title: string; look: string; children: ReactNode }) {
  return (
    <article className={classNames('flex min-w-0 flex-col gap-1 rounded-lg border p-3', look)}>
      <h3 className="font-semibold text-slate-700">{title}</h3>
      {children}
    </article>
  );
}

function Total({ amount }: { amount: number }) {
  return <p className="font-bold text-lg text-slate-900 tabular-nums">{formatRupees(amount)}</p>;
}

function Cost({ cost, multiplier }: { cost?: number; multiplier?: number }) {
  return (
    <p className="text-slate-500 text-xs">
      Cost {formatRupees(cost)} × {multiplier}
    </p>
  );
}
