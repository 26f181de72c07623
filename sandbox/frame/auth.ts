/*
 * Signs users in, makes accounts and resets passwords over the user list that it shares through
 * the store. Login and signup both end in sessionOf, which issues a token and returns the user
 * without the password. A reset takes two calls: the first puts a token in the resets map, the
 * second trades that token for a new password. Every route here is registered as open.
 */
import { randomUUID } from 'node:crypto';
import { type Family, Refusal } from '#sandbox/service.ts';
import { issueToken } from '#sandbox/tokens.ts';
import { type SampleUser, sampleUsers } from '#sandbox/users.ts';

export const sampleSignup = () => ({ open: true });
/** The reset links that were sent and not used yet: token and user. */
export const sampleResets = () => new Map<string, SampleUser>();

export const auth: Family = (on, store) => {
  const users = store.use(sampleUsers);
  const signup = store.use(sampleSignup);
  const resets = store.use(sampleResets);
  // String() lets a missing or non-text email through as text that is merely looked up, so trim
  // cannot throw. Case and outer spaces of the sent email do not matter.
  const findByEmail = (email: unknown) =>
    users.find((user) => user.email.toLowerCase() === String(email).trim().toLowerCase());

  on(
    'POST',
    '/auth/login',
    ({ body }) => {
      const user = findByEmail(body?.email);
      if (!user?.isActive || user.password !== body?.password) throw new Refusal(401, 'Wrong email or password.');
      return sessionOf(user);
    },
    { open: true },
  );

  on(
    'POST',
    '/auth/forgot-password',
    ({ body }) => {
      const user = findByEmail(body?.email);
      // An unknown email gets the same answer as a known one, so the caller cannot tell which
      // accounts exist.
      if (user) {
        const token = randomUUID();
        // The map holds the same object as the user list, so the reset below changes the password
        // that login compares.
        resets.set(token, user);
        // The service sends this by mail.
        console.log(`sandbox: reset the password of ${user.email} at /reset-password/${token}`);
      }
      return { ok: true };
    },
    { open: true },
  );

  on(
    'POST',
    '/auth/reset-password',
    ({ body }) => {
      const user = resets.get(body?.token);
      if (!user) throw new Refusal(400, 'This reset link is no longer valid. Ask for a new one.');
      // This throws on a short password before the token is deleted, so the same link can be tried
      // again.
      user.password = acceptPassword(body.password);
      resets.delete(body.token);
      return { ok: true };
    },
    { open: true },
  );

  on('GET', '/auth/signup', () => signup, { open: true });

  on(
    'POST',
    '/auth/signup',
    ({ body }) => {
      if (!signup.open) throw new Refusal(403, 'New accounts are made by your administrator.');
      // The search ignores case, which keeps emails unique even when they differ only in capitals.
      if (findByEmail(body?.email)) throw new Refusal(409, 'There is already an account with this email.');
      if (!body?.email || !body.fullName) throw new Refusal(400, ['email and fullName should not be empty']);
      const user: SampleUser = {
        id: randomUUID(),
        email: String(body.email).trim(),
        role: 'SALES_AGENT',
        fullName: String(body.fullName).trim(),
        password: acceptPassword(body.password),
        isActive: true,
      };
      users.push(user);
      return sessionOf(user);
    },
    { open: true },
  );
};

function acceptPassword(password: unknown): string {
  if (typeof password === 'string' && password.length >= 6) return password;
  throw new Refusal(400, ['password must be at least 6 characters long']);
}

function sessionOf(user: SampleUser) {
  // The rest pattern copies all fields but the password, so a new secret field on the user must be
  // taken out here too.
  const { password: _, ...record } = user;
  return { token: issueToken(user), user: record };
}
