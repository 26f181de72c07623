import type { PipeConfig } from './pipe.ts';

/** GET /order-pipe/board: every order where it stands now, and what this user may do there. */
export type PipeBoard = {
  /** From left to right, the hidden built-in stages too. */
  columns: PipeColumn[];
  config: PipeConfig;
  /** What the statuses of an order allow, and the pipe's own moves. */
  moves: PipeMove[];
  /** By column: where this user moves orders on and fills in their answers. */
  movableFrom: string[];
  /** By column: where this user approves orders or sends them back. */
  approvableFrom?: string[];
  /** May change the pipe. */
  isAdmin: boolean;
  role: string;
  /** Orders in a hidden stage that the service approves by itself. */
  autoSkip?: { waiting?: SkippingOrder[] };
};

/** Built-in stages and own phases alike. */
export type PipeColumn = {
  key: string;
  label: string;
  description: string;
  /** Can be more than there are cards. */
  count: number;
  cards: PipeCard[];
  /** An order's road ends here. */
  isEnd: boolean;
  isCustom: boolean;
  /** A hidden built-in stage. */
  removed: boolean;
  /** The built-in stage that it counts as. */
  systemKey: string;
  ownerRole?: string;
  lateAfterHours?: number;
  /** While hidden, the service approves its orders by itself. */
  autoSkip: boolean;
};

export type PipeCard = {
  id: string;
  orderNumber: string;
  customerName: string;
  grandTotal: number | null;
  orderDate: string;
  /** Since when the order is in this column. */
  enteredPhaseAt: string;
  isTest: boolean;
  isSample: boolean;
  isParcelBooking: boolean;
  isPartial: boolean;
  isLate: boolean;
  /** The last one that was taken on the order. Any `kind` but "SENT_BACK" is an approval. */
  decision?: { kind: string; fromLabel: string; by?: string; note?: string };
  /** By the id of the field. */
  fieldValues?: Record<string, string>;
  /** The required ones that are still empty. */
  missingFields?: unknown[];
  itemsReady: number;
  itemsTotal: number;
};

export type PipeMove = {
  /** "START" is a new order. */
  from: string;
  to: string;
  label: string;
  isReturn: boolean;
  /** A Move button of the board. */
  isCustom: boolean;
  /** Where the move is made. */
  screen?: { href: string; label: string; roles: string[] };
};

/** `reason` tells why the service couldn't approve it. */
export type SkippingOrder = { orderId: string; orderNumber: string; customerName: string; reason?: string };

/** An entry of GET /order-pipe/config/versions. */
export type PipeVersion = {
  /** Names the version. */
  savedAt: string;
  savedBy?: string;
  customSteps: number;
  removedPhases: string[];
  isCurrent: boolean;
};

/** An entry of GET /order-pipe/automations/log. */
export type PipeAutomationLogEntry = { id: string; summary: string; createdAt: string; notified: string };
