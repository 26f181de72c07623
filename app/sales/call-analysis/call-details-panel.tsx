/*
 * Collects what is needed before a call can be transcribed: the recording, the two names and the
 * call type. The recording and the transcription belong to the work object from useCallAnalysis,
 * and the typed details to the parent, so this panel holds no data of its own. A chosen file goes
 * to choose, comes back as work.recording and then appears in the player.
 */
import { useId, useRef } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { CALL_ANALYSIS_TYPES } from './records.ts';
import type { CallDetails, useCallAnalysis } from './use-call-analysis.ts';

type CallDetailsPanelProps = {
  /**
   * Must be the same work object that the transcript panel gets, or the two would show different
   * calls.
   */
  work: ReturnType<typeof useCallAnalysis>;
  details: CallDetails;
  /**
   * Receives just the changed field, such as { callType }, so the parent has to merge it into the
   * rest.
   */
  onChange: (changed: Partial<CallDetails>) => void;
};

export function CallDetailsPanel({ work, details, onChange }: CallDetailsPanelProps) {
  // The player ref is handed over by the hook and is empty until a recording exists, because the
  // audio element isn't drawn before that.
  const { recording, player, isTranscribing, choose, transcribe } = work;
  return (
    <section className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <h2 className="font-semibold">Call Details</h2>
      <RecordingChooser name={recording?.file.name} onChoose={choose} />
      {recording && (
        // biome-ignore lint/a11y/useMediaCaption: the transcript is written beside it.
        <audio ref={player} src={recording.address} controls className="w-full" />
      )}
      <TextField label="Agent" value={details.agentName} onChange={(agentName) => onChange({ agentName })} />
      <TextField
        label="Customer"
        value={details.customerName}
        onChange={(customerName) => onChange({ customerName })}
      />
      <Field label="Call Type">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            value={details.callType}
            onChange={(callType) => onChange({ callType })}
            options={CALL_ANALYSIS_TYPES.map((type) => ({ value: type, label: type }))}
          />
        )}
      </Field>
      <Button tone="primary" busy={isTranscribing} busyText="Transcribing... (~30 sec)" onClick={transcribe}>
        🤖 AI Transcribe (AssemblyAI)
      </Button>
    </section>
  );
}

/**
 * The browser's file box is hidden and a styled button clicks it through the ref. The button's
 * text is the file name or, before a choice, the invitation to upload.
 */
function RecordingChooser({ name, onChoose }: { name?: string; onChoose: (file: File) => void }) {
  const input = useRef<HTMLInputElement>(null);
  const labelId = useId();
  return (
    <div className="flex flex-col gap-1">
      <span id={labelId} className="font-medium text-slate-700 text-xs phone:text-sm">
        Recording
      </span>
      <input
        ref={input}
        type="file"
        accept="audio/*,.aac,.m4a,.mp3,.wav,.ogg,.flac"
        hidden
        onChange={({ target }) => {
          // The list can be null or empty, for example after a cancelled choice; then file is
          // undefined and the former recording stays.
          const [file] = target.files ?? [];
          if (file) onChoose(file);
          // Browsers fire no change event when the same file is picked twice, so the box is
          // emptied after each choice. The file has to be read before this line.
          target.value = '';
        }}
      />
      <button
        type="button"
        aria-describedby={labelId}
        onClick={() => input.current?.click()}
        className="min-h-16 break-all rounded-lg border-2 border-slate-300 border-dashed p-3 text-slate-700 text-sm hover:border-slate-500"
      >
        {name ?? 'Upload MP3, WAV, M4A, AAC, OGG'}
      </button>
    </div>
  );
}
