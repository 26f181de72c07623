/*
 * Shows two panels side by side from data that is already being loaded elsewhere: a count per
 * event, and a short list of hot contacts. It sends nothing and keeps no state. Both loads are
 * handed to `FirstLoad`, and each panel names its own failed load, so one can fail without hiding
 * the reason in the other.
 */
import { formatNumber } from '#app/foundation/text/money.ts';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { FirstLoad } from './first-load.tsx';
import type { Marketing } from './use-marketing.ts';

const HOT_CONTACTS = 8;

export function AnalyticsTab({ marketing: { analytics, contacts } }: { marketing: Marketing }) {
  // Filtered first and cut afterwards: with 50 contacts loaded and 12 of them hot, the first 8 hot
  // ones show, in the order of the list and not by score. Cut first, hot contacts further down
  // would be missed. Without data it stays undefined, and the list is empty.
  const hot = contacts.data?.filter(({ leadTemperature }) => leadTemperature === 'HOT').slice(0, HOT_CONTACTS);
  return (
    <FirstLoad of={[analytics, contacts]}>
      <div className="grid grid-cols-2 items-start gap-4 phone:grid-cols-1 phone:gap-3">
        <FormSection title="Event Analytics">
          <FailedLoad loads={{ 'the events': analytics }} />
          <dl className="grid grid-cols-2 gap-2">
            {Object.entries(analytics.data?.events ?? {}).map(([event, count]) => (
              <div key={event} className="min-w-0 rounded-lg bg-slate-50 px-3 py-2">
                <dt className="break-words text-slate-600 text-xs">{event}</dt>
                <dd className="font-semibold text-lg tabular-nums">{formatNumber(count)}</dd>
              </div>
            ))}
          </dl>
        </FormSection>
        <FormSection title="Hot Contacts Loaded">
          <FailedLoad loads={{ 'the contacts': contacts }} />
          <ul className="flex flex-col divide-y divide-slate-100">
            {hot?.map(({ id, shopName, mobile, engagementScore }) => (
              <li key={id} className="flex items-center justify-between gap-3 py-2">
                <span className="min-w-0 break-words">{shopName || mobile}</span>
                <strong className="tabular-nums">{engagementScore}</strong>
              </li>
            ))}
          </ul>
        </FormSection>
      </div>
    </FirstLoad>
  );
}
