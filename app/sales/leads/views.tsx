import { CalendarDays, ClipboardList, Columns3, PhoneOff } from 'lucide-react';
import { type ComponentProps, useState } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { Tab } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';
import { Mark } from './mark.tsx';

/** What the leads are looked at as. The power dialer has no tab: a button of the page starts it. */
export type LeadView = 'list' | 'kanban' | 'followups' | 'notcontacted' | 'dialer';

/** The open view. A link can open the page with the contacts that nobody has called yet: /crm#notcontacted. */
export function useLeadView(): [view: LeadView, setView: (view: LeadView) => void] {
  // The address counts only when the page opens.
  const [readStart] = useState(() => {
    let start: LeadView | undefined;
    return () => {
      start ??= window.location.hash === '#notcontacted' ? 'notcontacted' : 'list';
      return start;
    };
  });
  const start = useBrowserValue(readStart, 'list');
  const [chosen, setChosen] = useListView<LeadView | null>('view', null);
  // It calls nobody for who has only come back.
  const [isDialing, setDialing] = useState(false);
  const setView = (view: LeadView) => {
    setDialing(view === 'dialer');
    if (view !== 'dialer') setChosen(view);
  };
  return [isDialing ? 'dialer' : (chosen ?? start), setView];
}

/** The strip of tabs, with what waits in them. */
export function viewTabs(view: LeadView, followUpCount: number, notContactedCount: number): Tab<LeadView>[] {
  return [
    { id: 'list', label: <Label emoji="📋" Icon={ClipboardList} text="List" /> },
    { id: 'kanban', label: <Label emoji="🗂" Icon={Columns3} text="Kanban" /> },
    { id: 'followups', label: <Label emoji="📅" Icon={CalendarDays} text={`Follow-ups (${followUpCount})`} /> },
    {
      id: 'notcontacted',
      label: (
        <Label
          emoji="📵"
          Icon={PhoneOff}
          text={`Not Contacted${notContactedCount > 0 ? ` (${notContactedCount})` : ''}`}
          className={view === 'notcontacted' ? undefined : 'text-red-700'}
        />
      ),
    },
  ];
}

type LabelProps = ComponentProps<typeof Mark> & { text: string; className?: string };

function Label({ text, className, ...mark }: LabelProps) {
  return (
    <span className={classNames('inline-flex items-center gap-1.5', className)}>
      <Mark {...mark} /> {text}
    </span>
  );
}
