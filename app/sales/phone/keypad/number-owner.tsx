/*
 * Finds out whose number has been typed and shows the name, the CRM badge and what can be done
 * about its lead. The number must stay the same for 300 ms before it is asked about, and nothing
 * is drawn until its answer is in. That answer is kept in local state beside the number it belongs
 * to, while matches from the screen go before it.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
import { LeadAction } from '#app/sales/phone/leads/lead-action.tsx';
import { MatchBadge } from '#app/sales/phone/leads/match-badge.tsx';
import type { KeypadProps } from './keypad.tsx';

const DELAY_MS = 300;

type NumberOwnerProps = Omit<KeypadProps, 'isNativeApp' | 'onDial'> & {
  /** Ten digits. */
  phone: string;
};

/** Whose number has been typed, once the typing rests. */
export function NumberOwner({ phone, contactRows, matches, lookup, ...tools }: NumberOwnerProps) {
  const [found, setFound] = useState<{ phone: string; match: CrmMatch | undefined } | null>(null);
  const ask = useEffectEvent(lookup);
  useEffect(() => {
    let isOver = false;
    const timer = setTimeout(async () => {
      const answer = await ask([phone]);
      // clearTimeout can't stop a lookup that has begun, so an answer that comes after the number
      // has changed is dropped here.
      if (!isOver) setFound({ phone, match: answer.get(phone) });
    }, DELAY_MS);
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [phone]);

  // Right after a change the state still holds the former number's answer, which mustn't stand
  // under the new one.
  if (found?.phone !== phone) return null;
  // What the screen has learned since goes before.
  const match = matches.get(phone) ?? found.match;
  const name = contactRows.find((row) => row.phone === phone)?.name ?? match?.name;
  return (
    <div className="flex flex-col items-center gap-1 text-center">
      {name && <p className="max-w-full truncate font-medium">{name}</p>}
      <MatchBadge match={match} />
      <LeadAction
        {...tools}
        phone={phone}
        name={match?.name ?? ''}
        match={match}
        onChangeStatus={async (leadId, ...change) => {
          const isChanged = await tools.onChangeStatus(leadId, ...change);
          const [, leadStatus] = change;
          if (isChanged) {
            // The answer kept here has to follow the change too, for a number that the screen's
            // matches don't hold. Comparing leadId leaves the answer alone if another number was
            // typed meanwhile.
            setFound((before) =>
              before?.match?.leadId === leadId ? { ...before, match: { ...before.match, leadStatus } } : before,
            );
          }
          return isChanged;
        }}
      />
    </div>
  );
}
