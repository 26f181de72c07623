import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { speakerBlocks } from './transcript.ts';

/** A transcript as a conversation. It also stands in a button, and so is made of phrasing content. */
export function SpeakerBlocks({ transcript }: { transcript: string }) {
  return (
    <span className="flex flex-col gap-2">
      {speakerBlocks(transcript).map(({ speaker, text }, index) => (
        <span
          // biome-ignore lint/suspicious/noArrayIndexKey: a conversation has its order, and may repeat itself.
          key={index}
          className={classNames(
            'block whitespace-pre-line rounded-lg p-2.5 text-sm',
            speaker?.endsWith('Agent') ? 'bg-sky-50' : speaker ? 'bg-amber-50' : 'bg-slate-50',
          )}
        >
          {speaker && <span className="mb-0.5 block font-semibold text-slate-700 text-xs">{speaker}</span>}
          {text}
        </span>
      ))}
    </span>
  );
}

/** Whether a transcript came from a recording, or was typed. */
export function AudioBadge({ isReal }: { isReal: boolean }) {
  return <Badge tone={isReal ? 'green' : 'grey'}>{isReal ? 'Real audio' : 'Simulated'}</Badge>;
}
