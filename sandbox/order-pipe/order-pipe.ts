/*
 * Answers the requests about the order pipe: the board, the fields and moves of its orders, and
 * the versions of its config. Requests that depend on places follow the orders first, so they work
 * with what the statuses say now. A move passes its checks and then only enters a new phase,
 * leaving the order's status as it is. Configs are not edited in place: saving and restoring both
 * put a new version at the front. The board is built from stages to columns to cards, all read
 * from the same stored pipe.
 */
import type { PipeBoard, PipeCard, PipeColumn, PipeMove, PipeVersion } from '#app/order-pipe/records/board.ts';
import { findPhase, phaseName, stageGroup, stageOf } from '#app/order-pipe/records/phases.ts';
import type { PipeConfig } from '#app/order-pipe/records/pipe.ts';
import { asksForDispatch } from '#sandbox/accounts/dispatch-approvals.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { customerOf, findOrder, liveItems, orderTotal } from '#sandbox/business/orders.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { type Call, type Family, Refusal, type Store } from '#sandbox/service.ts';
import { configInUse, enterPhase, followOrders, isLate, SKIPPED_STAGE, skipProblem, teamsOf } from './follow-orders.ts';
import { type Place, type StoredPipe, samplePipe } from './samples-of-pipe.ts';
import { STAGES, STATUS_MOVES } from './stages.ts';

/**
 * Being on the staff list is not enough to fill in fields or move an order: those handlers also
 * ask whether the user works or approves the step.
 */
const STAFF = { roles: ['ADMIN', 'ACCOUNTS', 'PRODUCTION', 'INHOUSE', 'DISPATCH', 'SALES_AGENT'] };
const ADMINS = { roles: ['ADMIN'] };
/**
 * Limits the cards of a column but not its count: with 45 orders, the column says 45 and holds 30
 * cards.
 */
const MOST_CARDS = 30;

