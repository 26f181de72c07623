import { useState } from 'react';
import { parseStored } from '#app/foundation/storage/safe-storage.ts';
import { useStoredValue } from '#app/foundation/storage/use-stored-value.ts';
import type { NavEntry } from '#app/frame/navigation/groups.ts';
import { isPathWithin } from '#app/frame/navigation/links.ts';

/** Which groups of the sidebar are open: those that the user opened, and the one that holds the open page. */
export function useOpenGroups(entries: readonly NavEntry[], path: string) {
  const [storedIds, setStoredIds] = useStoredValue('quenvale_sidebar_open_groups', '[]');
  const openedIds = parseIds(storedIds);
  const current = entries.find(({ group, links }) => group && links.some(({ href }) => isPathWithin(path, href)));
  const currentId = current?.group?.id ?? null;

  // The current group can be closed by hand, for as long as it is the current one.
  const [closedId, setClosedId] = useState<string | null>(null);
  if (closedId !== null && closedId !== currentId) setClosedId(null);

  const isOpen = (id: string) => openedIds.includes(id) || (id === currentId && id !== closedId);
  const toggle = (id: string) => {
    const others = openedIds.filter((openedId) => openedId !== id);
    if (isOpen(id) && id === currentId) setClosedId(id);
    setStoredIds(JSON.stringify(isOpen(id) ? others : [...others, id]));
  };
  return { isOpen, toggle };
}

function parseIds(text: string): string[] {
  const ids = parseStored(text);
  return Array.isArray(ids) ? ids.filter((id) => typeof id === 'string') : [];
}
