/*
 * Answers the routes for staff coins, bonus activities, claims and the leaderboard from data held
 * in memory. The handlers share one coin map, one activity list and one claim list taken from the
 * store, so what one route changes shows in the next answer of another. A manual activity goes
 * through a claim: a member of staff sends details with a file, the claim waits as PENDING, and an
 * admin's approval pays its points. An automatic activity needs no claim; an admin credits it
 * directly.
 */
import { randomUUID } from 'node:crypto';
import type { BonusActivity, BonusClaim, BonusRank } from '#app/marketing/loyalty/bonus-points/records.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { SERVICE_PORT } from '#sandbox/settings.ts';
import { sampleUser, sampleUsers } from '#sandbox/users.ts';

/**
 * The owner and the file stay in the store; shown() takes both out before a claim is sent.
 */
type StoredClaim = BonusClaim & { userId: string; file?: File };

const SAMPLE_ACTIVITIES: BonusActivity[] = [
  {
    id: 'activity-review',
    name: 'Five-star review',
    description: 'A customer praises us by name',
    points: 50,
    claimType: 'MANUAL',
    isActive: true,
  },
  { id: 'activity-referral', name: 'New customer referred', points: 100, claimType: 'MANUAL', isActive: true },
  { id: 'activity-fair', name: 'Stall at the print fair', points: 200, claimType: 'MANUAL', isActive: false },
  {
    id: 'activity-attendance',
    name: 'A month without a day off',
    points: 75,
    claimType: 'AUTOMATIC',
    isActive: true,
  },
];

/** The coins of each member of staff by id, what they are given for, and what was claimed. */
export const sampleBonusPoints = () => {
  // Routes below flip isActive and push new entries, so they work on a copy; otherwise those
  // changes would reach the constant and every later sample set made from it.
  const activities = structuredClone(SAMPLE_ACTIVITIES);
  // New claims are put at the front, and the claim routes answer in this stored order.
  const claims: StoredClaim[] = [
    {
      id: 'claim-2',
      userId: sampleUser('ritu').id,
      activity: { name: 'Five-star review' },
      details: 'Lotus Dental Care wrote that their cards came a day early',
      points: 50,
      status: 'PENDING',
      createdAt: instant(2, 17),
    },
    {
      id: 'claim-1',
      userId: sampleUser('ritu').id,
      activity: { name: 'New customer referred' },
      details: 'Brought the school opposite the station',
      points: 100,
      status: 'REJECTED',
      reviewNote: 'They were with us in 2024 already',
      createdAt: instant(30, 14.5),
    },
  ];
  // The balance follows the position in the user list: 120 for the first, 155 for the second, 190
  // for the third.
  return { coins: new Map(sampleUsers().map(({ id }, index) => [id, 120 + 35 * index])), activities, claims };
};

const ADMINS_ONLY = { roles: ['ADMIN'] };

