/** Whether a form holds something else than at first. What was typed and taken back is no change. */
export function isChanged(opened: object, edited: object): boolean {
  return edited !== opened && JSON.stringify(edited) !== JSON.stringify(opened);
}
