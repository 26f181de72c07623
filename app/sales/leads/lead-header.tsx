/*
 * Draws the title of the leads page and its four buttons. Import, Dialer and Add Lead only tell
 * the page through callbacks, which decides what opens, while Phone leaves for another route by
 * itself.
 */
import { Download, Phone, Plus, Zap } from 'lucide-react';
import { useNavigate } from 'react-router';
import { Button } from '#app/foundation/ui/button.tsx';
import { Mark } from './mark.tsx';

type LeadHeaderProps = { onImport: () => void; onDial: () => void; onAdd: () => void };

/** The page's name, and what it is opened for beside its leads. */
export function LeadHeader({ onImport, onDial, onAdd }: LeadHeaderProps) {
  // useNavigate works only beneath a router, so the header can't be drawn without one, in a test
  // for example.
  const navigate = useNavigate();
  return (
    <header className="flex flex-wrap items-center justify-between gap-3 phone:gap-2">
      <div>
        <h1 className="font-semibold text-xl">CRM — Leads</h1>
        <p className="text-slate-500 phone:text-xs">Manage your sales pipeline</p>
      </div>
      <div className="flex gap-2 phone:grid phone:w-full phone:grid-cols-4">
        <Button className={BUTTON} onClick={onImport}>
          <Mark emoji="📥" Icon={Download} /> Import
        </Button>
        <Button className={BUTTON} onClick={() => navigate('/crm/phone')}>
          <Mark emoji="📞" Icon={Phone} /> Phone
        </Button>
        <Button className={BUTTON} onClick={onDial}>
          <Mark emoji="⚡" Icon={Zap} /> Dialer
        </Button>
        <Button tone="primary" className={BUTTON} onClick={onAdd}>
          <Plus className="size-4" aria-hidden /> Add Lead
        </Button>
      </div>
    </header>
  );
}

/**
 * Shared by the four buttons to set icon over text on a phone, where they stand in a grid of four
 * columns. It may be declared below the component because it is read only on drawing, after the
 * module has run.
 */
const BUTTON = 'phone:flex-col phone:gap-0.5 phone:px-1 phone:py-1.5 phone:text-xs';
