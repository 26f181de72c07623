import { readAmount, readPlainList, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

export const CALL_ANALYSIS_TYPES = ['Cold', 'Follow-up', 'Closing', 'Complaint', 'Demo'] as const;

/** The service grades the calls. */
export const CALL_GRADES = {
  Excellent: { label: 'Excellent', tone: 'green' },
  Good: { label: 'Good', tone: 'blue' },
  Average: { label: 'Average', tone: 'amber' },
  'Needs Work': { label: 'Needs Work', tone: 'red' },
} as const satisfies BadgeTable;

/** What goes with a call to the service, to be scored and to be stored. */
export type AnalysedCall = {
  agentName: string;
  customerName: string;
  callType: string;
  /** In minutes and seconds, or "Unknown". */
  duration: string;
  transcript: string;
  hasRealTranscript: boolean;
};

export type CallAnalysis = {
  /** From 0 to 100, as are those of the categories. */
  overallScore: number | null;
  grade: string;
  sentiment: string;
  language: string;
  categoryScores: [category: string, score: number | null][];
  strengthsList: string[];
  improvementsList: string[];
  actionItems: string[];
  coachFeedback: string;
};

type SentAnalysis = Partial<Record<keyof CallAnalysis, unknown>>;

export function readAnalysis(sent: SentAnalysis): CallAnalysis {
  return {
    overallScore: readAmount(sent.overallScore),
    grade: readText(sent.grade),
    sentiment: readText(sent.sentiment),
    language: readText(sent.language),
    categoryScores: Object.entries(sent.categoryScores ?? {}).map(([name, score]) => [name, readAmount(score)]),
    strengthsList: readTexts(sent.strengthsList).filter(Boolean),
    improvementsList: readTexts(sent.improvementsList).filter(Boolean),
    actionItems: readTexts(sent.actionItems).filter(Boolean),
    coachFeedback: readText(sent.coachFeedback),
  };
}

/** A stored call, as the history lists it. */
export type SavedCall = Omit<AnalysedCall, 'transcript'> & {
  id: string;
  createdAt: string;
  overallScore: number | null;
  grade: string;
};

export function readSavedCalls(body: SavedCall[]): SavedCall[] {
  if (!Array.isArray(body)) throw new TypeError('The answer is no list of calls.');
  return readPlainList(body);
}

/** How well an agent's calls went. The service ranks them. */
export type AgentRank = { agentName: string; calls: number; averageScore: number | null };

export function readRanks(body: AgentRank[]): AgentRank[] {
  if (!Array.isArray(body)) throw new TypeError('The answer is no ranking.');
  return readPlainList(body);
}
