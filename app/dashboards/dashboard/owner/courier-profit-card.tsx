/*
 * Draws a table of monthly courier figures from a load that its caller owns and passes in, so
 * nothing is fetched here. A failed load shows the failure in place of the table, even if older
 * months are still held. The figures arrive ready made: net is printed as received, not worked out
 * from the other two amounts.
 */
import { Card, gainLook, Nothing } from '#app/dashboards/dashboard/card.tsx';
import { formatMoneyShort } from '#app/dashboards/dashboard/figures.ts';
import type { CourierChargesMonth } from '#app/dashboards/dashboard/records.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';

/** What customers paid for couriers, less what the couriers charged. */
export function CourierProfitCard({ load }: { load: ServiceLoad<CourierChargesMonth[]> }) {
  const months = load.data ?? [];
  // The order of the cases matters. While loading, the table stands there with its headings and no
  // rows, so the empty message appears only after a load that ended without months. A net of 0
  // counts as a gain and gets the plus sign.
  return (
    <Card title="Courier Profit" note="(owner only)" busy={load.isLoading} className="min-h-40">
      {load.error ? (
        <FailedLoad loads={{ 'the courier charges': load }} />
      ) : load.isLoading || months.length > 0 ? (
        <table className="data-table [&_.amount]:whitespace-nowrap phone:[&_tr>*]:px-1!">
          <thead>
            <tr>
              <th>Month</th>
              <th className="amount">Shipments</th>
              <th className="amount">Actual</th>
              <th className="amount">Taken</th>
              <th className="amount">Net</th>
            </tr>
          </thead>
          <tbody>
            {months.map(({ month, shipments, actual, taken, net }) => (
              <tr key={month}>
                <td>{month}</td>
                <td className="amount">{formatNumber(shipments, 0)}</td>
                <td className="amount">{formatMoneyShort(actual)}</td>
                <td className="amount">{formatMoneyShort(taken)}</td>
                <td className={`amount font-semibold ${gainLook(net)}`}>
                  {net >= 0 && '+'}
                  {formatMoneyShort(net)}
                </td>
              </tr>
            ))}
          </tbody>
        </table>
      ) : (
        <Nothing>
          {'No courier charges data yet — upload a Shipping Charges report in Dispatch > Courier Charges.'}
        </Nothing>
      )}
    </Card>
  );
}
