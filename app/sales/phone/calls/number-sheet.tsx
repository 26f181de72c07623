/*
 * Shows one number in a dialog: its CRM badge, a call button, the lead action and its calls with
 * their recordings. The calls are picked out of the list that the caller passes in, and the match
 * is looked up under the same phone key. Nothing is loaded or kept here; presses go back through
 * the callbacks, and the shared playing state decides which row has its player open.
 */
import { Phone } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { LeadAction, type LeadTools } from '#app/sales/phone/leads/lead-action.tsx';
import { MatchBadge } from '#app/sales/phone/leads/match-badge.tsx';
import { CALL_DIRECTION_LABELS, type CallRow, type Matches } from '#app/sales/phone/records.ts';
import { dayLabel, formatCallTime, formatDuration, recordingHint } from './call-texts.ts';
import { DirectionIcon } from './direction-icon.tsx';
import { OpenPlayer, PlayButton, type Playing } from './play-button.tsx';

type NumberSheetProps = {
  phone: string;
  /** All calls of the list, whatever it is filtered by. */
  rows: readonly CallRow[];
  matches: Matches;
  leadTools: LeadTools;
  playing: Playing;
  onCall: (number: string) => void;
  onClose: () => void;
};

/** All that is known of one number. */
export function NumberSheet({ phone, rows, matches, leadTools, playing, onCall, onClose }: NumberSheetProps) {
  // Compares the row's phone key, not the raw number, so differently written forms of one number
  // come together.
  const calls = rows.filter((row) => row.phone === phone);
  const match = matches.get(phone);
  // The first row in list order supplies the number as the phone wrote it. With no row, or an
  // empty raw number, the key stands in; if that is empty too, the call button is left out.
  const number = calls[0]?.rawNumber || phone;
  const contactName = calls[0]?.contactName ?? '';
  return (
    <Dialog
      title={contactName || match?.name || phone || 'Unknown number'}
      subtitle={<span className="font-mono text-sm">{number}</span>}
      onClose={onClose}
      // A category is saved at once.
      unsaved={false}
    >
      <div>
        <MatchBadge match={match} />
      </div>
      <div className="flex flex-wrap items-center gap-2">
        {number && (
          <Button tone="own" className="bg-green-700 text-white hover:bg-green-800" onClick={() => onCall(number)}>
            <Phone className="size-4" aria-hidden /> Call
          </Button>
        )}
        <LeadAction phone={phone} name={contactName} match={match} {...leadTools} />
      </div>
      <section className="flex flex-col gap-1">
        <h3 className="font-semibold text-slate-700">Calls</h3>
        <ul className="divide-y divide-slate-100">
          {calls.map((row) => {
            // Being in the CRM means having a match, so a number that has not been looked up
            // counts as outside it.
            const hint = recordingHint(row, match !== undefined);
            // A call of 125 seconds ends in "2m 05s"; one of 0 seconds gives an empty text, and
            // the label of its direction takes its place.
            const end = formatDuration(row.durationSec) || CALL_DIRECTION_LABELS[row.direction];
            return (
              <li key={row.key} className="flex flex-col gap-1 py-1.5">
                <div className="flex min-h-8 items-center gap-2">
                  <DirectionIcon direction={row.direction} />
                  <div className="min-w-0 flex-1">
                    <p>{`${dayLabel(row.at)}, ${formatCallTime(row.at)} · ${end}`}</p>
                    {hint && <p className="text-slate-500 text-xs">{hint}</p>}
                  </div>
                  <PlayButton row={row} playing={playing} />
                </div>
                <OpenPlayer row={row} playing={playing} />
              </li>
            );
          })}
        </ul>
      </section>
    </Dialog>
  );
}
