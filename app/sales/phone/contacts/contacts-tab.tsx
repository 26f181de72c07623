/*
 * Lists the phone's contacts beside what the CRM knows of their numbers. The rows arrive already
 * searched; the tab cuts them to a limit, asks after a short pause whose numbers they are, and
 * draws them from the shared calls state, where the answers land. Before the list come the states
 * that prevent it, in order: contacts unsupported, not allowed, still loading, none found.
 */
import { Phone } from 'lucide-react';
import { type ReactNode, useEffect, useEffectEvent, useMemo } from 'react';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { otherName } from '#app/sales/phone/calls/call-texts.ts';
import type { PhoneCalls } from '#app/sales/phone/calls/use-phone-calls.ts';
import { LeadAction, type LeadTools } from '#app/sales/phone/leads/lead-action.tsx';
import { MatchBadge } from '#app/sales/phone/leads/match-badge.tsx';
import type { ContactRow } from './contact-rows.ts';

/**
 * Must stay within the 500 numbers that one lookup sends: lookUpShown marks what it is handed as
 * answered, so numbers beyond that would count as looked up without having been asked about.
 */
const MAX_ROWS = 300;
/**
 * While someone types a search, each change of the rows restarts this wait, so the service is
 * asked after a pause and not at every letter.
 */
const LOOKUP_DELAY_MS = 250;

type ContactsTabProps = {
  calls: PhoneCalls;
  /** What the search leaves of them. */
  rows: readonly ContactRow[];
  leadTools: LeadTools;
  onCall: (number: string) => void;
  /** Asks the phone's user for the permission. */
  onAllow: () => void;
};

/** The phone's own contacts, and which of them the CRM knows. */
export function ContactsTab({ calls, rows, leadTools, onCall, onAllow }: ContactsTabProps) {
  // Memoized because the lookup effect depends on this array; a new one at each render would keep
  // restarting its timer.
  const nearest = useMemo(() => rows.slice(0, MAX_ROWS), [rows]);
  const { shown, end } = useGrowingList(nearest, rows[0]?.key ?? '', 40);
  // Reads the newest calls when the timer fires, without making them a dependency: that object is
  // new at each render. The whole cut is looked up, not just the rows drawn so far.
  const lookUp = useEffectEvent(() => calls.lookUpShown(nearest.map(({ phone }) => phone)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: other rows are looked up anew.
  useEffect(() => {
    const timer = setTimeout(() => lookUp(), LOOKUP_DELAY_MS);
    return () => clearTimeout(timer);
  }, [nearest]);

  // Undefined until the permissions are read, hence the strict comparisons with null and false
  // below; a loose check would ask for permission too early.
  const permission = calls.permissions?.contacts;
  if (permission === null) return <Line>Phone contacts need the latest {MOBILE_APP_NAME} app.</Line>;
  if (permission === false) {
    return (
      <Line>
        <span>Allow {MOBILE_APP_NAME} to read your contacts to see them here.</span>
        <Button onClick={onAllow}>Allow contacts</Button>
      </Line>
    );
  }
  if (!calls.isLoaded) return <Line>Loading contacts…</Line>;
  if (rows.length === 0) {
    // The unsearched contacts tell a search without results from a phone without contacts.
    const hasContacts = calls.contacts.length > 0;
    return (
      <Line>{hasContacts ? 'No contacts match your search.' : 'No contacts with a phone number on this phone.'}</Line>
    );
  }
  return (
    <>
      <ul className="divide-y divide-slate-100 rounded-xl border border-slate-200 bg-white">
        {shown.map((row) => (
          <ContactLine key={row.key} row={row} calls={calls} leadTools={leadTools} onCall={onCall} />
        ))}
      </ul>
      <div ref={end} />
      {rows.length > MAX_ROWS && (
        <p className="text-center text-slate-600">
          Showing {MAX_ROWS} of {rows.length} — search to find others.
        </p>
      )}
    </>
  );
}

function Line({ children }: { children: ReactNode }) {
  return <div className="flex flex-col items-center gap-3 py-10 text-center text-slate-600">{children}</div>;
}

type ContactLineProps = Pick<ContactsTabProps, 'calls' | 'leadTools' | 'onCall'> & { row: ContactRow };

function ContactLine({ row: { name, number, phone }, calls, leadTools, onCall }: ContactLineProps) {
  // Undefined can mean not in the CRM or not known yet; isLookedUp tells the two apart.
  const match = calls.matches.get(phone);
  // Its place is kept until it is known, so that nobody presses what comes late.
  const late = calls.isLookedUp(phone) ? '' : 'invisible';
  // Spreading splits by code point, so an emoji at the start isn't cut in half. A name of blanks
  // gives undefined, and a contact without a name carries its number as name; both show "#".
  const initial = [...name.trim()][0];
  // Only a ten-digit key gets a badge and a lead action; a short one such as 1909 is never looked
  // up.
  return (
    <li className="flex flex-col gap-1.5 p-3">
      <div className="flex items-center gap-3">
        <span className="flex size-10 shrink-0 items-center justify-center rounded-full bg-slate-200 font-semibold text-slate-700">
          {name !== number && initial ? initial.toUpperCase() : '#'}
        </span>
        <div className="min-w-0 flex-1">
          <p className="truncate font-medium">{name}</p>
          <p className="text-slate-600 tabular-nums">{number}</p>
          {phone.length === 10 && (
            <p className={`flex items-center gap-2 whitespace-nowrap ${late}`}>
              <MatchBadge match={match} />
              <span className="truncate text-slate-500 text-xs">{otherName(match?.name, name)}</span>
            </p>
          )}
        </div>
        <IconButton label={`Call ${name}`} onClick={() => onCall(number)} className="size-11! text-green-700!">
          <Phone className="size-5" aria-hidden />
        </IconButton>
      </div>
      {phone.length === 10 && (
        <div className={`pl-13 ${late}`}>
          <LeadAction phone={phone} name={name === number ? '' : name} match={match} {...leadTools} />
        </div>
      )}
    </li>
  );
}
