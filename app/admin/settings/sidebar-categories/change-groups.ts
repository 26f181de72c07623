import type { NavGroup } from '#app/frame/navigation/groups.ts';

export function newGroup(): NavGroup {
  return { id: `custom-${Date.now().toString(36)}`, label: 'New category', hrefs: [] };
}

/** One place up (-1) or down (1). */
export function moveGroup(groups: readonly NavGroup[], place: number, by: -1 | 1): NavGroup[] {
  const moved = [...groups];
  moved.splice(place + by, 0, ...moved.splice(place, 1));
  return moved;
}

/** Empty when no category holds the link. */
export function groupOfLink(groups: readonly NavGroup[], href: string): string {
  return groups.find(({ hrefs }) => hrefs.includes(href))?.id ?? '';
}

/** A link stands in one category, or in none when `id` is empty. */
export function putLink(groups: readonly NavGroup[], href: string, id: string): NavGroup[] {
  return groups.map((group) => {
    const others = group.hrefs.filter((other) => other !== href);
    return { ...group, hrefs: group.id === id ? [...others, href] : others };
  });
}
