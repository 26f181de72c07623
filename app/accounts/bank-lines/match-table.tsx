/*
 * Draws money movements as a table with a "Match" button in each row, and knows nothing of where
 * they come from: the caller turns its records into choices, each with its own `onMatch`. The
 * caller also holds `busy`, while the table remembers which row was pressed, so that this button
 * alone shows the work and the others are merely disabled.
 */
import { type ReactNode, useState } from 'react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge, type BadgeTone } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';

/** Money that came in or went out, and may be what is looked for. */
export type MatchChoice = {
  id: string;
  date: string;
  text: ReactNode;
  amount: number;
  isDebit?: boolean;
  state: { label: string; tone: BadgeTone };
  canMatch: boolean;
  onMatch: () => void;
};

type MatchTableProps = {
  /** Heads what tells one from another: "Description". */
  heading: string;
  choices: readonly MatchChoice[];
  /** Rests every button while a match is on its way. */
  busy: boolean;
};

export function MatchTable({ heading, choices, busy }: MatchTableProps) {
  const [pressedId, setPressedId] = useState('');
  // Forgets the row once the match is over, or the next `busy` would light up a button nobody
  // pressed. So `onMatch` has to make `busy` true by the next render, as a render without it
  // clears the id at once.
  if (pressedId && !busy) setPressedId('');
  return (
    <table className="data-table mobile-stack mobile-stack-grid">
      <thead>
        <tr>
          <th>Date</th>
          <th>{heading}</th>
          <th className="amount">Amount</th>
          <th>Status</th>
          <th aria-label="Action" />
        </tr>
      </thead>
      <tbody>
        {choices.map(({ id, date, text, amount, isDebit, state, canMatch, onMatch }) => {
          // While busy with "b" pressed, row "b" shows progress and row "a" is disabled; with
          // nothing pressed, all are disabled.
          const isPressed = busy && id === pressedId;
          return (
            <tr key={id}>
              <td className="whitespace-nowrap">{date || '—'}</td>
              <td className="mobile-wide w-full max-w-0 phone:max-w-none">{text}</td>
              <td className={isDebit ? 'amount text-red-700' : 'amount'}>{formatMoney(amount)}</td>
              <td>
                <Badge tone={state.tone}>{state.label}</Badge>
              </td>
              <td className="mobile-wide text-right">
                <Button
                  small
                  className="phone:w-full"
                  busy={isPressed}
                  disabled={!canMatch || (busy && !isPressed)}
                  onClick={() => {
                    setPressedId(id);
                    onMatch();
                  }}
                >
                  Match
                </Button>
              </td>
            </tr>
          );
        })}
      </tbody>
    </table>
  );
}
