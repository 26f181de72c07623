/*
 * Offers the play button of a call and, apart from it, the player that it opens, so that a row can
 * place them separately. Both compare the row's server id with the one open id in the shared
 * playing state.
 */
import { Play } from 'lucide-react';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import type { CallRow } from '#app/sales/phone/records.ts';

/**
 * The player's module is imported on demand, not together with the list.
 */
const RecordingPlayer = late(
  async () => (await import('#app/sales/phone/recordings/recording-player.tsx')).RecordingPlayer,
);

/** Which call's recording is open; one at a time. */
export type Playing = {
  callId: string | null;
  /** Opens this one, or closes it. */
  toggle: (callId: string) => void;
  close: () => void;
  onRemoved: (callId: string) => void;
};

export function PlayButton({ row, playing }: { row: CallRow; playing: Playing }) {
  const { serverId, hasRecording } = row;
  if (!hasRecording || serverId === null) return null;
  return (
    <IconButton
      label="Play recording"
      aria-expanded={playing.callId === serverId}
      onClick={() => playing.toggle(serverId)}
      className="text-indigo-700!"
    >
      <Play className="size-4" aria-hidden />
    </IconButton>
  );
}

export function OpenPlayer({ row: { serverId }, playing }: { row: CallRow; playing: Playing }) {
  // The null check must stay: with nothing open both ids are null and equal, and a call that isn't
  // stored would open a player.
  if (serverId === null || playing.callId !== serverId) return null;
  return <RecordingPlayer callId={serverId} onClose={playing.close} onRemoved={() => playing.onRemoved(serverId)} />;
}
