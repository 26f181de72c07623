export type ActivitySession = {
  id: string;
  /** The path of the page; empty stands for "/". */
  page: string;
  startedAt: string;
  lastPingAt: string;
  activeSeconds: number;
};

export type ActivityUser = {
  userId: string;
  fullName: string;
  email: string;
  role: string;
  totalActiveSeconds: number;
  sessionCount: number;
  lastSeen: string | null;
  sessions: ActivitySession[];
};

export type ActivityReport = {
  /** The sessions of the range. */
  totalLogEntries: number;
  /** The most active first. */
  users: ActivityUser[];
};
