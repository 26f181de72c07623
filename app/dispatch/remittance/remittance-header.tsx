/*
 * Draws the page's title beside a choice of import and whatever buttons the caller passes in. The
 * choice is controlled: the caller owns sessionId and gets the new one through onSession.
 */
import type { ReactNode } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { type RemittanceSession, sourceLabel } from './records.ts';
import { dateText } from './texts.ts';

type RemittanceHeaderProps = {
  sessions: readonly RemittanceSession[];
  /**
   * Empty for all imports, which is the value of the first option; onSession reports that choice
   * as '' too.
   */
  sessionId: string;
  onSession: (sessionId: string) => void;
  /** The buttons beside the choice. */
  children: ReactNode;
};

/** What the page is for, and the choice of the import that it shows. */
export function RemittanceHeader({ sessions, sessionId, onSession, children }: RemittanceHeaderProps) {
  return (
    <header className="flex flex-wrap items-center justify-between gap-3 phone:gap-2">
      <div>
        <h1 className="font-semibold text-xl">COD Remittance Import</h1>
        <p className="text-slate-500 phone:text-xs">Match courier remittance reports to orders and post receipts</p>
      </div>
      <div className="flex min-w-0 flex-wrap items-center gap-2 phone:w-full phone:*:grow">
        <MobileSelect
          ariaLabel="Import"
          placeholder="All imports"
          className="field-box desk:w-64 phone:basis-full"
          value={sessionId}
          onChange={onSession}
          options={[{ value: '', label: 'All imports' }, ...sessions.map(optionOf)]}
        />
        {children}
      </div>
    </header>
  );
}

/**
 * sourceLabel gives '' for a channel it doesn't know. The filter drops such empty parts, so the
 * label then starts with the file name and not with a stray dot.
 */
function optionOf({ id, channel, fileName, createdAt }: RemittanceSession) {
  return { value: id, label: [sourceLabel(channel), fileName, dateText(createdAt)].filter(Boolean).join(' · ') };
}
