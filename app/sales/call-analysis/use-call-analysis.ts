/*
 * Takes a call from audio file to transcript, then to a score and a stored record, and holds the
 * state of the screen around it. `choose` sets the recording, `transcribe` fills the text from it,
 * and `analyse` has the text scored and at once stored; typed text needs no recording. Two refs
 * guard the waits: `subject` tells whether an answer still belongs to what is shown, `isUnsaved`
 * whether a replacement needs a question first. A failed save stays in `result` as `unsaved`,
 * where `saveAgain` or a further `analyse` takes it up.
 */
import { useEffect, useRef, useState } from 'react';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { type Answer, failureText, request } from '#app/foundation/service/request.ts';
import { isSame } from '#app/foundation/service/save-whole.ts';
import { type Id, inList, readIds, sendOnce, type Tries } from '#app/foundation/service/send-once.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { readRows } from '#app/foundation/service/use-send-new.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { thrownText } from '#app/foundation/text/thrown-text.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { type AnalysedCall, type CallAnalysis, readAnalysis, readSavedCalls, type SavedCall } from './records.ts';
import { callDurationText } from './transcript.ts';

/** What the person at the desk knows of the call. */
export type CallDetails = Pick<AnalysedCall, 'agentName' | 'customerName' | 'callType'>;

type Recording = { file: File; address: string };
type Transcript = { text: string; isRealAudio: boolean; duration: string };

/** A scored call, as it was sent; `unsaved` says why it may not be among the saved ones. */
export type ScoredCall = {
  call: AnalysedCall;
  analysis: CallAnalysis;
  /**
   * The service's answer untouched, of which `analysis` is the read form. It is sent back when
   * storing, with the fields of `call` laid over it.
   */
  record: object;
  tries: Tries<object, Set<Id>>;
  unsaved?: { text: string; isLost: boolean };
};

type TranscribeAnswer = { transcript?: string; duration?: string; error?: string; message?: string };

export const UNSAVED_TEXT = "The transcript hasn't been analysed and saved yet.";
const REPLACE = { title: 'Replace the transcript?', yes: 'Replace', danger: true };

/**
 * An empty `duration` makes `analyse` ask the player for the length instead.
 */
const NO_TRANSCRIPT: Transcript = { text: '', isRealAudio: false, duration: '' };