/** The board of all orders, and the pipe that the business draws for them. */
export const orderPipe: Family = (on, store) => {
  // The handlers keep these two objects, while followOrders and enterPhase ask the store for them
  // again. Both must get the same objects, or a move would not show.
  const pipe = store.use(samplePipe);
  const business = store.use(sampleBusiness);

  on('GET', '/order-pipe/board', ({ user }) => showBoard(store, user), STAFF);

  on(
    'POST',
    '/order-pipe/fields',
    ({ body, user }) => {
      const { order, phaseId } = findPlaced(body?.orderId, body?.phaseId);
      if (!isMover(user, phaseId)) throw new Refusal(403, 'You do not work on this step.');
      const fields = findPhase(configInUse(pipe), phaseId)?.fields ?? [];
      // Only fields of the phase are kept, as trimmed text, and blank ones drop out. For cp_film,
      // a film of " Gloss " with blank sheets leaves just f_film: "Gloss".
      const values = fields.map(({ id }) => [id, String(body?.values?.[id] ?? '').trim()]).filter(([, text]) => text);
      // This replaces the whole set for the order in this phase, so a field left out of the
      // request loses its earlier value. Incomplete answers may be saved, as required fields are
      // only enforced on a move.
      pipe.answers.set(`${order.id} ${phaseId}`, Object.fromEntries(values));
      return { ok: true, values: answersOf(pipe, order, phaseId), missingFields: missingFields(pipe, order, phaseId) };
    },
    STAFF,
  );

  on(
    'POST',
    '/order-pipe/move',
    ({ body, user }) => {
      const { order, phaseId } = findPlaced(body?.orderId, body?.fromPhaseId);
      const config = configInUse(pipe);
      const target = String(body?.toPhaseId);
      const step = findPhase(config, phaseId);
      // In a step with an approval role, that role decides instead of the teams: cp_check lets
      // PRODUCTION and admins move orders on.
      const mayMove = step?.approvalRole ? isApprover(user, step.approvalRole) : isMover(user, phaseId);
      if (!mayMove) throw new Refusal(403, 'You cannot move orders on from here.');
      // A phase without an entry in moveTo lets nothing out by this route.
      if (!config.moveTo[phaseId]?.includes(target)) throw new Refusal(400, 'Orders cannot go there from here.');
      // Required fields hold up every move out of the step, also one that sends the order back.
      // Only the first missing one is named.
      const [missing] = missingFields(pipe, order, phaseId);
      if (missing) throw new Refusal(400, `Fill in "${missing}" first.`);
      const note = String(body?.note ?? '').trim();
      // Outside approval steps the earlier decision travels along, so an order sent back to
      // cp_binding still shows the reason after it moves to cp_film.
      const decision = step?.approvalRole ? decide(phaseId, target, note, user) : pipe.places.get(order.id)?.decision;
      // No since is passed, so the wait starts anew at the time of the move.
      enterPhase(store, order, target, { decision });
      return { ok: true };
    },
    STAFF,
  );

  on(
    'PUT',
    '/order-pipe/config',
    ({ body, user }) => {
      if (!Array.isArray(body?.customPhases)) throw new Refusal(400, 'This is no pipe.');
      // A step cannot be dropped while orders stand in it. The places are checked as last
      // recorded, and the first such step is the one named.
      const left = configInUse(pipe).customPhases.find(
        ({ id }) => !findPhase(body, id) && [...pipe.places.values()].some(({ phaseId }) => phaseId === id),
      );
      if (left) throw new Refusal(409, `There are still orders in ${left.label}.`);
      keepVersion(body, user);
      return { ok: true };
    },
    ADMINS,
  );

  // The savedAt of each entry is also what the restore request sends back to pick a version.
  on(
    'GET',
    '/order-pipe/config/versions',
    (): PipeVersion[] =>
      pipe.versions.map(({ savedAt, savedBy, config }, index) => ({
        savedAt,
        savedBy: savedBy.fullName,
        customSteps: config.customPhases.length,
        removedPhases: config.removedPhases,
        isCurrent: index === 0,
      })),
    ADMINS,
  );

  on(
    'POST',
    '/order-pipe/config/restore',
    ({ body, user }) => {
      const version = pipe.versions.find(({ savedAt }) => savedAt === body?.savedAt);
      if (!version) throw new Refusal(404, 'This version no longer exists.');
      // The old config is saved again as the newest version, so the history stays whole. The
      // person who restores it becomes its saver, in whose name hidden approvals are then made.
      keepVersion(version.config, user);
      return { ok: true };
    },
    ADMINS,
  );

  on(
    'GET',
    '/order-pipe/automations/log',
    () => {
      // Late actions run during this pass, so those due by now are already in the log that is
      // returned.
      followOrders(store);
      return pipe.log;
    },
    ADMINS,
  );

  /** The order, when it still is where the person sees it. */
  function findPlaced(orderId: unknown, phaseId: unknown): { order: StoredOrder; phaseId: string } {
    // Without this pass, a status changed at another desk would go unnoticed and the check below
    // would compare with an outdated place.
    followOrders(store);
    const order = findOrder(business, orderId);
    const place = pipe.places.get(order.id);
    // The phase the person saw must still be the recorded one. If a colleague moved the order from
    // cp_film to cp_check meanwhile, this refuses with 409 and names the new step.
    if (!place || place.phaseId !== phaseId) {
      const name = place ? nameOf(configInUse(pipe), place.phaseId) : 'another place';
      throw new Refusal(409, `Order ${order.orderNo} has already moved on, to ${name}.`);
    }
    return { order, phaseId: place.phaseId };
  }

  function decide(phaseId: string, target: string, note: string, { fullName }: Call['user']): PipeCard['decision'] {
    const config = configInUse(pipe);
    const group = stageGroup(config, stageOf(config, phaseId));
    // Direction comes from the positions in the stage's group: from position 3 to 2 is sent back,
    // from 3 to 4 is approved. A target outside the group has position -1 and so counts as back.
    const isSentBack = group.indexOf(target) < group.indexOf(phaseId);
    if (isSentBack && !note) throw new Refusal(400, 'Say why the order goes back.');
    const kind = isSentBack ? 'SENT_BACK' : 'APPROVED';
    return { kind, fromLabel: nameOf(config, phaseId), by: fullName, ...(note ? { note } : {}) };
  }

  function isMover({ role }: Call['user'], phaseId: string): boolean {
    return role === 'ADMIN' || teamsOf(phaseId, configInUse(pipe)).includes(role);
  }

  function keepVersion(config: PipeConfig, { id, fullName }: Call['user']): void {
    const savedAt = new Date().toISOString();
    // A new action minds only the orders that come from now on.
    const automations = config.automations.map((rule) => ({ ...rule, createdAt: rule.createdAt || savedAt }));
    // The new version must go to the front, where configInUse looks. The copy leaves the given
    // config untouched, which matters when it belongs to an older version. The saver's id is kept
    // for skipApproval.
    pipe.versions.unshift({ savedAt, savedBy: { id, fullName }, config: { ...config, automations } });
  }
};

function isApprover({ role }: Call['user'], approvalRole: string): boolean {
  return role === 'ADMIN' || role === approvalRole;
}

function answersOf({ answers }: StoredPipe, order: StoredOrder, phaseId: string): Record<string, string> {
  return answers.get(`${order.id} ${phaseId}`) ?? {};
}

function missingFields(pipe: StoredPipe, order: StoredOrder, phaseId: string): string[] {
  const answers = answersOf(pipe, order, phaseId);
  const fields = findPhase(configInUse(pipe), phaseId)?.fields ?? [];
  // Answers are text, so "0" counts as filled in; only an absent or empty one is missing.
  return fields.filter(({ id, required }) => required && !answers[id]).map(({ label }) => label);
}

