import {
  type Estimate,
  type EstimateBody,
  type ListedEstimate,
  readListedEstimates,
} from '#app/business/books/estimates.ts';
import { request } from '#app/foundation/service/request.ts';
import { isSame, saveWhole } from '#app/foundation/service/save-whole.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { type EstimateForm, estimateBody, formOf } from './estimate-form.ts';

const ESTIMATES = '/billing/estimates';

const pathOf = (id: string) => `${ESTIMATES}/${encodeURIComponent(id)}`;

/** Sends a new estimate. One whose answer got lost isn't made twice. */
export function useSendEstimate(isNew: boolean) {
  // The tab's own list may be narrowed by a search.
  const all = useServiceData(ESTIMATES, { enabled: false, on401: 'refuse', accept: readListedEstimates });
  const sendNew = useSendNew<ListedEstimate, EstimateBody>({
    list: all,
    isSent: async ({ id }, sent) => {
      const stored = await request<Estimate>(pathOf(id), { on401: 'refuse' });
      return stored.ok ? isSame(estimateBody(formOf(stored.body)), sent) : undefined;
    },
    isBegun: isNew,
  });
  return (form: EstimateForm) => {
    const json = estimateBody(form);
    return sendNew(json, () => request(ESTIMATES, { json, on401: 'refuse' }));
  };
}

/**
 * The items are one thing, here a text: they have no names by which those of two people could be told apart, and laid
 * over each other they would be offered twice.
 */
type WholeEstimate = Omit<EstimateBody, 'items'> & { items: string };

/** Saves a changed estimate over what it says by now. `start` is what it said when the form was opened. */
export function saveEstimate(form: EstimateForm, start: EstimateForm) {
  const path = pathOf(form.id);
  return saveWhole<Estimate, WholeEstimate>({
    path,
    accept: (estimate) => wholeOf(formOf(estimate)),
    before: wholeOf(start),
    edited: wholeOf(form),
    write: ({ items, ...rest }) =>
      request(path, { method: 'PUT', json: { ...rest, items: JSON.parse(items) }, on401: 'refuse' }),
    on401: 'refuse',
  });
}

function wholeOf(form: EstimateForm): WholeEstimate {
  const { items, ...rest } = estimateBody(form);
  return { ...rest, items: JSON.stringify(items) };
}
