/*
 * Describes what the service answers about call compliance and turns those answers into shapes the
 * cards can draw. Each reader accepts a null body and fills in empty lists or zeros, so that the
 * cards can go through lists and totals without checking for them. The labels and colours of the
 * call buckets stand here too, since they are matched by position.
 */
import { readAmount, readPlain, readPlainList, readRecords } from '#app/foundation/service/read-fields.ts';

/** Of the contacts that were given to an agent. */
export type ContactedAgent = {
  agentId: string;
  agentName: string;
  contacted: number;
  tagsApplied: number;
  /**
   * Comes from the service as a figure of its own; the cards do not work it out from the other
   * two.
   */
  notContacted: number;
};

export type ComplianceDashboard = {
  agents: ContactedAgent[];
  totals: { notContacted: number; tagsApplied: number };
};

export type MonthlyCalls = {
  agentId: string;
  agentName: string;
  appCalls: number;
  /** In the operator's statements. */
  jioCalls: number;
  /** Up to when there are statements. */
  jioUpTo: string | null;
};

export type CallingAgent = {
  agentId: string;
  agentName: string;
  distinctNumbersCalled: number;
  /**
   * Drawn in the order given, with the place as its rank. The phone serves as the key of its row,
   * so it should occur once per agent.
   */
  top5Called: { phone: string; count: number; totalDurationSec: number }[];
  callingPattern: {
    /** In percent. */
    repeatCallRate: number;
    /** In the order of `CALL_BUCKETS`. */
    distribution: { bucket: string; pct?: number; count: number }[];
  };
};

export type TeamCallStats = { monthlyCalls?: MonthlyCalls[]; agents: CallingAgent[] };

export type NotContactedNumber = { name: string; phone: string };

/** How often the same number was called. */
export const CALL_BUCKETS = ['1 call', '2-3 calls', '4-6 calls', '7+ calls'];
/**
 * One colour for each entry of CALL_BUCKETS, in the same order: a new bucket needs a new colour at
 * the same place.
 */
export const CALL_PATTERN_COLORS = ['#94a3b8', '#38bdf8', '#f59e0b', '#ef4444'];

export function readDashboard(body: ComplianceDashboard | null): ComplianceDashboard {
  // The zeros come first so that given totals replace them: a body with only notContacted 4 ends
  // with 4 and 0.
  return { agents: readPlainList(body?.agents), totals: { notContacted: 0, tagsApplied: 0, ...body?.totals } };
}

export function readTeamStats(body: TeamCallStats | null): Required<TeamCallStats> {
  const agents = readRecords(body?.agents).map((agent) =>
    readPlain(agent, {
      top5Called: readPlainList,
      callingPattern: (pattern) => ({
        repeatCallRate: readAmount(pattern?.repeatCallRate) ?? 0,
        distribution: readPlainList(pattern?.distribution),
      }),
    }),
  );
  return { monthlyCalls: readPlainList(body?.monthlyCalls), agents };
}

export function readNumbers(body: { notContactedNumbers?: NotContactedNumber[] } | null): NotContactedNumber[] {
  return readPlainList(body?.notContactedNumbers);
}