function nameOf(config: PipeConfig, phaseId: string): string {
  const stageLabels = Object.fromEntries(STAGES.map(({ key, label }) => [key, label]));
  return phaseName(config, { stageLabels, counts: {}, savedStepIds: [], endStages: [] }, phaseId);
}

export function showBoard(store: Store, user: Pick<Call['user'], 'role'>): PipeBoard {
  // The pass comes before any column is built, since columns and cards only read the places.
  followOrders(store);
  const pipe = store.use(samplePipe);
  const config = configInUse(pipe);
  const { orders } = store.use(sampleBusiness);
  // The columns follow the order of STAGES, and within each stage the order of its group.
  const columns = STAGES.flatMap((stage) => stageGroup(config, stage.key)).map((key) => showColumn(store, key));
  const isAdmin = user.role === 'ADMIN';
  const keys = columns.map(({ key }) => key);
  // The autoSkip part is left out unless the stage is hidden. It lists all orders that ask for
  // dispatch; one without a reason is just waiting for its minute to pass.
  const isSkipping = config.removedPhases.includes(SKIPPED_STAGE);
  return {
    columns,
    config,
    moves: [...STATUS_MOVES, ...ownMoves(config)],
    movableFrom: keys.filter((key) => isAdmin || teamsOf(key, config).includes(user.role)),
    approvableFrom: config.customPhases
      .filter(({ approvalRole }) => approvalRole && (isAdmin || approvalRole === user.role))
      .map(({ id }) => id),
    isAdmin,
    role: user.role,
    ...(isSkipping && {
      autoSkip: {
        waiting: orders.filter(asksForDispatch).map((order) => ({
          orderId: order.id,
          orderNumber: order.orderNo,
          customerName: customerOf(store.use(sampleBusiness), order).businessName,
          reason: skipProblem(order),
        })),
      },
    }),
  };
}

function showColumn(store: Store, key: string): PipeColumn {
  const pipe = store.use(samplePipe);
  const config = configInUse(pipe);
  const own = findPhase(config, key);
  // An own step borrows the stage of its parent. A key that leads to no stage is an error in the
  // config and throws.
  const stage = STAGES.find((candidate) => candidate.key === (own?.parent ?? key));
  if (!stage) throw new Error(`There is no stage for ${key}`);
  // Own steps are never ends, even under an end stage.
  const isEnd = !own && stage.isEnd;
  const placed = store.use(sampleBusiness).orders.flatMap((order) => {
    const place = pipe.places.get(order.id);
    return place?.phaseId === key ? [{ order, place }] : [];
  });
  // The longest waiting come first, but in an end stage the latest do, so the card limit cuts off
  // the oldest there. Times are compared as text, which needs one common ISO format.
  placed.sort((a, b) => a.place.since.localeCompare(b.place.since) * (isEnd ? -1 : 1));
  return {
    key,
    label: own?.label ?? stage.label,
    description: own ? `Orders here still count as ${stage.label}.` : stage.description,
    count: placed.length,
    cards: placed.slice(0, MOST_CARDS).map(({ order, place }) => showCard(store, order, place)),
    isEnd,
    isCustom: Boolean(own),
    removed: config.removedPhases.includes(key),
    systemKey: stage.key,
    ownerRole: teamsOf(key, config)[0],
    lateAfterHours: isEnd ? undefined : config.lateAfterHours[key],
    autoSkip: key === SKIPPED_STAGE && config.removedPhases.includes(key),
  };
}

function showCard(store: Store, order: StoredOrder, place: Place): PipeCard {
  const pipe = store.use(samplePipe);
  // Both item numbers count live items only: three live items with two ready show as 2 of 3.
  const items = liveItems(order);
  return {
    id: order.id,
    orderNumber: order.orderNo,
    customerName: customerOf(store.use(sampleBusiness), order).businessName,
    grandTotal: orderTotal(order),
    orderDate: order.orderDate,
    enteredPhaseAt: place.since,
    isTest: order.isTest,
    isSample: order.isSample,
    isParcelBooking: order.isParcelBooking,
    isPartial: order.status === 'PARTIALLY_DISPATCHED',
    isLate: isLate(place, configInUse(pipe)),
    decision: place.decision,
    fieldValues: answersOf(pipe, order, place.phaseId),
    missingFields: missingFields(pipe, order, place.phaseId),
    itemsReady: items.filter(({ itemProductionStage }) => itemProductionStage === 'READY_FOR_DISPATCH').length,
    itemsTotal: items.length,
  };
}

/** The Move buttons of the cards. */
function ownMoves(config: PipeConfig): PipeMove[] {
  return Object.entries(config.moveTo).flatMap(([from, targets]) => {
    // This is the same comparison of positions that decide makes, so a button marked as a return
    // matches a decision of SENT_BACK.
    const group = stageGroup(config, stageOf(config, from));
    return targets.map((to) => ({
      from,
      to,
      label: 'Move',
      isReturn: group.indexOf(to) < group.indexOf(from),
      isCustom: true,
    }));
  });
}
