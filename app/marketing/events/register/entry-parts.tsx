/*
 * Supplies the parts from which entries are drawn: the name with its picture, the badge, the card,
 * and the row of buttons. The card puts the name and the badge together, while a table can set the
 * same two in cells of their own, so an entry looks alike in both layouts.
 */
import { Pencil } from 'lucide-react';
import type { ReactNode } from 'react';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { Thumbnail } from './picture-field.tsx';

/** What the lists of people, businesses and festivals are made of. */

export function ActiveBadge({ isActive }: { isActive: boolean }) {
  return <Badge tone={isActive ? 'green' : 'grey'}>{isActive ? 'Active' : 'Paused'}</Badge>;
}

type EntryNameProps = { name: string; picture?: string | null; hasRoundPicture?: boolean };

export function EntryName({ name, picture, hasRoundPicture }: EntryNameProps) {
  return (
    <span className="flex min-w-0 flex-1 items-center gap-2 font-medium">
      <Thumbnail address={picture} isRound={hasRoundPicture} />
      <span className="min-w-0">{name}</span>
    </span>
  );
}

/** Somebody of a list on phones. */
export function EntryCard({
  isActive,
  children,
  ...name
}: EntryNameProps & { isActive: boolean; children: ReactNode }) {
  // `name` holds the props that are left once `isActive` and `children` are taken out, so the
  // name, the picture and its shape go on to `EntryName` untouched.
  return (
    <li className="flex flex-col gap-1 rounded-xl border border-slate-200 bg-white p-3">
      <div className="flex items-center gap-2">
        <EntryName {...name} />
        <ActiveBadge isActive={isActive} />
      </div>
      {children}
    </li>
  );
}

export function EntryActions({ children }: { children: ReactNode }) {
  return <div className="flex items-center gap-1.5 phone:flex-wrap">{children}</div>;
}

export function EditButton({ name, isPhone, onEdit }: { name: string; isPhone: boolean; onEdit: () => void }) {
  // Off phones the button is a bare icon, so its label has to say whose entry it edits.
  if (!isPhone) {
    return (
      <IconButton label={`Edit ${name}`} onClick={onEdit}>
        <Pencil className="size-4" aria-hidden />
      </IconButton>
    );
  }
  return (
    <Button small onClick={onEdit}>
      <Pencil className="size-3.5" aria-hidden /> Edit
    </Button>
  );
}
