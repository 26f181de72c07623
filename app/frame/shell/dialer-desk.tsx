/** The place of the desk dialer in the frame. */
export function DialerDesk() {
  return null;
}
