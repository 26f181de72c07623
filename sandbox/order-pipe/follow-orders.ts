/*
 * Brings the recorded place of each order in line with its status, and runs the automations that
 * an arrival or a long wait sets off. A pass goes through due dispatch approvals first, then
 * places each order, then looks whether it is late. A place holds until the order's last status
 * change is another one or its step no longer belongs to its stage. The pipe from the store is the
 * shared state: places, log and warnings are changed in it directly, so callers must run a pass
 * before they read places.
 */
import { randomUUID } from 'node:crypto';
import { findPhase, stageOf } from '#app/order-pipe/records/phases.ts';
import type { PipeAutomation, PipeConfig } from '#app/order-pipe/records/pipe.ts';
import { describeRule } from '#app/order-pipe/records/vocabulary.ts';
import { approveDispatch, asksForDispatch } from '#sandbox/accounts/dispatch-approvals.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { sampleNotifications } from '#sandbox/frame/notifications.ts';
import type { Store } from '#sandbox/service.ts';
import { type SampleUser, sampleUsers } from '#sandbox/users.ts';
import { lastStatusChange, type Place, type StoredPipe, samplePipe } from './samples-of-pipe.ts';
import { STAGES, stageOfOrder } from './stages.ts';

export const SKIPPED_STAGE = 'PENDING_DISPATCH_APPROVAL';
const SKIP_AFTER_MS = 60_000;
const HOUR_MS = 3_600_000;

/**
 * The config is read from the front of the list on each call, so a version just saved counts from
 * the next call on.
 */
export function configInUse({ versions }: StoredPipe): PipeConfig {
  const [current] = versions;
  if (!current) throw new Error('The pipe has no version');
  return current.config;
}

/** Does what the service does by itself about every minute: it is called before anything of the pipe is answered. */
export function followOrders(store: Store): void {
  const pipe = store.use(samplePipe);
  const { orders } = store.use(sampleBusiness);
  // This comes before the loop, so that whatever an approval changes in an order already counts
  // when the order is placed below.
  if (configInUse(pipe).removedPhases.includes(SKIPPED_STAGE)) skipApproval(store, pipe, orders);
  for (const order of orders) {
    const place = followOrder(store, pipe, order);
    if (place) warnLate(store, pipe, order, place);
  }
}

/** An order leaves its step when any desk changes its status, and when the step is no longer in the pipe. */
function followOrder(store: Store, pipe: StoredPipe, order: StoredOrder): Place | undefined {
  const config = configInUse(pipe);
  const stage = shownStage(order, config);
  const entry = lastStatusChange(order);
  const known = pipe.places.get(order.id);
  // An order without a stage loses its place, and with it its decision and warnings. If it gets a
  // stage again, it enters as a new arrival.
  if (!stage) {
    pipe.places.delete(order.id);
    return undefined;
  }
  // An own step is compared by its stage, so an order in cp_film stays there while its status
  // still means IN_PRODUCTION.
  const isThere = known && known.entryId === entry?.id && stageOf(config, known.phaseId) === stage;
  if (isThere) return known;
  // Another entry means that a desk changed the status, so the wait counts from that change:
  // changed at 10:00 and noticed at 10:40, it starts at 10:00. With the same entry, or none at
  // all, there is no such time and enterPhase takes the present.
  const since = known?.entryId === entry?.id ? undefined : entry?.changedAt;
  return enterPhase(store, order, stage, { since });
}

/** Puts an order into a phase, and runs what is to happen when one arrives there. */
export function enterPhase(store: Store, order: StoredOrder, phaseId: string, details: Partial<Place> = {}): Place {
  const pipe = store.use(samplePipe);
  // Each arrival gets a new place with no warnings, so late actions can run again after a return.
  // Storing the current entry keeps the next pass from undoing a move made by hand.
  const place: Place = {
    decision: details.decision,
    phaseId,
    since: details.since ?? new Date().toISOString(),
    entryId: lastStatusChange(order)?.id,
    warned: [],
  };
  pipe.places.set(order.id, place);
  runRules(store, order, rulesOf(pipe, phaseId, 'enter'));
  return place;
}

/**
 * The limit itself is not yet late: 48 hours allow 172,800,000 ms, and one more makes it late.
 * Phases without hours, and end stages even with hours, are never late.
 */
export function isLate({ phaseId, since }: Place, { lateAfterHours }: PipeConfig): boolean {
  const isEnd = STAGES.some(({ key, isEnd }) => isEnd && key === phaseId);
  const hours = lateAfterHours[phaseId];
  return !isEnd && hours !== undefined && Date.now() - Date.parse(since) > hours * HOUR_MS;
}

