import { type BoardTab, tabFor } from './board-tabs.ts';

export type BoardView = {
  tab: BoardTab;
  /** The open part of the Sheets tab. It stays chosen while another tab is open. */
  sheetsTab: string;
  search: string;
};

/** What an address opens: `?tab=sheets&subtab=history`, `?tab=inhouse&order=QV-2066`. Designers only see new sheets. */
export function readAddress(query: string, role: string): BoardView {
  const params = new URLSearchParams(query);
  return {
    tab: tabFor(role, params.get('tab')),
    sheetsTab: role === 'DESIGNER' ? 'created' : params.get('subtab') || 'unassigned',
    search: params.get('order') ?? '',
  };
}

/** The same address with the open tab. Whatever else stands in it stays, `order` too when the search has changed. */
export function writeAddress(query: string, { tab, sheetsTab }: BoardView): string {
  const params = new URLSearchParams(query);
  params.set('tab', tab);
  if (tab === 'sheets') params.set('subtab', sheetsTab);
  else params.delete('subtab');
  return params.toString() === new URLSearchParams(query).toString() ? query : `?${params}`;
}
