import type { Family } from '#sandbox/service.ts';
import { LOCKED_REVIEWER_EMAIL, REVIEWER_EMAIL } from '#sandbox/users.ts';

type ReviewStatus = { status: 'OK' | 'REVIEW_REQUIRED' | 'REVIEW_PENDING' | 'LOCKED'; reason: string | null };

/** How each user's daily review stands; users who aren't named have none to do. */
export const sampleReviews = (): Map<string, ReviewStatus> =>
  new Map([
    [REVIEWER_EMAIL, { status: 'REVIEW_REQUIRED', reason: null }],
    [LOCKED_REVIEWER_EMAIL, { status: 'LOCKED', reason: 'The review of the day was not completed in time.' }],
  ]);

export const virtualCeo: Family = (on, store) => {
  const reviews = store.use(sampleReviews);
  on('GET', '/virtual-ceo/review-status', ({ user }) => reviews.get(user.email) ?? { status: 'OK', reason: null });
};
