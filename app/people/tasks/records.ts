import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

export type Task = {
  id: string;
  title: string;
  description: string | null;
  /** A key of `TASK_STATUSES`. */
  status: string;
  /** A key of `TASK_PRIORITIES`. */
  priority: string;
  /** A key of `GOAL_HORIZONS`. */
  goalHorizon: string;
  /** Its first ten characters are the day. */
  dueDate: string | null;
  completedAt: string | null;
  createdAt: string;
  /** The place in the order that people give their tasks by hand. */
  orderIndex: number;
  assignedTo: { id: string; fullName: string };
  createdBy: { fullName: string };
};

export const TASK_STATUSES = {
  OPEN: { label: 'Open', tone: 'blue' },
  IN_PROGRESS: { label: 'In Progress', tone: 'amber' },
  DONE: { label: 'Done', tone: 'green' },
  CANCELLED: { label: 'Cancelled', tone: 'grey' },
} as const satisfies BadgeTable;

/** The four quadrants of what is urgent and what is important. */
export const TASK_PRIORITIES = {
  URGENT: { label: 'Q1: Crisis', caption: 'Urgent and important', tone: 'red' },
  HIGH: { label: 'Q2: Growth', caption: 'Important, not urgent', tone: 'green' },
  NORMAL: { label: 'Q3: Interruptions', caption: 'Urgent, not important', tone: 'amber' },
  LOW: { label: 'Q4: Waste', caption: 'Not urgent, not important', tone: 'grey' },
} as const;

export type TaskPriority = keyof typeof TASK_PRIORITIES;

export const GOAL_HORIZONS = {
  WEEKLY: { label: 'Weekly Goal', caption: 'This week execution' },
  MONTHLY: { label: 'Monthly Goal', caption: 'Monthly outcomes' },
  QUARTERLY: { label: 'Quarterly Goal', caption: '90-day priorities' },
  YEARLY: { label: 'Yearly Goal', caption: 'Annual direction' },
} as const;

export type GoalHorizon = keyof typeof GOAL_HORIZONS;

export const TASK_VIEWS = [
  { value: 'assigned', label: 'Assigned to me' },
  { value: 'created', label: 'Created by me' },
  { value: 'all', label: 'All tasks' },
] as const;

export type TaskView = (typeof TASK_VIEWS)[number]['value'];

export const STATUS_FILTERS = [
  { value: 'ACTIVE', label: 'Active tasks' },
  { value: 'DONE', label: 'History' },
  { value: 'ALL', label: 'All statuses' },
  { value: 'OPEN', label: TASK_STATUSES.OPEN.label },
  { value: 'IN_PROGRESS', label: TASK_STATUSES.IN_PROGRESS.label },
  { value: 'CANCELLED', label: TASK_STATUSES.CANCELLED.label },
] as const;

export type StatusFilter = (typeof STATUS_FILTERS)[number]['value'];

/** Whether a filter of the list holds a task of this status. What is cancelled counts as active until it is put away. */
export function matchesStatus(status: string, filter: string): boolean {
  if (filter === 'ACTIVE') return status !== 'DONE';
  return filter === 'ALL' || status === filter;
}
