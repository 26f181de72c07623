/**
 * Shows two fixed lists, recommended reports and suggestions for the process, as two sections of
 * plain text. Both are written out in the constants here and don't come from the service, so
 * nothing in them reflects the state of the business. `Guidance` takes no props and keeps no
 * state; the advice changes only when these rows do.
 */
const REPORTS: readonly [title: string, text: string, department: string][] = [
  ['On-Time Delivery Rate', '% orders delivered by promised date', 'Dispatch'],
  ['Production Cycle Time', 'Avg hours from approval to ready-for-dispatch', 'Production'],
  ['Order Fulfillment Rate', 'Orders completed vs cancelled', 'Production'],
  ['Outstanding Receivables', 'Balance due aging (0–7d, 7–30d, 30d+)', 'Accounts'],
  ['Vendor Payment Dues', 'Unpaid jobwork by vendor', 'Stock'],
  ['Courier Charge Variance', 'Quoted vs actual courier cost per order', 'Dispatch'],
  ['Paper Consumption Rate', 'Sheets consumed vs purchased this month', 'Stock'],
  ['Order Bottleneck Report', 'Orders stuck > 2d at each stage', 'Production'],
];

/**
 * Shown in this order. The title is also the React key of its row, so no two rows of one list may
 * share a title; the same holds for the reports above.
 */
const SUGGESTIONS: readonly [title: string, text: string][] = [
  [
    'Auto-assign production category at order approval',
    'When an order is approved, system auto-categorizes items as INHOUSE/CLUBBING/SHEET based on product rules — eliminates manual step.',
  ],
  [
    'SLA alerts: notify manager before deadline, not after',
    "Set automatic WhatsApp alerts 4h before an order's expectedDelivery so the manager can act proactively.",
  ],
  [
    'Vendor response time tracking',
    "Log when a job is sent to vendor and when it's returned. Flag vendors with >3 day avg turnaround.",
  ],
  [
    'Auto-book Shiprocket when order reaches READY_FOR_DISPATCH',
    'Reduce the 2-day booking delay by triggering shipment booking automatically (with manager confirmation via WhatsApp).',
  ],
  [
    'Daily paper consumption forecast',
    'Based on active print sheets, forecast when each paper stock will run out and auto-alert before shortage.',
  ],
];

/** Advice that is the same every day. */
export function Guidance() {
  // A fragment, not a wrapper, so that both sections become direct children of whatever surrounds
  // them and take their spacing from there. The reports stand in as many columns of at least 200px
  // as fit: in a list 1000px wide with gaps of 8px, five would need 1032px, so there are four.
  return (
    <>
      <section className="rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
        <h2 className="mb-3 font-semibold">📈 Industry Standard Reports (Recommended)</h2>
        <ul className="grid grid-cols-[repeat(auto-fit,minmax(200px,1fr))] gap-2">
          {REPORTS.map(([title, text, department]) => (
            <li key={title} className="rounded-lg bg-slate-50 px-3 py-2">
              <p className="font-semibold text-slate-800">{title}</p>
              <p className="text-slate-600 text-xs">{text}</p>
              <p className="mt-1 font-medium text-indigo-700 text-xs">{department}</p>
            </li>
          ))}
        </ul>
      </section>
      <section className="rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
        <h2 className="mb-3 font-semibold">💡 Process Improvement Suggestions</h2>
        <ul className="flex flex-col gap-2">
          {SUGGESTIONS.map(([title, text]) => (
            <li key={title} className="flex gap-2">
              <span aria-hidden className="text-indigo-700">
                →
              </span>
              <p>
                <strong>{title}</strong> <span className="text-slate-600">{text}</span>
              </p>
            </li>
          ))}
        </ul>
      </section>
    </>
  );
}
