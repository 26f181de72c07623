/*
 * Brings together the month's profit report, the products without a cost and the sales agents,
 * which are three separate loads. The report feeds the totals, the warning about doubtful costs
 * and the commission table; the other two feed a panel each. The parts of the report depend on the
 * agents' categories, so a change there sends all three loads again.
 */
import { readProduct } from '#app/business/products/read-catalogue.ts';
import { readPlain } from '#app/foundation/service/read-fields.ts';
import { asList, asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { AgentCommissions } from './agent-commissions.tsx';
import { LikelyBadCosts } from './likely-bad-costs-panel.tsx';
import { ProductsWithoutCost } from './products-without-cost.tsx';
import { ProfitFigures } from './profit-figures.tsx';
import type { ProductWithoutCost, ProfitabilityReport, SalesAgent } from './records.ts';
import { SalesAgentCategories } from './sales-agent-categories.tsx';

type ProfitTabProps = {
  isOpen: boolean;
  /** Opens the products with their slabs, searched by this. */
  onShowSlabs: (search: string) => void;
};

/** What the current month has earned, and what stands in the way of right figures. */
export function ProfitTab({ isOpen, onShowSlabs }: ProfitTabProps) {
  const report = useServiceData('/cost-table/profitability', { accept: readReport, enabled: isOpen });
  const products = useServiceData<ProductWithoutCost[]>('/cost-table/products-without-cost', {
    accept: readProducts,
    enabled: isOpen,
  });
  const agents = useServiceData<SalesAgent[]>('/cost-table/sales-agents', { accept: asPlainList, enabled: isOpen });
  // Kept as a list so that waiting and reloading cover the same three loads.
  const loads = [report, products, agents];

  // One load still under way holds back the whole tab, so figures and lists don't appear piece by
  // piece.
  if (loads.some(({ isLoading }) => isLoading)) {
    return <p className="py-10 text-center text-slate-500">Loading profit data...</p>;
  }
  // A failed load doesn't hide the others. If the report fails, its message shows, and its three
  // parts get undefined or empty lists; the two panels below report their own failures.
  return (
    <div className="flex flex-col gap-4">
      <FailedLoad loads={{ 'the profit figures': report }} />
      <ProfitFigures totals={report.data?.totals} />
      <LikelyBadCosts orders={report.data?.rows ?? []} onReview={() => onShowSlabs('')} />
      <div className="grid grid-cols-2 items-start gap-4 phone:grid-cols-1">
        <ProductsWithoutCost load={products} onAddCost={onShowSlabs} />
        <SalesAgentCategories
          load={agents}
          onReload={() => {
            // Starts all three without waiting for any of them.
            for (const { reload } of loads) reload();
          }}
        />
      </div>
      <AgentCommissions agents={report.data?.agents ?? []} />
    </div>
  );
}

/**
 * Builds the report anew from its three parts, so a further field in the answer wouldn't get
 * through until it is added here.
 */
function readReport(report: ProfitabilityReport): ProfitabilityReport {
  return { totals: readPlain(report.totals), rows: asPlainList(report.rows), agents: asPlainList(report.agents) };
}

const readProducts = (products: ProductWithoutCost[]) => asList(products).map(readProduct);
