/*
 * Shows one lead in a side dialog: its data, score, status, ways to get in touch, notes,
 * follow-ups and history, with steps to its neighbours in the loaded list. It keeps no state of
 * its own; the lead, the typed note and the work under way come in as props, and each change goes
 * out through a callback. Stepping asks the parent to open another id, and the drawer shows the
 * old lead, dimmed, until the new one arrives as a prop.
 */
import { ArrowLeft, ChevronLeft, ChevronRight, ClipboardList, Phone, TriangleAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import {
  type FullLead,
  isHotLead,
  isOverdue,
  LEAD_STATUSES,
  type Lead,
  type LeadFollowUp,
  leadBusinessLine,
  leadDisplayName,
} from '#app/business/leads/leads.ts';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import type { KeptTries } from '#app/foundation/service/use-tries.ts';
import { codeLabel } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { WhatsAppGlyph } from '#app/foundation/ui/whatsapp-glyph.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { HotMark, localDate } from '#app/sales/leads/lead-marks.tsx';
import { isUnderWay, type LeadRowProps } from '#app/sales/leads/lead-row.ts';
import { Mark } from '#app/sales/leads/mark.tsx';
import { scoreBand } from '#app/sales/leads/score.ts';
import { StatusSelect } from '#app/sales/leads/status-select.tsx';
import { WhatsAppLink } from '#app/sales/leads/whatsapp-link.tsx';
import { AddNote } from './add-note.tsx';
import { LeadDetails } from './lead-details.tsx';
import { Timeline } from './timeline.tsx';

/**
 * The row's props are taken over except for the lead, which has to be the full one here: the
 * history, the follow-ups and the other agents are read from it.
 */
export type LeadDrawerProps = Omit<LeadRowProps, 'lead'> & {
  lead: FullLead;
  /** The loaded leads, through which one steps. */
  leads: readonly Lead[];
  /** Another one is on its way. */
  isStepping: boolean;
  /** What is typed about this lead. */
  note: string;
  /**
   * Handed through to the note form, which is keyed by the lead's id and so mounted afresh on
   * every step. Whatever should outlast a step, like these tries and the note, has to be held
   * above it.
   */
  tries: KeptTries;
  onNote: (note: string) => void;
  /** Reads the lead anew. */
  onNoted: (id: string) => void;
  onClose: () => void;
};

/** All that is known of one lead, and what can be done about it. */
export function LeadDrawer(props: LeadDrawerProps) {
  const { lead, leads, isStepping, work, actions, calls, note, tries, onNote, onNoted, onClose } = props;
  // Decides where the position stands: in the native app it is in a top bar beside a Back button,
  // elsewhere under the title.
  const isNative = useIsNativeApp();
  // This is -1 when the open lead isn't among the loaded ones, for instance if the list no longer
  // holds it. Both neighbours are then undefined, which disables the arrows and the buttons at the
  // foot.
  const index = leads.findIndex(({ id }) => id === lead.id);
  // No check is needed here: index 0 reads leads[-1] and index -1 reads leads[-2], and both are
  // undefined.
  const previous = leads[index - 1];
  // Without the check an index of -1 would read leads[0] and offer the first lead as the next one.
  const next = index >= 0 ? leads[index + 1] : undefined;
  // Makes a click handler for a neighbour; with none, the handler does nothing.
  const stepTo = (other: Lead | undefined) => () => other && actions.open(other.id);
  // Counts from one: index 2 among 40 leads gives "3 of 40" or "3 / 40", depending on the text
  // between. For a lead outside the list it is false, which React renders as nothing.
  const position = (between: string) => index >= 0 && `${index + 1}${between}${leads.length}`;
  const businessLine = leadBusinessLine(lead);

  return (
    <Dialog
      side
      // What is typed about the lead stays with it.
      unsaved={false}
      onClose={onClose}
      topBar={
        isNative && (
          <div className="flex items-center justify-between gap-3 px-3">
            <Button tone="quiet" onClick={onClose}>
              <ArrowLeft className="size-4" aria-hidden /> Back
            </Button>
            <span className="text-slate-500">{position(' of ')}</span>
          </div>
        )
      }
      beforeTitle={
        <IconButton label="Previous lead" disabled={!previous} onClick={stepTo(previous)} className={ARROW}>
          <ChevronLeft className="size-5" aria-hidden />
        </IconButton>
      }
      title={
        <>
          {isNative && (
            <span aria-hidden className="block font-normal text-slate-500 text-xs">
              Name
            </span>
          )}
          {isHotLead(lead) && <HotMark />}
          {leadDisplayName(lead)}
        </>
      }
      subtitle={
        <>
          {businessLine && <span className="block">{businessLine}</span>}
          {!isNative && position(' of ')}
        </>
      }
      titleAction={
        <IconButton label="Next lead" disabled={!next} onClick={stepTo(next)} className={ARROW}>
          <ChevronRight className="size-5" aria-hidden />
        </IconButton>
      }
    >
      <div
        aria-busy={isStepping}
        className={classNames('flex flex-col gap-4 transition-opacity', isStepping && 'opacity-50 delay-300')}
      >
        <SharedWith lead={lead} />
        <LeadDetails lead={lead} />
        <div className="grid grid-cols-2 gap-4">
          <Score score={lead.score} />
          <div>
            <p className="mb-1 text-slate-500 text-xs">Status</p>
            <StatusSelect
              lead={lead}
              isSaving={isUnderWay(work, 'status')}
              onPick={actions.changeStatus}
              className="w-36"
            />
          </div>
        </div>
        <div className="grid grid-cols-3 gap-2">
          <Button tone="own" className="bg-green-700 text-white hover:bg-green-800" onClick={() => calls.call(lead)}>
            <Mark emoji="📞" Icon={Phone} /> Call
          </Button>
          <WhatsAppLink phone={lead.phone}>
            <WhatsAppGlyph className="size-4" /> WA
          </WhatsAppLink>
          <Button onClick={() => calls.log(lead)}>
            <Mark emoji="📋" Icon={ClipboardList} /> Log
          </Button>
        </div>
        <Button
          busy={isUnderWay(work, 'delete')}
          busyText="Deleting..."
          onClick={() => actions.remove(lead)}
          className="text-red-700!"
        >
          Delete lead
        </Button>
        <AddNote key={lead.id} lead={lead} note={note} tries={tries} onNote={onNote} onNoted={onNoted} />
        {lead.followUps.length > 0 && (
          <Section title="Follow-up schedule">
            <ul className="flex flex-col gap-1.5">
              {lead.followUps.map((followUp) => (
                <FollowUpRow key={followUp.id} followUp={followUp} />
              ))}
            </ul>
          </Section>
        )}
        <Section title="Activity timeline">
          <Timeline activities={lead.activities} />
        </Section>
        <div className="flex items-center justify-between gap-2">
          <Button small disabled={!previous} onClick={stepTo(previous)}>
            ‹ Prev lead
          </Button>
          <span className="text-slate-500 text-xs">{position(' / ')}</span>
          <Button small disabled={!next} onClick={stepTo(next)}>
            Next lead ›
          </Button>
        </div>
      </div>
    </Dialog>
  );
}

/**
 * Read only when the drawer renders, after the module has run, so it may stand below the component
 * that uses it.
 */
const ARROW = 'rounded-full! border border-slate-300';

/**
 * Warns that other agents have the same contact, and names each with the status the lead has
 * there.
 */
function SharedWith({ lead: { sharedWith } }: { lead: FullLead }) {
  // Leaves out the whole red box, not just its rows, when nobody else has the contact.
  if (sharedWith.length === 0) return null;
  return (
    <div className="rounded-lg border border-red-200 bg-red-50 px-3 py-2 text-red-800">
      <p className="flex gap-2 font-medium">
        <TriangleAlert className="mt-0.5 size-4 shrink-0" aria-hidden />
        Shared lead — other agents have this contact:
      </p>
      {sharedWith.map(({ id, agent, status }) => (
        <p key={id} className="break-words">
          • {agent?.fullName} — {codeLabel(status, LEAD_STATUSES)}
        </p>
      ))}
    </div>
  );
}

/**
 * Draws the score as a bar whose colour comes from the score's band, with the number below.
 */
function Score({ score }: Pick<Lead, 'score'>) {
  // Keeps the bar within its track: 130 fills 100 percent and -5 fills none. The colour and the
  // number below still go by the score as it came.
  const filled = Math.min(100, Math.max(0, score));
  return (
    <div>
      <p className="mb-1 text-slate-500 text-xs">Lead score</p>
      <div className="h-2.5 overflow-hidden rounded-full bg-slate-200">
        <div className={classNames('h-full', scoreBand(score).fill)} style={{ width: `${filled}%` }} />
      </div>
      <p className="mt-1 tabular-nums">{score}/100</p>
    </div>
  );
}

/**
 * A heading over its content, so that the schedule and the timeline look alike.
 */
function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section>
      <h3 className="mb-2 font-semibold text-slate-900">{title}</h3>
      {children}
    </section>
  );
}

/**
 * One line of the schedule: the note, or a plain "Follow-up" where none was written, and the local
 * date.
 */
function FollowUpRow({ followUp }: { followUp: LeadFollowUp }) {
  // The order matters: a follow-up that is done is green before its date is even looked at, so a
  // late but finished one is never red.
  const look =
    followUp.status === 'DONE'
      ? 'bg-green-50 text-green-800'
      : isOverdue(followUp)
        ? 'bg-red-50 font-bold text-red-800'
        : 'bg-slate-100 text-slate-700';
  return (
    <li className={classNames('flex justify-between gap-3 rounded-lg px-3 py-1.5', look)}>
      <span className="min-w-0 break-words">{followUp.note || 'Follow-up'}</span>
      <span className="shrink-0">{localDate(followUp.scheduledAt)}</span>
    </li>
  );
}
