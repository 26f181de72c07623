import type { FailedAnswer } from '#app/foundation/service/request.ts';
import { useNextPage } from '#app/foundation/ui/forms/use-next-page.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { BACK } from '#app/foundation/ui/page/visits.ts';

type Change<Body> = {
  /** Names it for whoever has gone on when it is refused. */
  title: string;
  write: () => Promise<{ ok: true; body: Body | null } | FailedAnswer>;
  /** Said when the service refuses without words of its own. */
  refused: string;
  /** What to say of the answer when it is done. */
  done: (answer: Body | null) => string;
};

/**
 * Sends a change of an order from a page of its own. What is done leads back to the order list; what is refused leaves
 * all that was typed where it is.
 */
export function useSendChange() {
  const leadOn = useNextPage();
  return async <Body>({ title, write, refused, done }: Change<Body>): Promise<void> => {
    const answer = await write();
    if (!answer.ok) {
      showFailure(answer, refused, title);
      return;
    }
    await leadOn('/orders', { state: BACK });
    showMessage(done(answer.body));
  };
}
