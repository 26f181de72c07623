import { useEffect, useRef } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useOpenPath } from './use-open-path.ts';

const PING_MS = 30_000;

/** Tells the service which page is in use: every 30 seconds, if the mouse moved within them. */
export function useActivityTracker(): void {
  const path = useOpenPath();
  const page = useRef(path);
  useEffect(() => {
    page.current = path;
  }, [path]);

  useEffect(() => {
    let movedAt: number | null = null;
    const noteMovement = ({ pointerType }: PointerEvent) => {
      // Only the mouse counts; a touch moves a pointer too.
      if (pointerType === 'mouse') movedAt = Date.now();
    };
    const ping = () => {
      if (movedAt === null || Date.now() - movedAt >= PING_MS) return;
      request('/activity/ping', { json: { page: page.current }, on401: 'refuse', isPing: true });
    };
    window.addEventListener('pointermove', noteMovement, { passive: true });
    const timer = setInterval(ping, PING_MS);
    return () => {
      window.removeEventListener('pointermove', noteMovement);
      clearInterval(timer);
    };
  }, []);
}
