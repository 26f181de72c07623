import { PLATFORM_BASE_URL } from '#app/foundation/settings.ts';

/**
 * What the platform's web service knows of this company, which it recognises by the site's address; null when it
 * can't tell. It never sees the session.
 */
export async function askPlatform(subject: 'announcements' | 'company', signal?: AbortSignal): Promise<unknown> {
  const site = encodeURIComponent(window.location.origin);
  try {
    const response = await fetch(`${PLATFORM_BASE_URL}/api/app/${subject}?url=${site}`, {
      credentials: 'omit',
      signal,
    });
    return response.ok ? await response.json() : null;
  } catch {
    return null;
  }
}
