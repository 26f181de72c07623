import { useState } from 'react';
import type { OfferCode } from '#app/business/orders/offers.ts';
import { readPlain, readTexts } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { askQuestion } from '#app/foundation/ui/message-box.ts';
import { showFailure } from '#app/foundation/ui/show-failure.ts';
import { type CodeDraft, codeBody, EMPTY_CODE, isListed } from './records.ts';

const PATH = '/erp-config/offer-codes';

const readCodes = (codes: OfferCode[]) =>
  asList(codes)
    .map((code) => readPlain(code, { productIds: readTexts }))
    .filter(isListed);

/** The codes for single items, and the one that is being typed. */
export function useOfferCodes() {
  const load = useServiceData<OfferCode[], OfferCode[]>(PATH, { accept: readCodes, on401: 'refuse' });
  const [draft, setDraft] = useState(EMPTY_CODE);
  const [failure, setFailure] = useState<string | null>(null);
  const { run, isBusy } = useBusy();

  /** A lost answer may hide that it was done. */
  const fail = (answer: FailedAnswer, otherwise: string) => {
    showFailure(answer, otherwise);
    if (answer.isLost || answer.status !== null) load.reload();
  };
  const pathOf = ({ id }: OfferCode) => `${PATH}/${encodeURIComponent(id)}`;

  return {
    load,
    draft,
    failure,
    isBusy,
    type: (part: Partial<CodeDraft>) => {
      setDraft((latest) => ({ ...latest, ...part }));
      setFailure(null);
    },
    create: async () => {
      if (draft.code.trim() === '') return;
      const answer = await request<OfferCode | null>(PATH, { json: codeBody(draft), on401: 'refuse' });
      const { body } = answer;
      if (answer.ok && body) load.change((codes) => [body as OfferCode, ...codes]);
      else if (answer.ok || answer.isLost) load.reload();
      setFailure(answer.ok ? null : failureText(answer, 'Could not create the offer.'));
      if (answer.ok) setDraft(EMPTY_CODE);
    },
    switchOnOrOff: (code: OfferCode) =>
      run(code.id, async () => {
        const isActive = !code.isActive;
        const answer = await request(pathOf(code), { method: 'PATCH', json: { isActive }, on401: 'refuse' });
        if (!answer.ok) return fail(answer, 'Could not change the offer.');
        load.change((codes) => codes.map((other) => (other.id === code.id ? { ...other, isActive } : other)));
      }),
    remove: (code: OfferCode) =>
      run(code.id, async () => {
        if (!(await askQuestion(`Delete offer "${code.code}"?`, { yes: 'Delete', danger: true }))) return;
        const answer = await request(pathOf(code), { method: 'DELETE', on401: 'refuse' });
        if (!answer.ok) return fail(answer, 'Could not delete the offer.');
        load.change((codes) => codes.filter(({ id }) => id !== code.id));
      }),
  };
}

export type OfferCodes = ReturnType<typeof useOfferCodes>;
