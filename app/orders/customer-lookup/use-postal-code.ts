import { useEffect, useRef, useState } from 'react';
import { POSTAL_CODE_SERVICE_URL } from '#app/foundation/settings.ts';
import { findPlaceByCode, type Place } from './places.ts';

const RETRY_MS = 1500;

const FAILED = "Autofill didn't work — please input city and state manually.";
const NOT_FOUND = "Pincode not found, autofill didn't work — please input city and state manually.";

/**
 * Finds the place of a typed postal code. Only the latest code counts: `find` gives null to an earlier one, and where
 * nothing can be filled in. `messageFor` then says why under the box.
 */
export function usePostalCode() {
  const [message, setMessage] = useState({ code: '', text: '' });
  const question = useRef<AbortController>(null);
  useEffect(() => () => question.current?.abort(), []);

  return {
    /** Another code, as of a picked customer, has no message. */
    messageFor: (code: string) => (code === message.code ? message.text : ''),
    find: async (code: string): Promise<Place | null> => {
      question.current?.abort();
      question.current = new AbortController();
      const { signal } = question.current;
      setMessage({ code, text: '' });
      if (code.length !== 6 || !POSTAL_CODE_SERVICE_URL) return null;
      try {
        const place = await findPlaceByCode(code, signal).catch(async () => {
          await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
          signal.throwIfAborted();
          return findPlaceByCode(code, signal);
        });
        if (signal.aborted) return null;
        if (!place) setMessage({ code, text: NOT_FOUND });
        return place ?? null;
      } catch {
        if (!signal.aborted) setMessage({ code, text: FAILED });
        return null;
      }
    },
  };
}
