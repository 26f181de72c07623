/*
 * Makes up the calls that the sales agents' phones would have sent, and sound files for part of
 * them. Both lists are built anew each time they are asked for. The recordings start from the list
 * of calls and take over each call's id as key, so the two fit together only while the same calls
 * get the same ids. One short generated tone stands in for what was said.
 */
import type { PhoneCall } from '#app/foundation/native/phone-call.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { sampleCallLog } from '#sandbox/phone/sample-calls.ts';
import { sampleUsers } from '#sandbox/users.ts';
import type { SampleRecording } from './phone-calls.ts';

/** What the phones of those who call customers have sent. Every other answered call has its recording. */
export function samplesOfPhoneCalls(): PhoneCall[] {
  const agents = sampleUsers().filter(({ role }) => role === 'SALES_AGENT');
  // The first agent keeps the whole log; the others lose entries 0, 3, 6 and so on. The later
  // index counts what is left, so ids have no gaps: sample-call-2-1 is entry 1 of the second
  // agent's log.
  return agents.flatMap(({ id: agentId, fullName: agentName }, agent) =>
    // The phones didn't call at the same moment.
    sampleCallLog(agent * 7)
      .filter((_, index) => agent === 0 || index % 3 !== 0)
      .map(({ number, type, name, duration, date }, index) => ({
        id: `sample-call-${agent + 1}-${index + 1}`,
        phone: lastTenDigits(number),
        direction: type,
        calledAt: new Date(date).toISOString(),
        durationSec: duration,
        contactName: name,
        hasRecording: duration > 0 && index % 4 !== 0,
        agentId,
        agentName,
      })),
  );
}

export function samplesOfRecordings(): Map<string, SampleRecording> {
  const recorded = samplesOfPhoneCalls().filter(({ hasRecording }) => hasRecording);
  return new Map(
    recorded.map(({ id, calledAt }) => {
      const fileName = `${id}.wav`;
      return [id, { fileName, savedAt: calledAt, file: new File([oneSecond()], fileName, { type: 'audio/wav' }) }];
    }),
  );
}

const RATE = 8000;

/** A second of a quiet tone, as a WAV file of one channel and one byte a sample. */
function oneSecond(): Uint8Array<ArrayBuffer> {
  // The 44 bytes are 12 for the RIFF part, 24 for the format and 8 before the samples.
  const header = 44;
  const bytes = new Uint8Array(header + RATE);
  const view = new DataView(bytes.buffer);
  const write = (at: number, text: string) => bytes.set(new TextEncoder().encode(text), at);
  write(0, 'RIFF');
  // This size leaves out the 8 bytes up to its own end: 8044 - 8 = 8036.
  view.setUint32(4, bytes.length - 8, true);
  write(8, 'WAVEfmt ');
  view.setUint32(16, 16, true);
  view.setUint16(20, 1, true);
  view.setUint16(22, 1, true);
  view.setUint32(24, RATE, true);
  view.setUint32(28, RATE, true);
  view.setUint16(32, 1, true);
  view.setUint16(34, 8, true);
  write(36, 'data');
  view.setUint32(40, RATE, true);
  for (let sample = 0; sample < RATE; sample++) {
    // Samples of one byte have no sign and rest at 128, so the tone swings between 108 and 148.
    bytes[header + sample] = 128 + Math.round(20 * Math.sin((sample / RATE) * 440 * 2 * Math.PI));
  }
  return bytes;
}
