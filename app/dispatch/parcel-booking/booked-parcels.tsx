/*
 * Draws one load of parcels as a failure notice, a loading line, an empty-list line or a table.
 * The load comes in whole, so the failure notice and the rows can stand on the screen together
 * when an error arrives while data is still held. Each row sits in a Boundary of its own, whose
 * note is wrapped in a full-width table row to keep the table body valid.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { FailedLoad, type Load } from '#app/foundation/ui/loading/failed-load.tsx';
import type { BookedParcel } from './use-parcel-loads.ts';

/**
 * The order must match the cells in ParcelRow, and the length is also the colSpan of the note row.
 */
const COLUMNS = ['Order', 'Customer', 'Date', 'Status', 'Courier Charge'];

export function BookedParcels({ parcels }: { parcels: Load & { data: BookedParcel[] | undefined } }) {
  // The loading line needs both to be absent, while an empty array counts as loaded and gets its
  // own line.
  const { data, error } = parcels;
  return (
    <section className="mt-3 flex flex-col gap-2">
      <h2 className="font-semibold text-slate-900">My Booked Parcels</h2>
      <FailedLoad loads={{ 'the booked parcels': parcels }} />
      {!data && !error && <p className="text-slate-500">Loading…</p>}
      {data?.length === 0 && <p className="text-slate-500">No parcels booked yet.</p>}
      {data && data.length > 0 && (
        <TableBox label="Booked parcels">
          <table className="data-table mobile-stack">
            <thead>
              <tr>
                {COLUMNS.map((column) => (
                  <th key={column}>{column}</th>
                ))}
              </tr>
            </thead>
            <tbody>
              {data.map((parcel) => (
                <Boundary
                  key={parcel.id}
                  what={parcel.orderNo}
                  around={(note) => (
                    <tr>
                      <td colSpan={COLUMNS.length}>{note}</td>
                    </tr>
                  )}
                >
                  <ParcelRow parcel={parcel} />
                </Boundary>
              ))}
            </tbody>
          </table>
        </TableBox>
      )}
    </section>
  );
}

function ParcelRow({ parcel }: { parcel: BookedParcel }) {
  // Only a null charge becomes a bare dash, so a charge of 0 is still shown as money. A charge
  // with an empty payment type keeps its amount and gets a dash in the brackets.
  const { orderNo, customerName, date, status, courierCharge, paymentType } = parcel;
  return (
    <tr>
      <td className="font-semibold">{orderNo}</td>
      <td className="name">{customerName}</td>
      <td>{formatDate(date) || '—'}</td>
      <td>{status}</td>
      <td className="tabular-nums">
        {courierCharge === null ? '—' : `${formatMoney(courierCharge)} (${paymentType || '—'})`}
      </td>
    </tr>
  );
}
