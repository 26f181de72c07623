import type { BrowserContext } from '@playwright/test';
import { issueToken } from './tokens.ts';
import { sampleUsers } from './users.ts';

/** Opens the pages of a browser as a sample user: `await signIn(context, 'accounts')` before the first `page.goto`. */
export async function signIn(context: BrowserContext, name: string): Promise<void> {
  const user = sampleUsers().find(({ email }) => email === `${name}@quenvale.test`);
  if (!user) throw new Error(`No sample user is called ${name}`);
  const { password: _, ...record } = user;
  await context.addInitScript(
    ([token, stored]) => {
      // Only the first page signs in, so that one can sign out.
      if (window.name === 'signed-in') return;
      window.localStorage.setItem('quenvale_token', token);
      window.localStorage.setItem('quenvale_user', stored);
      window.name = 'signed-in';
    },
    [issueToken(user), JSON.stringify(record)] as const,
  );
}
