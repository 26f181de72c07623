import { useEffect } from 'react';
import { SERVICE_HOSTING_DOMAIN, TASKS_FALLBACK_BASE_URL } from '#app/foundation/settings.ts';

/** Registers the worker that keeps the offline copy, once the page has loaded. Renders nothing. */
export function RegisterServiceWorker() {
  useEffect(() => {
    // In development it would keep copies of files that change all the time.
    if (import.meta.env.DEV || !('serviceWorker' in navigator)) return;
    if (document.readyState === 'complete') {
      register();
      return;
    }
    window.addEventListener('load', register, { once: true });
    return () => window.removeEventListener('load', register);
  }, []);
  return null;
}

function register(): void {
  // The worker is a plain file outside the build, so the address tells it which hosts' data it must never store.
  const hosts = new URLSearchParams({ service: SERVICE_HOSTING_DOMAIN });
  if (TASKS_FALLBACK_BASE_URL) hosts.append('service', new URL(TASKS_FALLBACK_BASE_URL).hostname);
  const worker = `/sw.js?${hosts}`;
  navigator.serviceWorker.addEventListener('controllerchange', askAgain);
  navigator.serviceWorker.register(worker).catch(() => {
    // Without it the product works as ever, only not offline.
  });
}

/** A new worker hasn't seen what this page loaded before, such as the menu. The browser still has it at hand. */
function askAgain(): void {
  for (const { name } of performance.getEntriesByType('resource')) {
    if (name.startsWith(`${window.location.origin}/`)) fetch(name).catch(() => {});
  }
}
