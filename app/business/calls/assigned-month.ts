/** A month in which contacts were given to agents, of `/call-compliance/months`: as the service knows it, and in words. */
export type AssignedMonth = { month: string; label: string };
