const SPEAKERS = { Agent: '🎤 Agent', Customer: '👤 Customer' } as const;

/** A stretch of a call. Without a speaker it is plain text. */
export type SpeakerBlock = { speaker: string | null; text: string };

export function hasSpeakers(transcript: string): boolean {
  return /(Agent|Customer):/.test(transcript);
}

/** Cuts a transcript at its blank lines. */
export function speakerBlocks(transcript: string): SpeakerBlock[] {
  const pieces = transcript.split(/\r?\n[^\S\n]*\r?\n/).map((piece) => piece.trim());
  return pieces.filter(Boolean).map((piece) => {
    const [label = '', name] = /^(Agent|Customer): ?/.exec(piece) ?? [];
    return { speaker: name ? SPEAKERS[name as keyof typeof SPEAKERS] : null, text: piece.slice(label.length) };
  });
}

export function countWords(transcript: string): number {
  return transcript.split(/\s+/).filter(Boolean).length;
}

/** The length of a loaded recording: "2:05", or "Unknown" while its player doesn't know. */
export function callDurationText(player: { duration: number } | null): string {
  const length = player?.duration;
  if (!length || !Number.isFinite(length)) return 'Unknown';
  const seconds = Math.round(length);
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}
