/**
 * Does nothing and gives nothing back, whatever `_enabled` says.
 */
export function useManualCallSync(_enabled: boolean): void {}
