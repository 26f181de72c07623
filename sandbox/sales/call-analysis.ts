/*
 * Stands in for the analysis of recorded calls: transcribing returns a fixed text, and scoring
 * looks for a single word in the transcript. Neither stores anything; a call is kept only when it
 * is posted to be saved. The saved calls, newest first, feed both the filtered list and the
 * leaderboard. Grades for the samples and for new scores come from gradeOf, so they share the same
 * limits.
 */
import { indiaDay } from '#app/foundation/text/dates.ts';
import type { AgentRank, AnalysedCall, SavedCall } from '#app/sales/call-analysis/records.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/**
 * The list request removes the transcript, so what it returns is a plain SavedCall.
 */
type StoredCall = SavedCall & { transcript: string };

/**
 * It contains "Customer:", the mark that scoring looks for, so a call transcribed here and then
 * analysed gets 76.
 */
const TRANSCRIPT = [
  'Agent: Good morning, this is Ritu. We print medicine pouches with the name of your shop.',
  'Customer: What do they cost?',
  'Agent: Forty paise each from five thousand pieces on.',
  'Customer: That is too expensive. Call me next week.',
].join('\n\n');

/**
 * The samples stand newest first, as saving keeps them, and get the ids 1 to 3 from their place.
 */
const sampleAnalysedCalls = (): StoredCall[] =>
  [
    {
      agentName: 'Ritu Sharma',
      customerName: 'Aarti Deshpande',
      callType: 'Cold',
      overallScore: 84,
      at: instant(0, 10),
    },
    {
      agentName: 'Soreli Varnay',
      customerName: 'Suresh Pillai',
      callType: 'Follow-up',
      overallScore: 71,
      at: instant(1, 15),
    },
    { agentName: 'Ritu Sharma', customerName: 'Jaya Menon', callType: 'Closing', overallScore: 58, at: instant(3, 12) },
  ].map(({ at, ...call }, index) => ({
    ...call,
    id: `analysed-call-${index + 1}`,
    createdAt: at,
    duration: '2:14',
    grade: gradeOf(call.overallScore),
    transcript: TRANSCRIPT,
    hasRealTranscript: true,
  }));

/** Transcribes and scores calls with ready answers, and keeps what is saved of them. */
export const callAnalysis: Family = (on, store) => {
  const calls = store.use(sampleAnalysedCalls);

  on('POST', '/call-analysis/transcribe', ({ form }) => {
    const audio = form?.get('audio');
    // A missing field or one sent as plain text is no File, and is refused like an empty
    // recording.
    if (!(audio instanceof File) || audio.size === 0) throw new Refusal(400, 'The recording is empty.');
    return { transcript: TRANSCRIPT, duration: '2:14' };
  });

  on('POST', '/call-analysis/analyze', ({ body }) => {
    const transcript = String(body?.transcript ?? '');
    // Who lets the customer speak does well.
    const overallScore = transcript.includes('Customer:') ? 76 : 52;
    // The score of 76 is graded Good and 52 Needs Work. The rest of the answer is the same for any
    // transcript.
    return {
      overallScore,
      grade: gradeOf(overallScore),
      sentiment: 'Positive',
      language: 'English',
      categoryScores: { Opening: 88, 'Need discovery': 62, 'Objection handling': 48 },
      strengthsList: ['Said the name and the business first'],
      improvementsList: ['Ask a question before you name the price', 'Agree on the next call'],
      actionItems: ['Send a sample pouch', 'Call again on Monday'],
      coachFeedback: 'A friendly opening. Count the pouches of a day before you speak of money.',
    };
  });

  on('POST', '/call-analysis', ({ body }) => {
    const { customerName, transcript } = (body ?? {}) as AnalysedCall;
    if (!customerName?.trim() || !transcript?.trim()) throw new Refusal(400, 'Customer and transcript are needed.');
    // The id and time come after the spread, so they replace any that were sent. Calls are never
    // removed here, so the length gives a fresh number: after the three samples comes
    // analysed-call-4.
    const call = { ...body, id: `analysed-call-${calls.length + 1}`, createdAt: new Date().toISOString() };
    calls.unshift(call);
    return { id: call.id };
  });

  on('GET', '/call-analysis', ({ query }): SavedCall[] => {
    const [agentName, from, to, grade] = ['agentName', 'from', 'to', 'grade'].map((key) => query.get(key));
    // A filter that wasn't given lets every call pass. Both days are included and are days in
    // India, so a call late in the UTC evening belongs to the next day.
    return calls
      .filter((call) => !agentName || call.agentName === agentName)
      .filter((call) => !grade || call.grade === grade)
      .filter(({ createdAt }) => (!from || indiaDay(createdAt) >= from) && (!to || indiaDay(createdAt) <= to))
      .map(({ transcript: _, ...call }) => call);
  });

  // A call without a score counts as 0 and still lowers the average. Scores of 84 and 58 give 71.
  // Agents with equal averages keep the order in which they first appear in the calls, since sort
  // is stable.
  on('GET', '/call-analysis/leaderboard', (): AgentRank[] =>
    [...Map.groupBy(calls, ({ agentName }) => agentName)]
      .map(([agentName, own]) => ({
        agentName,
        calls: own.length,
        averageScore: own.reduce((sum, { overallScore }) => sum + (overallScore ?? 0), 0) / own.length,
      }))
      .sort((one, other) => other.averageScore - one.averageScore),
  );
};

function gradeOf(score: number): string {
  // Checked from the top down, each limit belonging to the better grade: 80 is Excellent, 79 Good,
  // 55 Average and 54 Needs Work.
  if (score >= 80) return 'Excellent';
  if (score >= 70) return 'Good';
  return score >= 55 ? 'Average' : 'Needs Work';
}
