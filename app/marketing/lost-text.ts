import { settleLostWrite } from '#app/foundation/service/request.ts';

/** Tells of a write without an answer what it may have done all the same, and where that shows. */
export function lostText(ifDone: string): string {
  settleLostWrite();
  return `The server gave no answer. ${ifDone}`;
}
