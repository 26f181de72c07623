import type { StoredUser } from '#app/foundation/session/session.ts';

/** A login account, with its password as typed: these are samples. */
export type SampleUser = StoredUser & {
  password: string;
  /** Only who is active may sign in. */
  isActive: boolean;
  /** Of those who call customers. */
  phone?: string;
};

export const SAMPLE_PASSWORD = 'quenvale';
export const OWNER_EMAIL = 'owner@quenvale.test';
export const DESIGNATED_EMPLOYEE_EMAIL = 'designated@quenvale.test';

/** Reviewers of the daily report: one whose review is due, and one who let it lapse. */
export const REVIEWER_EMAIL = 'reviewer@quenvale.test';
export const LOCKED_REVIEWER_EMAIL = 'locked-reviewer@quenvale.test';

type Account = [email: string, role: string, fullName: string, phone?: string];

/** One user for each role, the owner, the designated employee, and two reviewers of the daily report. */
const ACCOUNTS = {
  asha: ['admin@quenvale.test', 'ADMIN', 'Asha Menon'],
  farhan: ['agent@quenvale.test', 'AGENT', 'Farhan Qureshi'],
  ritu: ['sales-agent@quenvale.test', 'SALES_AGENT', 'Ritu Sharma', '9819000003'],
  joseph: ['accounts@quenvale.test', 'ACCOUNTS', 'Joseph Dsouza'],
  gurpreet: ['production@quenvale.test', 'PRODUCTION', 'Gurpreet Singh'],
  lata: ['dispatch@quenvale.test', 'DISPATCH', 'Lata Pawar'],
  imran: ['inhouse@quenvale.test', 'INHOUSE', 'Imran Shaikh'],
  meera: ['designer@quenvale.test', 'DESIGNER', 'मीरा जोशी'],
  ivander: [OWNER_EMAIL, 'ADMIN', 'Ivander'],
  soreli: [DESIGNATED_EMPLOYEE_EMAIL, 'SALES_AGENT', 'Soreli Varnay', '9819000010'],
  kavita: [REVIEWER_EMAIL, 'ADMIN', 'Kavita Iyer'],
  rohan: [LOCKED_REVIEWER_EMAIL, 'ADMIN', 'Rohan Bhatt'],
} satisfies Record<string, Account>;

type SampleName = keyof typeof ACCOUNTS;

export function sampleUsers(): SampleUser[] {
  return (Object.keys(ACCOUNTS) as SampleName[]).map(sampleUser);
}

/** Whoever a sample record speaks of: `sampleUser('ritu').id`. */
export function sampleUser(name: SampleName): SampleUser {
  const [email, role, fullName, phone]: Account = ACCOUNTS[name];
  return {
    id: `user-${name}`,
    email,
    role,
    fullName,
    password: SAMPLE_PASSWORD,
    isActive: true,
    ...(phone && { phone }),
  };
}
