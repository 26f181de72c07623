/*
 * Chooses by `open` which dialog is shown: the form for one lead, the import, or none. A closed
 * dialog is unmounted and loses its own state, which is why the lead, its tries and the chosen
 * list are held here and passed down.
 */
import { useState } from 'react';
import type { LeadImportList } from '#app/business/leads/leads.ts';
import { useTries } from '#app/foundation/service/use-tries.ts';
import { useKeptText } from '#app/foundation/ui/unsaved/use-kept-text.ts';
import { isChanged } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { AddLeadDialog, NO_LEAD } from './add-lead-dialog.tsx';
import { LeadImportDialog } from './lead-import-dialog.tsx';

/** The ways to new leads. */
export type Adding = 'one' | 'file' | null;

type AddingDialogsProps = { open: Adding; onAdded: () => void; onClose: () => void };

/** What is typed of a new lead, and the chosen list, stay while the page is open. */
export function AddingDialogs({ open, onAdded, onClose }: AddingDialogsProps) {
  const [lead, setLead] = useState(NO_LEAD);
  const [list, setList] = useState<LeadImportList>('NEW');
  const tries = useTries();
  // Only Cancel goes this way. The lead counts as changed as soon as it differs from the empty
  // NO_LEAD.
  const cancel = useKeptText(isChanged(NO_LEAD, lead), "The new lead hasn't been added yet.", {
    isOpen: open === 'one',
    close: onClose,
  });
  if (open === 'one') {
    return <AddLeadDialog {...{ lead, tries, onAdded, onClose }} onChange={setLead} onCancel={cancel} />;
  }
  if (open === 'file') {
    return <LeadImportDialog list={list} onChooseList={setList} onImported={onAdded} onClose={onClose} />;
  }
  return null;
}
