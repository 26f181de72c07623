/*
 * Keeps the list of offer codes in step with the service and holds the draft of a new one.
 * Creating, switching and deleting first send their request and adjust the loaded list after it
 * succeeded, so a refused change isn't shown as done. Switching and deleting also pass a wasDone
 * check, which reads the list again to see whether the change is there. A failed creation leaves
 * its text for the form; the other two report through showFailure.
 */
import { useState } from 'react';
import type { OfferCode } from '#app/business/orders/offers.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { readPlain, readTexts } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { type CodeDraft, codeBody, EMPTY_CODE, isListed } from './records.ts';

const PATH = '/erp-config/offer-codes';

/**
 * The filter comes last, so the list holds just the kinds that this page can also create.
 */
const readCodes = (codes: OfferCode[]) =>
  asList(codes)
    .map((code) => readPlain(code, { productIds: readTexts }))
    .filter(isListed);

/** The codes for single items, and the one that is being typed. */
export function useOfferCodes() {
  const load = useServiceData<OfferCode[], OfferCode[]>(PATH, { accept: readCodes, on401: 'refuse' });
  const [draft, setDraft] = useState(EMPTY_CODE);
  const failure = useFailure();
  const { run, isBusy } = useBusy();

  const sendNew = useSendNew<OfferCode, ReturnType<typeof codeBody>>({
    list: load,
    isSent: holdsSent,
    isBegun: draft.code !== '',
  });
  useLeaveGuard(isChanged(EMPTY_CODE, draft), "The new offer code hasn't been created yet.");

  /** Whoever was refused may see what somebody else has changed. */
  const fail = ({ code }: OfferCode, answer: FailedAnswer, otherwise: string) => {
    showFailure(answer, otherwise, `Offer "${code}"`);
    // With a null status the service gave no answer, so there is no sign of a change by others and
    // the list isn't read again.
    if (answer.status !== null) load.reload();
  };
  // Encoding keeps the id within one segment of the path: "a/b" becomes "a%2Fb".
  const pathOf = ({ id }: OfferCode) => `${PATH}/${encodeURIComponent(id)}`;

  return {
    load,
    draft,
    failure: failure.text,
    isBusy,
    type: (part: Partial<CodeDraft>) => {
      // Builds on the latest draft and not on the one of this render, so two edits in quick
      // succession both hold.
      setDraft((latest) => ({ ...latest, ...part }));
      failure.clear();
    },
    create: async () => {
      // A code of spaces alone counts as none, as codeBody would trim it to an empty text.
      if (draft.code.trim() === '') return;
      const json = codeBody(draft);
      const answer = await sendNew(json, () => request<OfferCode | null>(PATH, { json, on401: 'refuse' }));
      failure.clear();
      if (!answer.ok) {
        // Returns before the draft is emptied, so what was typed can be corrected and sent again.
        return failure.tell(`Offer "${draft.code}"`, failureText(answer, 'Could not create the offer.'));
      }
      const created = answer.body;
      // The created code goes to the top without another read of the list.
      if (created) load.change((codes) => [created, ...codes]);
      // One that was found stands in the list already.
      else if (!answer.row) load.reload();
      setDraft(EMPTY_CODE);
    },
    switchOnOrOff: (code: OfferCode) =>
      run(code.id, async () => {
        // The wanted state is fixed before sending, and wasDone compares with it. For an active
        // code it is false, so the check looks for the same id with isActive false, however often
        // the list is read.
        const isActive = !code.isActive;
        const wasDone = async () =>
          (await load.reload()).data?.some((latest) => latest.id === code.id && latest.isActive === isActive);
        const answer = await sendChoice(pathOf(code), { json: { isActive }, on401: 'refuse', wasDone });
        if (!answer.ok) return fail(code, answer, 'Could not change the offer.');
        load.change((codes) => codes.map((other) => (other.id === code.id ? { ...other, isActive } : other)));
      }),
    remove: (code: OfferCode) =>
      run(code.id, async () => {
        // Asked inside run, so the question belongs to the same busy task as the deletion. A "no"
        // ends it with nothing sent.
        if (!(await askQuestion(`Delete offer "${code.code}"?`, { yes: 'Delete', danger: true }))) return;
        const wasDone = async () => hasGone(await load.reload(), code.id);
        const answer = await request(pathOf(code), { method: 'DELETE', on401: 'refuse', wasDone });
        if (!answer.ok) return fail(code, answer, 'Could not delete the offer.');
        // Removes by id from the current list, so codes added or changed while the request ran are
        // kept.
        load.change((codes) => codes.filter(({ id }) => id !== code.id));
      }),
  };
}

export type OfferCodes = ReturnType<typeof useOfferCodes>;
