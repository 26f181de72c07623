import { useEffect, useRef } from 'react';
import { useNavigate, useNavigation } from 'react-router';
import { type RequestOptions, request } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';

type Change<Body> = Pick<RequestOptions, 'method' | 'json' | 'on401'> & {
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
  const navigate = useNavigate();
  const { state } = useNavigation();
  const isLeaving = useRef(false);
  useEffect(() => {
    isLeaving.current = state !== 'idle';
    return () => {
      isLeaving.current = true;
    };
  }, [state]);

  return async <Body>(path: string, { refused, done, ...options }: Change<Body>): Promise<void> => {
    const { href } = window.location;
    const answer = await request<Body | null>(path, options);
    if (!answer.ok) {
      // Of a service out of reach the problem bar tells.
      if (answer.status !== null) showMessage(answer.message || refused);
      return;
    }
    // Who goes elsewhere meanwhile is told, and gets there. The address changes before this page is gone.
    if (!isLeaving.current && window.location.href === href) await navigate('/orders');
    showMessage(done(answer.body));
  };
}
