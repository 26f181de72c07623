import type { StoredUser } from '#app/foundation/session/session.ts';

/** A login account, with its password as typed: these are samples. */
export type SampleUser = StoredUser & {
  password: string;
  /** Of those who call customers. */
  phone?: string;
};

export const SAMPLE_PASSWORD = 'quenvale';
export const OWNER_EMAIL = 'owner@quenvale.test';
export const DESIGNATED_EMPLOYEE_EMAIL = 'designated@quenvale.test';

/** Reviewers of the daily report: one whose review is due, and one who let it lapse. */
export const REVIEWER_EMAIL = 'reviewer@quenvale.test';
export const LOCKED_REVIEWER_EMAIL = 'locked-reviewer@quenvale.test';

/** One user for each role, the owner, the designated employee, and two reviewers of the daily report. */
export function sampleUsers(): SampleUser[] {
  const people: [email: string, role: string, fullName: string][] = [
    ['admin@quenvale.test', 'ADMIN', 'Asha Menon'],
    ['agent@quenvale.test', 'AGENT', 'Farhan Qureshi'],
    ['sales-agent@quenvale.test', 'SALES_AGENT', 'Ritu Sharma'],
    ['accounts@quenvale.test', 'ACCOUNTS', 'Joseph Dsouza'],
    ['production@quenvale.test', 'PRODUCTION', 'Gurpreet Singh'],
    ['dispatch@quenvale.test', 'DISPATCH', 'Lata Pawar'],
    ['inhouse@quenvale.test', 'INHOUSE', 'Imran Shaikh'],
    ['designer@quenvale.test', 'DESIGNER', 'मीरा जोशी'],
    [OWNER_EMAIL, 'ADMIN', 'Vikram Rao'],
    [DESIGNATED_EMPLOYEE_EMAIL, 'SALES_AGENT', 'Soreli Varnay'],
    [REVIEWER_EMAIL, 'ADMIN', 'Kavita Iyer'],
    [LOCKED_REVIEWER_EMAIL, 'ADMIN', 'Rohan Bhatt'],
  ];
  return people.map(([email, role, fullName], index) => ({
    id: `user-${index + 1}`,
    email,
    role,
    fullName,
    password: SAMPLE_PASSWORD,
    ...(role === 'SALES_AGENT' && { phone: `98190${String(index + 1).padStart(5, '0')}` }),
  }));
}
