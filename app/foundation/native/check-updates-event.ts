/** Fired on the window when the user asks whether there is a newer app. */
export const CHECK_UPDATES_EVENT = 'erp:check-app-updates';
