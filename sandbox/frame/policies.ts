/*
 * Serves the written policies of the business, all of them or those of one area. The sample list
 * goes into the store at its first use, and the single route filters it by the module in the query
 * without changing it.
 */
import type { Policy, PolicyModuleTag } from '#app/foundation/policies/records.ts';
import type { Family } from '#sandbox/service.ts';

/** A policy with the area it is written for. */
export type SamplePolicy = Policy & { module: PolicyModuleTag };

/**
 * Several policies may share a module, as the first two do, but each needs its own id. The content
 * is plain text whose line breaks and indents are part of the string.
 */
export const samplePolicies = (): SamplePolicy[] => [
  {
    id: 'policy-1',
    module: 'ORDERS',
    title: 'Advance before approval',
    content:
      'Take at least 40% of the order value before you send an order for approval.\n\nExceptions:\n  1. Repeat customers with no dues: 25%\n  2. Government offices: a signed purchase order\n\nAnything else needs the owner.',
  },
  {
    id: 'policy-2',
    module: 'ORDERS',
    title: 'Changes after printing has begun',
    content: 'Call production first. A printed sheet is charged in full.',
  },
  {
    id: 'policy-3',
    module: 'ACCOUNTS',
    title: 'Verifying a payment',
    content: 'Match the amount, the date and the reference with the bank statement.\nNever verify from a screenshot.',
  },
  {
    id: 'policy-4',
    module: 'DISPATCH',
    title: 'Packing list',
    content: 'Weigh every parcel.\nPut a copy of the invoice inside.\nWrite the order number on two sides.',
  },
  {
    id: 'policy-5',
    module: 'PRODUCTION',
    title: 'First sheet check',
    content: 'Compare the first sheet with the approved design: size, spelling, colour. Sign it and keep it.',
  },
  {
    id: 'policy-6',
    module: 'HR',
    title: 'Asking for leave',
    content: 'Ask two working days ahead. On the same day, call before 9:30 am.',
  },
];

export const policies: Family = (on, store) => {
  on('GET', '/policies', ({ query }) => {
    // Null means that the query names no module, and then every policy passes. The comparison is
    // exact and unchecked: an unknown or lower-case module gives an empty list, not an error.
    const module = query.get('module');
    return store.use(samplePolicies).filter((policy) => module === null || policy.module === module);
  });
};
