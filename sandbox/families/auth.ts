/*
 * Signs users in, resets forgotten passwords and opens new accounts. The handlers share the user
 * list, the signup switch and the pending resets, all taken from the store. A reset takes two
 * calls: the first files a token for the user, the second trades it for a new password. Login and
 * signup both end in `sessionOf`.
 */
import { randomUUID } from 'node:crypto';
import { type Family, Refusal } from '#sandbox/sandbox.ts';
import { issueToken } from '#sandbox/tokens.ts';
import { type SampleUser, sampleUsers } from '#sandbox/users.ts';

const sampleSignup = () => ({ open: true });
const sampleResets = () => new Map<string, SampleUser>();

export const auth: Family = (on, store) => {
  const users = store.use(sampleUsers);
  const signup = store.use(sampleSignup);
  const resets = store.use(sampleResets);
  const findByEmail = (email: unknown) =>
    users.find((user) => user.email.toLowerCase() === String(email).trim().toLowerCase());

  on(
    'POST',
    '/auth/login',
    ({ body }) => {
      const user = findByEmail(body?.email);
      // One message covers both an unknown email and a wrong password, so the answer doesn't tell
      // which it was.
      if (!user || user.password !== body?.password) throw new Refusal(401, 'Wrong email or password.');
      return sessionOf(user);
    },
    { open: true },
  );

  on(
    'POST',
    '/auth/forgot-password',
    ({ body }) => {
      const user = findByEmail(body?.email);
      if (user) {
        const token = randomUUID();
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
      // A password of 5 characters is refused, 6 pass. The token is deleted only after the change,
      // so a refused password can be corrected with the same link.
      if (String(body.password).length < 6) throw new Refusal(400, ['password must be longer than 5 characters']);
      user.password = body.password;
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
      if (findByEmail(body?.email)) throw new Refusal(409, 'There is already an account with this email.');
      const user: SampleUser = {
        id: `user-${users.length + 1}`,
        email: String(body.email).trim(),
        role: 'SALES_AGENT',
        fullName: String(body.fullName).trim(),
        password: String(body.password),
      };
      users.push(user);
      return sessionOf(user);
    },
    { open: true },
  );
};

function sessionOf(user: SampleUser) {
  // Takes the password out before the record goes into the answer.
  const { password: _, ...record } = user;
  return { token: issueToken(user), user: record };
}
