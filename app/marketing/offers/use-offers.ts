import { useState } from 'react';
import { readAmount, readPlain, readPlainList, readTexts } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import { EMPTY_DRAFT, findMissing, type OfferDraft, offerBody } from './offer-draft.ts';
import type { KeptOffer } from './records.ts';

const PATH = '/offers';

const readCombo = (items: KeptOffer['comboItems']) =>
  readPlainList(items).map((item) => ({ ...item, lineTotal: readAmount(item.lineTotal) ?? 0 }));

const readOffers = (offers: KeptOffer[]): KeptOffer[] =>
  asList(offers).map((offer) => readPlain(offer, { productIds: readTexts, comboItems: readCombo }));

/** The offers for whole orders, and the one that is being typed. */
export function useOffers() {
  const load = useServiceData<KeptOffer[]>(PATH, { accept: readOffers, on401: 'refuse' });
  const [draft, setDraft] = useState(EMPTY_DRAFT);
  const { run, isBusy } = useBusy();

  const fail = (answer: FailedAnswer, otherwise: string) => {
    // The offer may have changed or gone meanwhile, and a lost answer may hide that it was done.
    if (answer.isLost || answer.status !== null) load.reload();
    return showMessage(failureText(answer, otherwise));
  };
  const pathOf = ({ id }: KeptOffer) => `${PATH}/${encodeURIComponent(id)}`;

  return {
    load,
    draft,
    isBusy,
    type: (part: Partial<OfferDraft>) => setDraft((latest) => ({ ...latest, ...part })),
    create: async () => {
      const missing = findMissing(draft);
      if (missing) {
        showMessage(missing);
        return;
      }
      const answer = await request<KeptOffer | null>(PATH, { json: offerBody(draft), on401: 'refuse' });
      if (!answer.ok) {
        fail(answer, 'Could not create the offer');
        return;
      }
      const created = answer.body;
      if (created?.id) {
        load.change((offers) => [{ ...created, usedOnLines: 0 }, ...offers.filter(({ id }) => id !== created.id)]);
      } else {
        load.reload();
      }
      // The next one is often of the same kind.
      setDraft(({ offerType, discountMode }) => ({ ...EMPTY_DRAFT, offerType, discountMode }));
    },
    switchOnOrOff: (offer: KeptOffer) =>
      run(offer.id, async () => {
        const isActive = !offer.isActive;
        const answer = await request(`${pathOf(offer)}/active`, {
          method: 'PATCH',
          json: { isActive },
          on401: 'refuse',
        });
        if (!answer.ok) return fail(answer, 'Could not update the offer');
        load.change((offers) => offers.map((other) => (other.id === offer.id ? { ...other, isActive } : other)));
      }),
    remove: (offer: KeptOffer) =>
      run(offer.id, async () => {
        if (!(await askQuestion(`Delete offer "${offer.code}"?`, { yes: 'Delete', danger: true }))) return;
        const answer = await request(pathOf(offer), { method: 'DELETE', on401: 'refuse' });
        if (!answer.ok) return fail(answer, 'Could not delete the offer');
        load.change((offers) => offers.filter(({ id }) => id !== offer.id));
      }),
  };
}

export type Offers = ReturnType<typeof useOffers>;