/** Why an order can't pass the hidden approval by itself. */
export function skipProblem({ cancellation }: StoredOrder): string | undefined {
  return cancellation ? 'a request to cancel it waits in Accounts' : undefined;
}

/** While hidden, "Approved" shows its orders with those in production. */
function shownStage(order: StoredOrder, { removedPhases }: PipeConfig): string | null {
  const stage = stageOfOrder(order);
  // Only APPROVED is redirected. Other removed stages keep their key, so their orders still get a
  // place there.
  return stage === 'APPROVED' && removedPhases.includes(stage) ? 'IN_PRODUCTION' : stage;
}

/**
 * Runs each late action once for a stay: its id goes into the place's warned list, which later
 * passes filter by.
 */
function warnLate(store: Store, pipe: StoredPipe, order: StoredOrder, place: Place): void {
  if (!isLate(place, configInUse(pipe))) return;
  const rules = rulesOf(pipe, place.phaseId, 'late').filter(({ id }) => !place.warned.includes(id));
  place.warned.push(...rules.map(({ id }) => id));
  runRules(store, order, rules);
}

function skipApproval(store: Store, pipe: StoredPipe, orders: readonly StoredOrder[]): void {
  // Approvals are made in the name of whoever saved the version in use. If that user is not found,
  // nothing is approved.
  const savedBy = store.use(sampleUsers).find(({ id }) => id === pipe.versions[0]?.savedBy.id);
  for (const order of orders) {
    // A time that cannot be parsed gives NaN, for which no comparison holds, so such an order is
    // not due.
    const submittedAt = Date.parse(order.dispatchRequest?.submittedAt ?? '');
    const isDue = asksForDispatch(order) && Date.now() - submittedAt >= SKIP_AFTER_MS;
    if (savedBy && isDue && !skipProblem(order)) approveDispatch(order, savedBy);
  }
}

function rulesOf(pipe: StoredPipe, phaseId: string, event: PipeAutomation['event']): PipeAutomation[] {
  return configInUse(pipe).automations.filter(
    (rule) => rule.enabled && rule.phaseId === phaseId && rule.event === event,
  );
}

function runRules(store: Store, order: StoredOrder, rules: readonly PipeAutomation[]): void {
  const pipe = store.use(samplePipe);
  const users = store.use(sampleUsers);
  const now = new Date().toISOString();
  for (const rule of rules) {
    const phase =
      findPhase(configInUse(pipe), rule.phaseId)?.label ?? STAGES.find(({ key }) => key === rule.phaseId)?.label;
    const told = users.filter((user) => isTold(user, rule, order, configInUse(pipe)));
    const summary = `${order.orderNo}: ${describeRule(rule, String(phase), users)}`;
    const notified =
      rule.action === 'whatsapp' ? 'the customer' : told.length === 1 ? '1 person' : `${told.length} people`;
    // The log gets an entry even when nobody is told, as "0 people". For whatsapp no user is told,
    // and this entry is all that is written.
    pipe.log.unshift({ id: randomUUID(), summary, createdAt: now, notified });
    store.use(sampleNotifications).unshift(
      ...told.map(({ email }) => ({
        id: randomUUID(),
        recipient: email,
        type: 'ORDER_PIPE',
        priority: rule.event === 'late' ? 'URGENT' : 'NORMAL',
        title: rule.event === 'late' ? `Waits too long in ${phase}` : `Arrived in ${phase}`,
        message: summary,
        orderNo: order.orderNo,
        isRead: false,
        isResolved: false,
        createdAt: now,
      })),
    );
  }
}

function isTold({ id, role }: SampleUser, rule: PipeAutomation, order: StoredOrder, config: PipeConfig): boolean {
  if (rule.action === 'whatsapp') return false;
  if (rule.action === 'notify_salesperson') return id === order.salesAgentId;
  // A task without an assignee reaches nobody, since null equals no user's id.
  if (rule.action === 'task') return id === rule.assigneeId;
  return rule.notify === 'OWNER' ? teamsOf(rule.phaseId, config).includes(role) : role === rule.notify;
}

/** Who works a phase. */
export function teamsOf(phaseId: string, config: PipeConfig): readonly string[] {
  const own = findPhase(config, phaseId);
  // An owner replaces the teams of the parent stage instead of joining them. A step without one,
  // such as cp_binding, is worked by the teams of IN_PRODUCTION.
  if (own?.ownerRole) return [own.ownerRole];
  return STAGES.find(({ key }) => key === (own?.parent ?? phaseId))?.teams ?? [];
}
