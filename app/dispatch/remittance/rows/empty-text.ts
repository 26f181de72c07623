/** Why a tab is empty: because of the search, or because there is nothing in it. */
export function emptyText(search: string, nothing: string): string {
  return search ? 'No matches for your search' : nothing;
}
