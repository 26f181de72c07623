/*
 * Lays out the life of an order as stages and moves, and works out in which stage a stored order
 * stands. Stages and moves are plain data built when the module loads, so the constants they use
 * must stand above them. The status of an order is read first; its items are looked at only where
 * the status does not settle the stage. The moves name stages by key, and the cancel moves are cut
 * from the first seven stages, so the two end stages must stay last.
 */
import type { PipeColumn, PipeMove } from '#app/order-pipe/records/board.ts';
import { liveItems } from '#sandbox/business/orders.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { approvedItems } from '#sandbox/business/shipping.ts';

/**
 * An empty list of teams means that no team works the stage, as with CANCELLED.
 */
type Stage = Pick<PipeColumn, 'key' | 'label' | 'description' | 'isEnd'> & { teams: readonly string[] };

const FLOOR = ['PRODUCTION', 'INHOUSE'];
const SENDERS = ['DISPATCH', 'INHOUSE'];

/** The fixed stages of an order's life, and who works them. */
export const STAGES: readonly Stage[] = [
  stage('PENDING_APPROVAL', 'Pending Approval', 'New orders. Accounts checks the advance.', ['ACCOUNTS']),
  stage('APPROVED', 'Approved', 'Paid well enough, and waiting for the floor to begin.', FLOOR),
  stage('IN_PRODUCTION', 'In Production', 'Being printed, at the press or with a vendor.', FLOOR),
  stage('READY_AWAITING_SUBMIT', 'Ready for Dispatch', 'Finished. Sales says how it leaves.', ['SALES_AGENT']),
  stage('PENDING_DISPATCH_APPROVAL', 'Pending Dispatch Approval', 'Accounts checks the balance.', ['ACCOUNTS']),
  stage('DISPATCH_APPROVED', 'Dispatch Approved', 'May leave, and waits for the courier.', SENDERS),
  stage('DISPATCHED', 'Dispatched', 'On its way to the customer.', SENDERS),
  { ...stage('DELIVERED', 'Delivered', 'With the customer.', SENDERS), isEnd: true },
  { ...stage('CANCELLED', 'Cancelled', 'Called off.', []), isEnd: true },
];

function stage(key: string, label: string, description: string, teams: readonly string[]): Stage {
  return { key, label, description, isEnd: false, teams };
}

/** The built-in stage of an order, by how far its items are; null for a draft. */
export function stageOfOrder(order: StoredOrder): string | null {
  // A status without a case here is itself the key of a stage, so a new status needs either a
  // stage of the same key or a case of its own.
  switch (order.status) {
    case 'DRAFT':
      return null;
    case 'READY_FOR_DISPATCH':
      // One approved item is enough to move the whole order on, even while others are not yet
      // approved.
      return approvedItems(order).length > 0 ? 'DISPATCH_APPROVED' : 'READY_AWAITING_SUBMIT';
    case 'PARTIALLY_DISPATCHED':
      return stageOfRest(order);
    default:
      return order.status;
  }
}

/** A part of the order has left: what remains says where it stands. */
function stageOfRest(order: StoredOrder): string {
  const rest = liveItems(order).filter(({ dispatchStatus }) => dispatchStatus !== 'DISPATCHED');
  // The order of these checks decides. With one item sent, one waiting for accounts and one not
  // yet finished, the order stands at PENDING_DISPATCH_APPROVAL and not at IN_PRODUCTION.
  if (rest.some(({ dispatchStatus }) => dispatchStatus === 'PENDING_APPROVAL')) return 'PENDING_DISPATCH_APPROVAL';
  if (approvedItems(order).length > 0) return 'DISPATCH_APPROVED';
  const isReady = rest.every(({ itemProductionStage }) => itemProductionStage === 'READY_FOR_DISPATCH');
  return isReady ? 'READY_AWAITING_SUBMIT' : 'IN_PRODUCTION';
}

/**
 * ADMIN is put in front of the given roles, so the production screen lists ADMIN, PRODUCTION and
 * INHOUSE.
 */
const screen = (href: string, label: string, ...roles: string[]) => ({ href, label, roles: ['ADMIN', ...roles] });
const ACCOUNTS = screen('/accounts', 'Accounts', 'ACCOUNTS');
const PRODUCTION = screen('/production', 'Production', ...FLOOR);
const DISPATCH = screen('/dispatch', 'Dispatch', ...SENDERS);

/** What every desk does to an order's status. */
export const STATUS_MOVES: readonly PipeMove[] = [
  move('START', 'PENDING_APPROVAL', 'Enter the order', screen('/orders/create', 'New Order', 'SALES_AGENT')),
  move('PENDING_APPROVAL', 'APPROVED', 'Approve the order', ACCOUNTS),
  move('APPROVED', 'IN_PRODUCTION', 'Start an item', PRODUCTION),
  move('IN_PRODUCTION', 'READY_AWAITING_SUBMIT', 'Finish every item', PRODUCTION),
  move(
    'READY_AWAITING_SUBMIT',
    'PENDING_DISPATCH_APPROVAL',
    'Submit for dispatch',
    screen('/orders', 'Orders', 'SALES_AGENT'),
  ),
  move('PENDING_DISPATCH_APPROVAL', 'DISPATCH_APPROVED', 'Approve the dispatch', ACCOUNTS),
  move('DISPATCH_APPROVED', 'DISPATCHED', 'Book the shipment', DISPATCH),
  move('DISPATCHED', 'DELIVERED', 'Mark it delivered', DISPATCH),
  moveBack('READY_AWAITING_SUBMIT', 'IN_PRODUCTION', 'Return an item to the floor'),
  moveBack('PENDING_DISPATCH_APPROVAL', 'APPROVED', 'Reject the dispatch'),
  moveBack('DISPATCHED', 'DISPATCH_APPROVED', 'Take the shipment back'),
  ...STAGES.slice(0, 7).map(({ key }) => move(key, 'CANCELLED', 'Cancel the order')),
];

/**
 * The screen stays undefined where none is given, as with the cancellations and the moves back.
 */
function move(from: string, to: string, label: string, on?: PipeMove['screen']): PipeMove {
  return { from, to, label, isReturn: false, isCustom: false, screen: on };
}

function moveBack(from: string, to: string, label: string): PipeMove {
  return { ...move(from, to, label), isReturn: true };
}
