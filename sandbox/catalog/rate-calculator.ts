import { type Family, Refusal } from '#sandbox/service.ts';
import { RATE_KEEPERS, sampleClubbingRates, sampleMasterRates } from './master-rates.ts';

export const rateCalculator: Family = (on, store) => {
  const rates = store.use(sampleMasterRates);
  const clubbing = store.use(sampleClubbingRates);

  on('GET', '/rate-calculator/rates', () => rates);
  on(
    'POST',
    '/rate-calculator/rates',
    ({ body }) => {
      replaceRecord(rates, recordIn(body));
      return rates;
    },
    RATE_KEEPERS,
  );

  on('GET', '/rate-calculator/clubbing-rates', () => clubbing, RATE_KEEPERS);
  on(
    'POST',
    '/rate-calculator/clubbing-rates',
    ({ body }) => {
      replaceRecord(clubbing, recordIn(body));
      return clubbing;
    },
    RATE_KEEPERS,
  );
};

/** Puts what was sent in the place of a record that several families hold. */
function replaceRecord<Body extends object>(record: Body, sent: Body): void {
  for (const key of Object.keys(record)) delete record[key as keyof Body];
  Object.assign(record, sent);
}

// biome-ignore lint/suspicious/noExplicitAny: a record travels whole, with keys that only its makers know.
function recordIn(body: any) {
  if (body === null || typeof body !== 'object' || Array.isArray(body))
    throw new Refusal(400, 'Send the whole record.');
  return body;
}
