/*
 * Turns a CRM match into one badge; no match, or one of a type not handled here, ends as "Not in
 * CRM".
 */
import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
import { Badge, type BadgeTable, codeLabel } from '#app/foundation/ui/badge.tsx';
import { LEAD_CATEGORIES } from '#app/sales/phone/records.ts';

/** What the CRM knows of a number. */
export function MatchBadge({ match }: { match: CrmMatch | undefined }) {
  if (match?.type === 'LEAD') {
    const status = match.leadStatus || 'NEW';
    const table: BadgeTable = LEAD_CATEGORIES;
    // Only the table's own keys give a tone: an unknown code, or an inherited name such as
    // "toString", turns grey.
    return (
      <Badge tone={Object.hasOwn(table, status) ? table[status]?.tone : 'grey'}>
        Lead · {codeLabel(status, table)}
      </Badge>
    );
  }
  if (match?.type === 'CONTACT') return <Badge>Not contacted list</Badge>;
  if (match?.type === 'CUSTOMER') return <Badge>Customer</Badge>;
  return <Badge tone="amber">Not in CRM</Badge>;
}
