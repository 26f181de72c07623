import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { callNumber } from './place-call.ts';

/** The phone number of a record. A press calls it. */
export function CallLink({ number }: { number: string }) {
  return (
    <LinkButton aria-label={`Call ${number}`} className="phone:-my-3" onClick={() => callNumber(number)}>
      {number}
    </LinkButton>
  );
}
