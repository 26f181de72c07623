/*
 * Puts the parcel booking page together inside the dashboard shell. One call of `useParcelLoads`
 * feeds both the form and the list below it, and its `reload` goes to the form as `onBooked`,
 * which is how a new booking reaches the list.
 */
import { Package } from 'lucide-react';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { BookedParcels } from './booked-parcels.tsx';
import { ParcelForm } from './parcel-form.tsx';
import { useParcelLoads } from './use-parcel-loads.ts';

export default function ParcelBookingPage() {
  return (
    <DashboardShell>
      <ParcelBooking />
    </DashboardShell>
  );
}

function ParcelBooking() {
  useStackedTables();
  // Failures of the products and accounts are told above the form that needs them, while
  // BookedParcels tells of a failed parcel list itself, so it is left out here.
  const { products, accounts, parcels, reload } = useParcelLoads();
  return (
    <div className="mx-auto flex max-w-5xl flex-col gap-3 p-4 phone:p-3">
      <header>
        <h1 className="flex items-center gap-2 font-semibold text-xl">
          <Package className="size-5 text-brand" aria-hidden /> Parcel Booking
        </h1>
        <p className="text-slate-500">
          For free gifts / samples — not a real sale. Goes through Accounts approval and Dispatch, same as a normal
          order.
        </p>
      </header>
      <FailedLoad loads={{ 'the products': products, 'the payment accounts': accounts }} />
      <ParcelForm products={products.data} accountList={accounts} parcels={parcels} onBooked={reload} />
      <BookedParcels parcels={parcels} />
    </div>
  );
}
