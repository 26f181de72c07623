import { TicketPercent } from 'lucide-react';
import { OfferCard } from '#app/business/orders/offer-card.tsx';
import type { OrderProduct } from '#app/business/products/products.ts';
import { useProducts } from '#app/business/products/use-products.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { CodeBadge } from '#app/foundation/ui/badge.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { NewOffer } from './new-offer.tsx';
import { offerSummary } from './offer-summary.ts';
import { OFFER_TYPES } from './records.ts';
import { type Offers, useOffers } from './use-offers.ts';

export default function OffersPage() {
  return (
    <DashboardShell>
      <div className="mx-auto flex w-full max-w-5xl flex-col gap-4 p-4 phone:p-3">
        <header className="flex items-start gap-3">
          <TicketPercent className="mt-0.5 size-6 shrink-0 text-brand" aria-hidden />
          <div>
            <h1 className="font-semibold text-xl">Offers</h1>
            <p className="text-slate-500">
              Sales agents pick one offer per order on Create Order. Offer lines load with locked quantity and price,
              and the order goes to Accounts for approval as usual.
            </p>
          </div>
        </header>
        <OffersAndForm />
      </div>
    </DashboardShell>
  );
}

function OffersAndForm() {
  const offers = useOffers();
  const products = useProducts({ on401: 'refuse' });
  if (offers.load.error?.status === 403) return <p>Only administrators can manage offers.</p>;
  if (offers.load.isLoading || products.isLoading) return <Loading />;
  return (
    <>
      <NewOffer offers={offers} products={products} />
      <AllOffers offers={offers} products={products} />
    </>
  );
}

function AllOffers({ offers, products }: { offers: Offers; products: ServiceLoad<OrderProduct[]> }) {
  const { load, isBusy, switchOnOrOff, remove } = offers;
  const names = new Map(products.data?.map(({ id, name }) => [id, name]));
  const nameOf = (id: string | null | undefined) => (id ? names.get(id) || id : '—');
  return (
    <FormSection title="All Offers">
      <FailedLoad loads={{ 'the offers': load }} />
      {load.data?.length === 0 && <p className="text-slate-500">No offers yet.</p>}
      <ul className="flex flex-col gap-2">
        {load.data?.map((offer) => {
          const uses = offer.usedOnLines ?? 0;
          return (
            <OfferCard
              key={offer.id}
              offer={offer}
              marks={<CodeBadge code={offer.offerType} table={OFFER_TYPES} />}
              note={uses > 0 && <span className="text-slate-500 text-xs">used on {uses} order line(s)</span>}
              switchText={offer.isActive ? 'Deactivate' : 'Activate'}
              isBusy={isBusy(offer.id)}
              onSwitch={() => switchOnOrOff(offer)}
              // What is in an order stays.
              onDelete={uses === 0 ? () => remove(offer) : undefined}
            >
              <p className="break-words text-slate-600">{offerSummary(offer, nameOf)}</p>
              {offer.notes && <p className="break-words text-slate-500">📋 {offer.notes}</p>}
            </OfferCard>
          );
        })}
      </ul>
    </FormSection>
  );
}
