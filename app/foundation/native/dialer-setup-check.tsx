export function DialerSetupCheck() {
  return null;
}
