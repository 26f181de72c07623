import { useState } from 'react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { readAmount, readPlain, readPlainList, readTexts } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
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
  const sendNew = useSendNew<KeptOffer, Partial<KeptOffer>>({
    list: load,
    isSent: holdsSent,
  });
  const { offerType, discountMode } = draft;
  useLeaveGuard(
    isChanged({ ...EMPTY_DRAFT, offerType, discountMode }, draft),
    "The new offer hasn't been created yet.",
  );

  const fail = ({ code }: KeptOffer, answer: FailedAnswer, otherwise: string) => {
    // The offer may have changed or gone meanwhile.
    if (answer.status !== null) load.reload();
    return showMessage(failureText(answer, otherwise), { title: `Offer "${code}"` });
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
      const json = offerBody(draft);
      const sent = await sendNew(json, () => request<KeptOffer | null>(PATH, { json, on401: 'refuse' }));
      if (!sent.ok) {
        showMessage(failureText(sent, 'Could not create the offer'), { title: `Offer "${draft.code}"` });
        // A colleague may have taken the code.
        load.reload();
        return;
      }
      const created = sent.body;
      if (created?.id) {
        load.change((offers) => [{ ...created, usedOnLines: 0 }, ...offers.filter(({ id }) => id !== created.id)]);
      } else {
        load.reload();
      }
      // The next one is often of the same kind.
      setDraft({ ...EMPTY_DRAFT, offerType, discountMode });
    },
    switchOnOrOff: (offer: KeptOffer) =>
      run(offer.id, async () => {
        const isActive = !offer.isActive;
        const answer = await sendChoice(`${pathOf(offer)}/active`, {
          json: { isActive },
          on401: 'refuse',
          wasDone: async () =>
            (await load.reload()).data?.some((latest) => latest.id === offer.id && latest.isActive === isActive),
        });
        if (!answer.ok) return fail(offer, answer, 'Could not update the offer');
        load.change((offers) => offers.map((other) => (other.id === offer.id ? { ...other, isActive } : other)));
      }),
    remove: (offer: KeptOffer) =>
      run(offer.id, async () => {
        if (!(await askQuestion(`Delete offer "${offer.code}"?`, { yes: 'Delete', danger: true }))) return;
        const answer = await request(pathOf(offer), {
          method: 'DELETE',
          on401: 'refuse',
          wasDone: async () => hasGone(await load.reload(), offer.id),
        });
        if (!answer.ok) return fail(offer, answer, 'Could not delete the offer');
        load.change((offers) => offers.filter(({ id }) => id !== offer.id));
      }),
  };
}

export type Offers = ReturnType<typeof useOffers>;