/** What staff earn beside their pay. */
export const bonusPoints: Family = (on, store) => {
  const { coins, activities, claims } = store.use(sampleBonusPoints);
  const users = store.use(sampleUsers);

  // An unknown id, a switched-off activity and one of the other claim type all end in the same
  // 404. This keeps AUTOMATIC activities out of staff claims and MANUAL ones out of direct credit.
  const findActivity = (id: unknown, claimType: string) => {
    const activity = activities.find((candidate) => candidate.id === id);
    if (!activity?.isActive || activity.claimType !== claimType) throw new Refusal(404, 'This activity has ended.');
    return activity;
  };
  // Somebody without an entry in the map starts from 0.
  const give = (userId: string, points: number) => coins.set(userId, (coins.get(userId) ?? 0) + points);
  // Without a file the spread adds nothing, so the answer has no attachment fields at all. With
  // one, the link leads to the evidence route below.
  const shown = ({ userId: _, file, ...claim }: StoredClaim): BonusClaim => ({
    ...claim,
    ...(file && {
      attachmentName: file.name,
      attachmentUrl: `http://127.0.0.1:${SERVICE_PORT}/rewards/bonus/evidence/${claim.id}`,
    }),
  });

  on('GET', '/rewards/wallet', ({ user }) => ({ coins: coins.get(user.id) ?? 0 }));

  on('GET', '/rewards/bonus/activities', ({ query, user }) => {
    // Someone who is not an admin and asks for all gets just the active ones, without an error.
    const isForAdmin = query.get('all') === 'true' && user.role === 'ADMIN';
    return activities.filter(({ isActive }) => isActive || isForAdmin);
  });
  on(
    'POST',
    '/rewards/bonus/activities',
    ({ body }) => {
      const { name, description, points, claimType } = body ?? {};
      // Written as a negation because a comparison with undefined or NaN is false, so missing
      // points are refused along with 0 and negative ones.
      if (!name || !(points > 0)) throw new Refusal(400, 'An activity needs a name and points.');
      if (activities.some((activity) => activity.name === name)) {
        throw new Refusal(409, `There is already an activity "${name}".`);
      }
      activities.push({ id: randomUUID(), name, description, points, claimType, isActive: true });
      return null;
    },
    ADMINS_ONLY,
  );
  on(
    'PATCH',
    '/rewards/bonus/activities/:id',
    ({ params, body }) => {
      const activity = activities.find(({ id }) => id === params.id);
      if (!activity) throw new Refusal(404, 'This activity no longer exists.');
      // Anything but a literal true, including a missing body, switches the activity off.
      activity.isActive = body?.isActive === true;
      return null;
    },
    ADMINS_ONLY,
  );

  on('GET', '/rewards/bonus/claims/mine', ({ user }) => claims.filter(({ userId }) => userId === user.id).map(shown));
  on(
    'GET',
    '/rewards/bonus/claims',
    ({ query }) => claims.filter(({ status }) => status === query.get('status')).map(shown),
    ADMINS_ONLY,
  );
  on('POST', '/rewards/bonus/claims', ({ form, user }) => {
    const { id: _, ...activity } = findActivity(form?.get('activityId'), 'MANUAL');
    const details = form?.get('details');
    const file = form?.get('file');
    // A form field may be missing or plain text, which instanceof rules out. The size matters too,
    // since a browser sends an empty file when none was chosen.
    if (!details || !(file instanceof File) || file.size === 0) throw new Refusal(400, 'Send details and evidence.');
    // Name and points are copied from the activity now, and approval later pays the points stored
    // here.
    claims.unshift({
      id: randomUUID(),
      userId: user.id,
      activity: { name: activity.name },
      details: String(details),
      points: activity.points,
      status: 'PENDING',
      createdAt: new Date().toISOString(),
      file,
    });
    return null;
  });
  // Opened in a tab of its own, which sends no token.
  on(
    'GET',
    '/rewards/bonus/evidence/:id',
    ({ params }) => {
      const file = claims.find(({ id }) => id === params.id)?.file;
      if (!file) throw new Refusal(404, 'This file no longer exists.');
      return new Response(file, { headers: { 'Content-Type': file.type || 'application/octet-stream' } });
    },
    { open: true },
  );

  // Makes the handler for one outcome, so approving and rejecting share the same checks.
  const decide = (status: string) => (call: Call) => {
    const claim = claims.find(({ id }) => id === call.params.id);
    // Since only a PENDING claim passes, its points can be paid at most once. An unknown id gives
    // undefined here and gets the same 409.
    if (claim?.status !== 'PENDING') throw new Refusal(409, 'Someone else has already decided this claim.');
    Object.assign(claim, { status, reviewNote: call.body?.note || null });
    if (status === 'APPROVED') give(claim.userId, claim.points);
    return null;
  };
  on('PATCH', '/rewards/bonus/claims/:id/approve', decide('APPROVED'), ADMINS_ONLY);
  on('PATCH', '/rewards/bonus/claims/:id/reject', decide('REJECTED'), ADMINS_ONLY);

  on(
    'POST',
    '/rewards/bonus/claims/direct-credit',
    ({ body }) => {
      const { points } = findActivity(body?.activityId, 'AUTOMATIC');
      // The account is looked up before paying, because give() would open a balance for whatever
      // id it receives.
      const user = users.find(({ id }) => id === body?.userId);
      if (!user) throw new Refusal(404, 'This person has no account.');
      give(user.id, points);
      return null;
    },
    ADMINS_ONLY,
  );

  // map() builds a new array, so sorting it leaves the shared user list in its order. People with
  // equal points keep that order among themselves.
  on('GET', '/rewards/bonus/leaderboard', () =>
    users
      .map(({ id, fullName, role }): BonusRank => ({ id, fullName, role, points: coins.get(id) ?? 0 }))
      .sort((one, other) => other.points - one.points),
  );
};
