/*
 * Lists a lead's contact and enquiry data as label and value pairs, in the order in which the
 * object below names them. An empty or missing value shows as a dash.
 */
import type { FullLead } from '#app/business/leads/leads.ts';

/** What was said of a lead when it came. */
export function LeadDetails({ lead }: { lead: FullLead }) {
  // The keys are both the visible labels and the React keys.
  const details = {
    Name: lead.name.trim(),
    Phone: lead.phone,
    Email: lead.email,
    City: lead.city,
    Product: lead.productInterest,
    Tags: lead.tags.join(', '),
    'Est. Qty': groupedDigits(lead.estimatedQty),
    'Est. Value': lead.estimatedValue ? `₹${groupedDigits(lead.estimatedValue)}` : '',
    Source: lead.source,
    Agent: lead.agent?.fullName,
  };
  return (
    <dl className="grid grid-cols-2 gap-x-4 gap-y-3">
      {Object.entries(details).map(([label, value]) => (
        <div key={label} className="min-w-0">
          <dt className="text-slate-500 text-xs">{label}</dt>
          <dd className="break-words text-slate-900">{value || '—'}</dd>
        </div>
      ))}
    </dl>
  );
}

/** As the device groups them; an empty text for none. */
function groupedDigits(number: number | null): string {
  // Zero counts as none, like null. 150000 becomes 150,000 on an American device and 1,50,000 on
  // an Indian one.
  return number ? number.toLocaleString() : '';
}
