/** Whether a record's link may be opened: anything but http(s) could be a script. */
export function isWebAddress(text: string): boolean {
  return /^https?:\/\//i.test(text);
}