/** From a recording to its transcript, and from that to its score. */
export function useCallAnalysis(details: CallDetails) {
  const [recording, setRecording] = useState<Recording | null>(null);
  const [transcript, setTranscript] = useState(NO_TRANSCRIPT);
  const [result, setResult] = useState<ScoredCall | null>(null);
  const [savedText, setSavedText] = useState('');
  const player = useRef<HTMLAudioElement>(null);
  const { run, isBusy } = useBusy();
  const isGone = useIsGone();
  // Counts the recordings and transcripts: what was asked of an earlier one isn't shown beside a later one.
  const subject = useRef(0);

  const address = recording?.address;
  // An object URL holds its file in memory until revoked, so the cleanup frees it when the
  // recording changes or the screen goes.
  useEffect(() => (address ? () => URL.revokeObjectURL(address) : undefined), [address]);

  const hasUnsavedText = transcript.text.trim() !== '' && transcript.text !== savedText;
  // A transcript comes late, and perhaps over what has been typed meanwhile.
  const isUnsaved = useRef(false);
  // Has no dependency list and so runs after each render: async work begun earlier reads the
  // present state here, not the one its closure caught.
  useEffect(() => {
    isUnsaved.current = hasUnsavedText;
  });
  const mayReplaceText = async () => !isUnsaved.current || (await askQuestion(UNSAVED_TEXT, REPLACE));

  const choose = async (file: File) => {
    if (!(await mayReplaceText())) return;
    // Raised only after the person agreed, so a refused choice leaves running work valid.
    subject.current++;
    setRecording({ file, address: URL.createObjectURL(file) });
    setTranscript(NO_TRANSCRIPT);
    setResult(null);
  };

  const transcribe = async () => {
    if (!recording) return showMessage('Upload an audio file first');
    const asked = recording;
    await run(`transcribe ${asked.address}`, async () => {
      const form = new FormData();
      form.append('audio', asked.file, asked.file.name);
      const started = subject.current;
      const answer = await request<TranscribeAnswer>('/call-analysis/transcribe', {
        form,
        isForAnswer: true,
        on401: 'refuse',
      });
      if (started !== subject.current || isGone()) return;
      const { transcript: text, duration } = (answer.body ?? {}) as TranscribeAnswer;
      if (!text) return showMessage(`Transcription failed: ${whyNotTranscribed(answer)}`);
      if (!(await mayReplaceText())) return;
      // A new text is a new subject: an analysis still under way for the old one won't put its
      // score beside it.
      subject.current++;
      setTranscript({ text, isRealAudio: true, duration: duration ?? '' });
      setResult(null);
    });
  };

  /** `earlier` are those saved before it. */
  const save = async (scored: ScoredCall, earlier = readTodaysCalls()): Promise<ScoredCall> => {
    // The transcript is left out of what is compared, as the saved calls in the list carry none.
    // `spoken` then marks exactly the sent text as saved, so words typed during the save still
    // count as unsaved.
    const { transcript: spoken, ...call } = scored.call;
    const { overallScore, grade } = scored.analysis;
    const evidence = inList<object, SavedCall>({
      readKnown: async () => (await readIds(() => earlier)) ?? readIds(readTodaysCalls),
      read: readTodaysCalls,
      idOf: ({ id }) => id,
      isSent: holdsSent,
    });
    const answer = await sendOnce(scored.tries, evidence, { ...call, overallScore, grade }, () =>
      request('/call-analysis', { json: { ...scored.record, ...scored.call }, on401: 'refuse' }),
    );
    if (answer.ok) {
      setSavedText(spoken);
      return { ...scored, unsaved: undefined };
    }
    const text = answer.isLost
      ? 'The server gave no answer, so this call may have been saved or not. "Save again" looks for it first.'
      : `This call wasn't saved. ${failureText(answer, '')}`;
    return { ...scored, unsaved: { text: text.trim(), isLost: answer.isLost } };
  };

  const storeAgain = async (scored: ScoredCall) => {
    const saved = await save(scored);
    // Replaces the result only if it is still the one that was sent; a newer score stays.
    setResult((current) => (current === scored ? saved : current));
  };

  const analyse = () =>
    run('analyse', async () => {
      if (!details.customerName.trim()) return showMessage('Enter customer name');
      if (!transcript.text.trim()) return showMessage('Create or paste a transcript first');
      const call: AnalysedCall = {
        ...details,
        duration: transcript.duration || callDurationText(player.current),
        transcript: transcript.text,
        hasRealTranscript: transcript.isRealAudio,
      };
      // Its score waits to be saved, or may be saved already.
      const waiting = result?.unsaved ? result : undefined;
      // An unchanged call isn't scored twice: just its save is repeated. With changed text or
      // details it goes on to a new score.
      if (waiting && isSame(waiting.call, call)) return storeAgain(waiting);
      const started = subject.current;
      // Begun before the analysis and not awaited, so it asks for the calls from before this one's
      // save without holding up the scoring.
      const earlier = readTodaysCalls();
      const answer = await request<object>('/call-analysis/analyze', {
        json: call,
        isForAnswer: true,
        on401: 'refuse',
      });
      // `typeof null` is 'object' too, hence the separate test.
      if (!answer.ok || answer.body === null || typeof answer.body !== 'object') {
        return showMessage('Could not analyse this call', { title: call.customerName });
      }
      const { tries = {} } = waiting ?? {};
      const scored = await save({ call, record: answer.body, analysis: readAnalysis(answer.body), tries }, earlier);
      // If another recording or transcript has come meanwhile, the score isn't shown, but a failed
      // save is still told in a message.
      if (started === subject.current && !isGone()) setResult(scored);
      else if (scored.unsaved) showMessage(scored.unsaved.text, { title: call.customerName });
    });

  return {
    recording,
    player,
    transcript,
    result,
    hasUnsavedText,
    isTranscribing: recording !== null && isBusy(`transcribe ${recording.address}`),
    isAnalysing: isBusy('analyse'),
    // Changes the text alone: the audio mark and duration stay, and `subject` isn't raised, so a
    // running analysis still shows its score.
    setText: (text: string) => setTranscript((current) => ({ ...current, text })),
    choose,
    transcribe,
    analyse,
    saveAgain: (scored: ScoredCall) => run('analyse', () => storeAgain(scored)),
  };
}

/**
 * The date is taken at each call, so a screen left open past midnight in India asks from the new
 * day.
 */
const readTodaysCalls = () => readRows<SavedCall[], SavedCall>(`/call-analysis?from=${indiaToday()}`, readSavedCalls);

/** The words of the answer, or else all of it: whoever runs the transcription can tell from that what went wrong. */
function whyNotTranscribed(answer: Answer<TranscribeAnswer>): string {
  if (!answer.ok && answer.failure !== undefined) return thrownText(answer.failure);
  const { error, message } = (answer.body ?? {}) as TranscribeAnswer;
  if (error || message) return String(error || message);
  // An answer that succeeds with an empty object, for instance, reads "{}"; one that fails with a
  // null body gives its message or status text.
  return answer.body === null && !answer.ok ? answer.message || answer.statusText : JSON.stringify(answer.body);
}
