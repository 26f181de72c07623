import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { AudioBadge, SpeakerBlocks } from './speaker-blocks.tsx';
import { countWords, hasSpeakers } from './transcript.ts';
import type { useCallAnalysis } from './use-call-analysis.ts';

/** Both views have one height, so that the button under them stays where it is pressed. */
const BOX = 'h-96 w-full overflow-y-auto rounded-lg border border-slate-300 p-3 text-left text-sm phone:h-72';

/** A text to type in; as soon as it names who speaks and nobody types in it, it shows as a conversation. */
export function TranscriptPanel({ work }: { work: ReturnType<typeof useCallAnalysis> }) {
  const { transcript, setText, analyse, isAnalysing } = work;
  const [isTyping, setIsTyping] = useState(false);
  const [isPressed, setIsPressed] = useState(false);
  return (
    <section className="flex min-w-0 flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <header className="flex items-baseline justify-between gap-3">
        <h2 className="font-semibold">Live Transcript</h2>
        <span className="text-slate-500 text-sm tabular-nums">{countWords(transcript.text)} words</span>
      </header>
      {hasSpeakers(transcript.text) && !isTyping ? (
        <button
          type="button"
          title="Press to edit"
          className={`${BOX} flex cursor-text flex-col`}
          onClick={() => {
            setIsPressed(true);
            setIsTyping(true);
          }}
        >
          <SpeakerBlocks transcript={transcript.text} />
        </button>
      ) : (
        <textarea
          // Whoever pressed the conversation wants to type.
          // biome-ignore lint/a11y/noAutofocus: it takes the place of what was pressed.
          autoFocus={isPressed}
          aria-label="Transcript"
          className={`${BOX} block resize-none`}
          placeholder="Transcript appears here. Use AI Transcribe button to auto-transcribe your audio file."
          value={transcript.text}
          onChange={({ target }) => setText(target.value)}
          onFocus={() => setIsTyping(true)}
          onBlur={({ currentTarget }) => {
            // In another window the focus only rests.
            if (document.activeElement !== currentTarget) setIsTyping(false);
          }}
        />
      )}
      <div className="flex items-center justify-between gap-3">
        <AudioBadge isReal={transcript.isRealAudio} />
        <Button tone="primary" busy={isAnalysing} onClick={analyse}>
          Analyse &amp; Save
        </Button>
      </div>
    </section>
  );
}
