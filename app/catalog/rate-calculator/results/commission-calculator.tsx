/*
 * Lays out what the agent earns and the business keeps at the full price, at two discounts and at
 * a typed price. The chosen mode and the typed price are state of `CommissionCalculator`; the rows
 * get them as props and take their figures from `commissionShares`. The tab labels and the line
 * per piece use `commissionFor` directly, at the full price.
 */
import { type ReactNode, useState } from 'react';
import { CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { type CommissionMode, commissionFor, formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { commissionShares } from './commission-shares.ts';
import { ResultCard } from './result-card.tsx';

/**
 * These texts only describe the formulas; the amounts come from `commissionFor`, so a change there
 * must be repeated here. For WFH, an order of 1500 that costs 1000 earns 500 ÷ 4 + 2% of 1500 =
 * 125 + 30 = 155. The double spaces in the footers show because their paragraph preserves white
 * space.
 */
const MODES: Record<CommissionMode, { name: string; formula: ReactNode; footer: string }> = {
  office: {
    name: '🏢 Office',
    formula: (
      <>
        <b>Office:</b> Commission = Profit ÷ 4 &nbsp;(Profit = Selling − Cost)
      </>
    ),
    footer: 'Office formula: Profit ÷ 4  (≈ ¼ of margin)',
  },
  wfh: {
    name: '🏠 WFH',
    formula: (
      <>
        <b>WFH:</b> Commission = Profit ÷ 4 + 2% of Selling Price
      </>
    ),
    footer: 'WFH formula: Profit ÷ 4  +  2% of order value  (office commission + 2% extra)',
  },
};

type CommissionCalculatorProps = { cost: number; sellingPrice: number; quantity: number };

/** What a sales agent earns on the quote, and how much discount it bears. */
export function CommissionCalculator({ cost, sellingPrice, quantity }: CommissionCalculatorProps) {
  useStackedTables();
  const [mode, setMode] = useState<CommissionMode>('office');
  // Null means that no price is entered, which differs from a price of 0. The price is kept here,
  // above the tabs, so it stays when the mode changes.
  const [customPrice, setCustomPrice] = useState<number | null>(null);
  // Both modes are worked out whichever tab is open, because each tab label shows its own amount
  // and the line per piece shows both.
  const full = {
    office: commissionFor(sellingPrice, cost, 'office'),
    wfh: commissionFor(sellingPrice, cost, 'wfh'),
  };
  const tab = (id: CommissionMode) => ({ id, label: `${MODES[id].name} — ${formatRupees(full[id])}` });
  // Discounts are taken off the selling price while the cost stays fixed: 5% off 1500 gives 1425,
  // so at a cost of 1000 the profit falls from 500 to 425. The loss notice needs a price strictly
  // below the cost, the same test as `isBelowCost`, so selling exactly at cost raises none. The
  // line per piece is left out unless the quantity is above 0, which avoids a division by zero.
  return (
    <ResultCard title="💰 Commission Calculator">
      <Tabs label="Where the agent works" tabs={[tab('office'), tab('wfh')]} active={mode} onChange={setMode}>
        <p className="text-slate-600">{MODES[mode].formula}</p>
        <TableBox label="Commission">
          <table className="data-table mobile-stack desk:max-xl:text-xs desk:max-xl:[&_:is(td,th)]:px-1.5">
            <thead>
              <tr>
                <th>Scenario</th>
                <th className="amount">Order Value</th>
                <th className="amount">Profit</th>
                <th className="amount">Net (you keep)</th>
                <th className="amount">Commission</th>
              </tr>
            </thead>
            <tbody>
              {[0, 5, 10].map((discount) => (
                <DiscountRow
                  key={discount}
                  discount={discount}
                  orderValue={sellingPrice * (1 - discount / 100)}
                  cost={cost}
                  mode={mode}
                />
              ))}
              <tr>
                <td className="font-semibold">Custom Rate</td>
                <td className="amount">
                  <CalcNumber
                    aria-label="Custom Rate"
                    placeholder="enter price"
                    value={customPrice}
                    onChange={setCustomPrice}
                  />
                </td>
                <CustomShares price={customPrice} cost={cost} mode={mode} />
              </tr>
            </tbody>
          </table>
        </TableBox>
        {customPrice !== null && customPrice < cost && (
          <Notice tone="error">
            Custom price {formatRupees(customPrice)} is below your cost of {formatRupees(cost)} — selling at a loss.
          </Notice>
        )}
        {quantity > 0 && (
          <p className="text-slate-600">
            Per piece (no discount): Office <b>{formatRupees(full.office / quantity)}</b> · WFH{' '}
            <b>{formatRupees(full.wfh / quantity)}</b>
          </p>
        )}
        <p className="whitespace-pre-wrap text-slate-500 text-xs">{MODES[mode].footer}</p>
      </Tabs>
    </ResultCard>
  );
}

/**
 * `orderValue` already has the discount taken off; `discount` is only for the label and the badge.
 */
type DiscountRowProps = { discount: number; orderValue: number; cost: number; mode: CommissionMode };

function DiscountRow({ discount, orderValue, cost, mode }: DiscountRowProps) {
  const { profit, marginPct, commission, commissionPct, net, isBelowCost } = commissionShares(orderValue, cost, mode);
  // Percentages appear only beside a real profit. Net has its own colour test, since it can be
  // negative without a loss on the order: at a price and cost of 1000, WFH commission is 20 and
  // net is −20, so the amount is red but the row isn't.
  return (
    <tr className={isBelowCost ? 'bg-red-50' : 'even:bg-slate-50'}>
      <td className="font-semibold">
        {discount ? `${discount}% Discount` : 'No Discount'} {discount > 0 && <Badge tone="amber">-{discount}%</Badge>}
      </td>
      <td className="amount">{formatRupees(orderValue)}</td>
      <td className={classNames('amount', profit < 0 && 'font-bold text-red-700')}>
        {formatRupees(profit)}
        {profit > 0 && ` (${marginPct.toFixed(1)}%)`}
      </td>
      <td className={classNames('amount', net < 0 ? 'text-red-700' : 'text-emerald-700')}>{formatRupees(net)}</td>
      <td className="amount">
        {formatRupees(commission)}
        {profit > 0 && ` (${commissionPct.toFixed(0)}% of P)`}
      </td>
    </tr>
  );
}

/** The last three cells of the row whose price is typed. */
function CustomShares({ price, cost, mode }: { price: number | null; cost: number; mode: CommissionMode }) {
  // Each branch returns exactly three cells, which fill the row after its name and price. A typed
  // 0 isn't null and goes on to the calculation.
  if (price === null) {
    return (
      <>
        <td className="amount">—</td>
        <td className="amount">—</td>
        <td className="amount">—</td>
      </>
    );
  }
  const { profit, net, commission, isBelowCost } = commissionShares(price, cost, mode);
  // Below cost the figures give way to words, although there can still be a commission: an order
  // of 900 that costs 1000 earns 18 in WFH mode. The discount rows do show such amounts.
  if (isBelowCost) {
    return (
      <>
        <td className="amount font-bold text-red-700">BELOW COST</td>
        <td className="amount">—</td>
        <td className="amount font-bold text-red-700">Loss!</td>
      </>
    );
  }
  // The order must match the table's headings: profit, net, commission.
  return (
    <>
      <td className="amount">{formatRupees(profit)}</td>
      <td className="amount">{formatRupees(net)}</td>
      <td className="amount">{formatRupees(commission)}</td>
    </>
  );
}
