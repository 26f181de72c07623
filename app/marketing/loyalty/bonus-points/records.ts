import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** The coins of whoever is signed in. The frame shows them beside the brand. */
export type RewardWallet = { coins?: number | null };

export type BonusActivity = {
  id: string;
  name: string;
  description?: string | null;
  points: number;
  /** Manual ones are claimed with evidence, automatic ones are credited by an administrator. */
  claimType: ClaimType;
  /** Only then it can be claimed or credited. */
  isActive: boolean;
};

export const CLAIM_TYPES = {
  MANUAL: { label: 'Manual', choice: 'Manual (staff submits a claim)' },
  AUTOMATIC: { label: 'Automatic', choice: 'Automatic (admin credits directly)' },
} as const;

export type ClaimType = keyof typeof CLAIM_TYPES;

export type BonusClaim = {
  id: string;
  activity?: Pick<BonusActivity, 'name'> | null;
  /** What was done. */
  details: string;
  points: number;
  /** One of `CLAIM_STATUSES`. */
  status: string;
  /** From the administrator to the claimant. */
  reviewNote?: string | null;
  createdAt: string;
  attachmentUrl?: string | null;
  attachmentName?: string | null;
};

export const CLAIM_STATUSES = {
  PENDING: { label: 'Pending', tone: 'amber' },
  APPROVED: { label: 'Approved', tone: 'green' },
  REJECTED: { label: 'Rejected', tone: 'red' },
} satisfies BadgeTable;

export type BonusRank = { id: string; fullName: string; role: string; points: number };

/** Somebody who can be credited. */
export type StaffMember = { id: string; fullName: string };

/** "Five-star review — 50 pts" */
export function activityText({ name, points }: Pick<BonusActivity, 'name' | 'points'>): string {
  return `${name} — ${points} pts`;
}

/** Those that can be claimed, or credited. */
export function openActivities(activities: readonly BonusActivity[] | undefined, kind: ClaimType): BonusActivity[] {
  return (activities ?? []).filter(({ isActive, claimType }) => isActive && claimType === kind);
}
