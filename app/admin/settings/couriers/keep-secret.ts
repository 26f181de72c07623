/** Stands in the empty box of a secret that the service holds. */
export const KEEP_SECRET = '••••••••  (leave blank to keep current)';
