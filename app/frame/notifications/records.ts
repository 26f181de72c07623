import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** Something that waits for a person to act, raised by the service. */
export type Notification = {
  id: string;
  /** A key of `NOTIFICATION_TYPES`, or a type that a newer service knows. */
  type: string;
  /** "URGENT", "HIGH" or anything else, which is normal. */
  priority: string;
  title: string;
  message: string;
  orderNo?: string | null;
  itemId?: string | null;
  sheetId?: string | null;
  productItems?: ProductBox[] | null;
  /** One box, for when there are no `productItems`. */
  productDetails?: ProductBox | null;
  isRead: boolean;
  isResolved: boolean;
  resolvedAt?: string | null;
  actionTaken?: string | null;
  explanation?: string | null;
  createdAt: string;
};

/** The order item that a notification speaks of. */
export type ProductBox = {
  itemId?: string | null;
  productName?: string | null;
  sku?: string | null;
  quantity?: number | string | null;
  size?: string | null;
  gsm?: number | string | null;
  sides?: string | null;
  itemProductionStage?: string | null;
  salesAgentName?: string | null;
  productionNotes?: string | null;
  artworkNotes?: string | null;
};

export type ActionTone = 'forward' | 'delay' | 'remark' | 'date' | 'design' | 'main';

/** What closes a notification: the code that the service keeps, and its button. */
export const NOTIFICATION_ACTIONS = {
  ASSIGNED: { label: 'Assign Now', tone: 'main' },
  STARTED: { label: 'Start Printing', tone: 'main' },
  COMMENTED: { label: 'Problem', tone: 'remark' },
  ASK_DESIGN_SENT: { label: 'Ask for Design', tone: 'design' },
  MOVED_PROCESSING: { label: 'Move to Processing', tone: 'forward' },
  MARKED_READY: { label: 'Mark Ready', tone: 'forward' },
  VENDOR_ASSIGNED: { label: 'Assign Vendor', tone: 'main' },
  DUE_DATE_SET: { label: 'Set Due Date', tone: 'date' },
  FOLLOW_UP_ON_TIME: { label: 'On Time', tone: 'forward' },
  FOLLOW_UP_DELAYED: { label: 'Delayed', tone: 'delay' },
  SHOW_CAUSE: { label: 'Show Cause', tone: 'remark' },
  MARKED_RECEIVED: { label: 'Mark Received', tone: 'forward' },
  SHEET_ASSIGNED: { label: 'Assign to Sheet', tone: 'main' },
  MOVED_PRINTING: { label: '▶️ Move to Printing', tone: 'forward' },
  DESIGN_UPLOADED: { label: 'Design Uploaded', tone: 'forward' },
  RESOLVED: { label: 'Resolve', tone: 'main' },
} as const satisfies Record<string, { label: string; tone: ActionTone }>;

export type NotificationAction = keyof typeof NOTIFICATION_ACTIONS;

type Answers = {
  actions: readonly NotificationAction[];
  /** Also offers "Send to Admin". */
  escalates?: boolean;
};

/** What each type lets a person answer. */
export const NOTIFICATION_TYPES = {
  PRODUCTION_UNASSIGNED: { actions: ['ASSIGNED'], escalates: true },
  INHOUSE_DESIGN_NOT_STARTED: { actions: ['STARTED', 'COMMENTED'] },
  INHOUSE_DESIGN_MISSING: { actions: ['ASK_DESIGN_SENT'] },
  INHOUSE_PRINTING_STUCK: { actions: ['MOVED_PROCESSING'], escalates: true },
  INHOUSE_PROCESSING_STUCK: { actions: ['MARKED_READY'], escalates: true },
  CLUBBING_VENDOR_NOT_ASSIGNED: { actions: ['VENDOR_ASSIGNED'], escalates: true },
  CLUBBING_DUE_DATE_MISSING: { actions: ['DUE_DATE_SET'] },
  CLUBBING_FOLLOW_UP: { actions: ['FOLLOW_UP_ON_TIME', 'FOLLOW_UP_DELAYED'] },
  CLUBBING_OVERDUE: { actions: ['SHOW_CAUSE', 'MARKED_RECEIVED'] },
  SHEET_NOT_ASSIGNED: { actions: ['SHEET_ASSIGNED'], escalates: true },
  SHEET_COMPLETE_STUCK: { actions: ['MOVED_PRINTING'], escalates: true },
  SHEET_PRINTING_STUCK: { actions: ['SHOW_CAUSE', 'MOVED_PROCESSING'] },
  SHEET_PROCESSING_DUE_DATE_MISSING: { actions: ['DUE_DATE_SET'] },
  SHEET_PROCESSING_FOLLOW_UP: { actions: ['FOLLOW_UP_ON_TIME', 'FOLLOW_UP_DELAYED'] },
  SHEET_PROCESSING_OVERDUE: { actions: ['SHOW_CAUSE', 'MARKED_READY'] },
  DESIGN_UPLOAD_REQUEST: { actions: ['DESIGN_UPLOADED'] },
} as const satisfies Record<string, Answers>;

const ANSWERS_OF_OTHER_TYPES: Answers = { actions: ['RESOLVED'] };

export function answersFor(type: string): Answers {
  return Object.hasOwn(NOTIFICATION_TYPES, type)
    ? NOTIFICATION_TYPES[type as keyof typeof NOTIFICATION_TYPES]
    : ANSWERS_OF_OTHER_TYPES;
}

export const PRIORITIES = {
  URGENT: { label: 'Urgent', tone: 'red' },
  HIGH: { label: 'High', tone: 'amber' },
  NORMAL: { label: 'Normal', tone: 'grey' },
} as const satisfies BadgeTable;

export function priorityOf(code: string) {
  return code === 'URGENT' || code === 'HIGH' ? PRIORITIES[code] : PRIORITIES.NORMAL;
}

/** The lists: one's own, what was sent to the admins, and the designated employee's. */
export type BellTab = 'mine' | 'admin' | 'soreli';
