import type { Estimate, EstimateBody } from '#app/business/books/estimates.ts';
import { request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { type EstimateForm, estimateBody, formOf } from './estimate-form.ts';

/**
 * The items are one thing, here a text: they have no names by which those of two people could be told apart, and laid
 * over each other they would be offered twice.
 */
type WholeEstimate = Omit<EstimateBody, 'items'> & { items: string };

/** Saves a changed estimate over what it says by now. `start` is what it said when the form was opened. */
export function saveEstimate(form: EstimateForm, start: EstimateForm) {
  const path = `/billing/estimates/${encodeURIComponent(form.id)}`;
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
