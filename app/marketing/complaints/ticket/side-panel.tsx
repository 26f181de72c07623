import type { ReactNode } from 'react';
import { codeLabel } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { COMPLAINT_STATUSES } from '#app/marketing/complaints/records.ts';
import type { TicketPanel, TicketPanelProps } from './use-ticket.ts';

const TONES = {
  plain: 'border-slate-200 bg-white',
  green: 'border-green-200 bg-green-50',
  red: 'border-red-200 bg-red-50',
};

type SidePanelProps = {
  title: ReactNode;
  tone?: keyof typeof TONES;
  /** What is typed in it is on its way, so that nothing new would be kept. */
  isSent?: boolean;
  children: ReactNode;
};

export function SidePanel({ title, tone = 'plain', isSent = false, children }: SidePanelProps) {
  const panel = useRestWhileSending<HTMLElement>(isSent);
  return (
    <section ref={panel} className={classNames('flex flex-col gap-3 rounded-xl border p-4', TONES[tone])}>
      <h2 className="flex items-center gap-2 font-semibold">{title}</h2>
      {children}
    </section>
  );
}

type ActionPanelProps = TicketPanelProps &
  Omit<SidePanelProps, 'isSent'> & {
    panel: TicketPanel;
    /** Whether the ticket is in a state for it. */
    isOffered: boolean;
    /** Something is typed or chosen in it. */
    hasWork: boolean;
    /** Forgets that. */
    onDrop: () => void;
  };

/**
 * One of the things to do with a ticket. A colleague may move the ticket on meanwhile: then a panel that was refused, or
 * has something typed in it, stays until it is closed.
 */
export function ActionPanel(props: ActionPanelProps) {
  const { panel, ticket, open, isOffered, hasWork, onDrop, title, tone, children } = props;
  const isSent = open.isSent(panel);
  const isLeftOver = !isOffered && !isSent;
  const refusal = open.failureOf(panel);
  const failure = refusal || (isLeftOver && hasWork && movedOnText(ticket.status));
  if (isLeftOver && !failure) return null;
  return (
    <SidePanel title={title} tone={tone} isSent={isSent}>
      {children}
      {failure && (
        // Under the last button of the page it would stand out of sight.
        <div ref={refusal ? bringIntoSight : undefined}>
          <ClosableNotice
            tone="error"
            onClose={() => {
              open.forgetFailure(panel);
              if (!isOffered) onDrop();
            }}
          >
            {failure}
          </ClosableNotice>
        </div>
      )}
    </SidePanel>
  );
}

/** Why something wasn't sent that the ticket was still open for when it was typed. */
export function movedOnText(status: string): string {
  return `The ticket is "${codeLabel(status, COMPLAINT_STATUSES)}" now, so this wasn't sent.`;
}

function bringIntoSight(notice: HTMLElement | null): void {
  notice?.scrollIntoView({ block: 'nearest' });
}
