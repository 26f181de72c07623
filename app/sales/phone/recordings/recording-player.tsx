/*
 * Loads a call's recording as a blob, plays it from a local address and, where the caller allows
 * it, removes it from the call. The path built from the call's id serves loading, removal and the
 * check that the recording has gone. The hook at the end owns the local address and releases it
 * when the path changes or the player closes.
 */
import { Square } from 'lucide-react';
import { useEffect, useState } from 'react';
import { type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { thrownText } from '#app/foundation/text/thrown-text.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { watchPage } from '#app/foundation/ui/messages/show-failure.ts';

type RecordingPlayerProps = {
  callId: string;
  onClose: () => void;
  /** The call has lost its recording. Without it, nobody can remove one. */
  onRemoved?: () => void;
};

/** Plays the recording of a call as soon as it is there. */
export function RecordingPlayer({ callId, onClose, onRemoved }: RecordingPlayerProps) {
  // Encoded so that a slash or question mark in the id can't change which address is asked.
  const path = `/crm/phone/calls/${encodeURIComponent(callId)}/recording`;
  const { address, error } = useRecording(path);
  const { run, isBusy } = useBusy();
  const remove = () =>
    run('remove', async () => {
      // Declining ends the task here, before any request is sent.
      if (!(await askQuestion(QUESTION, { yes: 'Remove', danger: true }))) return;
      // Loads the recording again and takes only a 404 as proof that it has gone; a lost
      // connection or another status counts as still there. It is handed to the removal request
      // and also used after an empty answer.
      const hasGone = async () => (await request(path, { read: 'blob', on401: 'refuse' })).status === 404;
      const tellIfGone = watchPage('Removal of a call recording');
      const answer = await request(path, { method: 'DELETE', on401: 'refuse', wasDone: hasGone });
      tellIfGone(answer);
      // An empty answer doesn't tell that it has gone.
      if (answer.ok && (answer.body !== null || (await hasGone()))) onRemoved?.();
    });
  return (
    <div className="flex flex-wrap items-center gap-2 rounded-lg bg-slate-100 p-2">
      <div className="flex min-h-14 min-w-0 flex-1 basis-60 items-center">
        {address && (
          // biome-ignore lint/a11y/useMediaCaption: nobody writes down what is said on the phone.
          <audio src={address} controls autoPlay className="w-full" />
        )}
        {!address && (
          <p role="status" className={error ? 'text-red-700' : 'text-slate-600'}>
            {error || 'Loading recording…'}
          </p>
        )}
      </div>
      {onRemoved && (
        <Button
          small
          tone="quiet"
          title="Wrong recording? Remove it from this call"
          busy={isBusy()}
          busyText="Removing…"
          onClick={remove}
        >
          Wrong? Remove
        </Button>
      )}
      <IconButton label="Close player" onClick={onClose}>
        <Square className="size-4 fill-current" aria-hidden />
      </IconButton>
    </div>
  );
}

const QUESTION = "Remove this recording from the call? Use this if it is someone else's call.";

/** A local address of the sound, for as long as it is shown. */
function useRecording(path: string): { address: string; error: string } {
  // While both texts are empty, the player says that it is loading.
  const [recording, setRecording] = useState({ address: '', error: '' });
  useEffect(() => {
    const loading = new AbortController();
    // Belongs to this run of the effect, so that its cleanup revokes the address made here and not
    // that of a later run.
    let address = '';
    const load = async () => {
      const answer = await request<Blob>(path, { read: 'blob', on401: 'refuse', signal: loading.signal });
      // The cleanup has already run if this is aborted. An address made now would never be
      // revoked, and a late answer could put the old call's sound in place of the new one.
      if (loading.signal.aborted) return;
      if (answer.ok) address = URL.createObjectURL(answer.body);
      setRecording({ address, error: answer.ok ? '' : whyNot(answer) });
    };
    load();
    return () => {
      loading.abort();
      URL.revokeObjectURL(address);
      // Without this, a change of path would leave the revoked address in the player until the
      // next answer comes.
      setRecording({ address: '', error: '' });
    };
  }, [path]);
  return recording;
}

/**
 * Words for a recording that didn't load: 404 has its own text, another status such as 500 gives
 * "Could not load recording (HTTP 500)", and without a status the text comes from the failure
 * itself.
 */
function whyNot({ status, failure }: FailedAnswer): string {
  if (status === 404) return 'Recording not found';
  if (status !== null) return `Could not load recording (HTTP ${status})`;
  return thrownText(failure);
}
