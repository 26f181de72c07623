/** What the table is for, and how it is filled in. */
export function AgencyRatesHelp() {
  // The two rules in numbers: at a cost of ₹1,000 and a margin of 25% the rate is 1,000 × 1.25 =
  // ₹1,250, and a sale at ₹1,500 then earns the agent 1,500 − 1,250 = ₹250. The text is fixed and
  // calculates nothing, so a change to either rule must be carried over here by hand.
  return (
    <div className="flex flex-col gap-1.5 rounded-lg bg-slate-100 px-3 py-2 text-slate-600 phone:text-xs">
      <h2 className="font-semibold text-slate-900">Agency-negotiated rates, by product × exact quantity</h2>
      <p>
        For an agent with "Agency Rates" turned on (Profit tab &gt; Sales Agent Categories), a product+quantity found
        here overrides their normal commission calc: commission = Sale − Agency Rate. Quantity must match one of the
        columns exactly — a product not in this table (or sold at a quantity with no matching column) still uses the
        agent's normal commission calc.
      </p>
      <p>
        Each cell shows the cost (Cost / Unit from the product's cost slab × quantity). Type a <strong>margin %</strong>{' '}
        and the rate is calculated as cost × (1 + margin%), or type the rate directly. Agents see only the rate on their
        Salary &amp; Commission page — never the cost or margin.
      </p>
    </div>
  );
}
