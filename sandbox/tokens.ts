import { createHmac } from 'node:crypto';
import type { SampleUser } from './users.ts';

// Not a secret: it signs sample sessions on this machine, and they outlive a restart.
const SIGNING_KEY = 'sandbox';

/** A JSON Web Token for the user, as the service issues them. */
export function issueToken({ id, email, role, fullName }: SampleUser): string {
  const content = [
    { alg: 'HS256', typ: 'JWT' },
    { sub: id, email, role, fullName },
  ]
    .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
    .join('.');
  return `${content}.${sign(content)}`;
}

/** The user of an `Authorization` header, or null when it names none. */
export function readToken(authorization: string | undefined, users: SampleUser[]): SampleUser | null {
  const [header, payload, signature] = authorization?.replace(/^Bearer /, '').split('.') ?? [];
  if (!payload || signature !== sign(`${header}.${payload}`)) return null;
  const { sub } = JSON.parse(Buffer.from(payload, 'base64url').toString('utf8'));
  return users.find((user) => user.id === sub && user.isActive) ?? null;
}

function sign(content: string): string {
  return createHmac('sha256', SIGNING_KEY).update(content).digest('base64url');
}
