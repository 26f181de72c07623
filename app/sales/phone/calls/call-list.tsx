/*
 * Draws calls under day headings, each with its texts, a play button, a call-back button and lead
 * actions. The list first cuts the rows to those shown so far and then groups them by day, so
 * headings appear only for days already reached. Each line looks up its own match by phone;
 * playing and the lead tools are shared by all lines and handed through unchanged.
 */
import { Phone } from 'lucide-react';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { LeadAction, type LeadTools } from '#app/sales/phone/leads/lead-action.tsx';
import { MatchBadge } from '#app/sales/phone/leads/match-badge.tsx';
import type { CallRow, Matches } from '#app/sales/phone/records.ts';
import { callLine, callTitle, groupByDay, otherName, recordingHint } from './call-texts.ts';
import { DirectionIcon } from './direction-icon.tsx';
import { OpenPlayer, PlayButton, type Playing } from './play-button.tsx';

type CallListProps = {
  rows: readonly CallRow[];
  /** Names what the rows were searched by. */
  search: string;
  matches: Matches;
  leadTools: LeadTools;
  playing: Playing;
  /** The calls are those of several agents. */
  hasAgents: boolean;
  /**
   * Gets the key that calls are matched by, while onCall gets the number as the phone wrote it,
   * which may carry a country code.
   */
  onOpen: (phone: string) => void;
  onCall: (number: string) => void;
};

/**
 * All but rows and search is passed on to every line as it is, so a new prop for CallLine needs
 * adding only to CallListProps.
 */
export function CallList({ rows, search, ...shared }: CallListProps) {
  // end marks the empty box below the last group; it must stay after the groups, as it stands for
  // the end of what is shown.
  const { shown, end } = useGrowingList(rows, search);
  return (
    <>
      {groupByDay(shown).map(({ key, label, rows: calls }) => (
        <section key={key} className="flex flex-col gap-1">
          <h2 className="px-1 font-semibold text-slate-600 text-xs">{label}</h2>
          <ul className="divide-y divide-slate-100 rounded-xl border border-slate-200 bg-white">
            {calls.map((row) => (
              <CallLine key={row.key} row={row} {...shared} />
            ))}
          </ul>
        </section>
      ))}
      <div ref={end} />
    </>
  );
}

type CallLineProps = Omit<CallListProps, 'rows' | 'search'> & { row: CallRow };

function CallLine({ row, matches, leadTools, playing, hasAgents, onOpen, onCall }: CallLineProps) {
  const match = matches.get(row.phone);
  // Any match counts as being in the CRM, whatever its type; without one, an unstored call with
  // talk is explained by that.
  const hint = recordingHint(row, match !== undefined);
  // Play and call back stand beside the large button, not in it, because HTML allows no button
  // within a button. Lead actions need a full ten-digit phone, so a short service number such as
  // "121" gets none. With a contact "Shop" and a CRM name "City Shop", the title is "Shop" and the
  // small text below reads "CRM: City Shop".
  return (
    <li className="flex flex-col gap-1.5 p-3">
      <div className="flex items-start gap-2">
        <span className="mt-0.5">
          <DirectionIcon direction={row.direction} />
        </span>
        <button
          type="button"
          onClick={() => onOpen(row.phone)}
          className="flex min-w-0 flex-1 flex-col items-start gap-0.5 text-left"
        >
          <span
            className={`max-w-full truncate font-medium ${row.direction === 'MISSED' ? 'text-red-700' : 'text-slate-900'}`}
          >
            {callTitle(row, matches)}
          </span>
          <span className="text-slate-600 text-xs">{callLine(row, hasAgents)}</span>
          {hint && <span className="text-slate-500 text-xs">{hint}</span>}
          <span className="flex max-w-full items-center gap-2 whitespace-nowrap">
            <MatchBadge match={match} />
            <span className="truncate text-slate-500 text-xs">{otherName(match?.name, row.contactName)}</span>
          </span>
        </button>
        <PlayButton row={row} playing={playing} />
        {row.rawNumber && (
          <IconButton label="Call back" onClick={() => onCall(row.rawNumber)} className="text-green-700!">
            <Phone className="size-4" aria-hidden />
          </IconButton>
        )}
      </div>
      {row.phone.length === 10 && (
        <div className="pl-6">
          <LeadAction phone={row.phone} name={row.contactName} match={match} {...leadTools} />
        </div>
      )}
      <OpenPlayer row={row} playing={playing} />
    </li>
  );
}
