/*
 * Tries to listen on the four ports for a moment, all at once, and ends the process with code 1 if
 * one cannot be had.
 */
import { createServer } from 'node:net';
import { PAGES_PORT, PLATFORM_PORT, POSTAL_CODE_PORT, SERVICE_PORT } from '#sandbox/settings.ts';

/** Ends with a plain sentence when something already answers where the product is about to. */
export async function checkPorts(): Promise<void> {
  const areFree = await Promise.all([
    isFree(PAGES_PORT, 'localhost'),
    isFree(SERVICE_PORT, '127.0.0.1'),
    isFree(PLATFORM_PORT, '127.0.0.1'),
    isFree(POSTAL_CODE_PORT, '127.0.0.1'),
  ]);
  if (areFree.every(Boolean)) return;
  console.error(
    `Port ${PAGES_PORT}, ${SERVICE_PORT}, ${PLATFORM_PORT} or ${POSTAL_CODE_PORT} is taken, perhaps by another copy of this product. ` +
      `Stop that, or choose other ports: PORT=${PAGES_PORT + 100} npm run ${process.env.npm_lifecycle_event ?? 'start'}`,
  );
  process.exit(1);
}

function isFree(port: number, host: string): Promise<boolean> {
  return new Promise((resolve) => {
    // An error of any kind counts as taken. True is given only after the probe has closed, so the
    // port is released before the caller goes on to use it.
    const probe = createServer()
      .once('error', () => resolve(false))
      .listen(port, host, () => probe.close(() => resolve(true)));
  });
}
