/** A new id for what is kept on the device. Pages without HTTPS have no random UUIDs. */
export function newId(kind: string): string {
  if (typeof crypto.randomUUID === 'function') return crypto.randomUUID();
  const random = Array.from({ length: 8 }, () => Math.floor(Math.random() * 36).toString(36)).join('');
  return `${kind}-${Date.now()}-${random}`;
}
