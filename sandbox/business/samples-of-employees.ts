/** Who is paid by the month. The owner isn't: he takes what he takes. */
export type StoredEmployee = {
  id: string;
  /** The login account, if there is one. */
  userId: string | null;
  fullName: string;
  designation: string;
  monthlySalary: number;
};

export const sampleEmployees = (): StoredEmployee[] => [
  {
    id: 'employee-1',
    userId: 'user-5',
    fullName: 'Gurpreet Singh',
    designation: 'Production Manager',
    monthlySalary: 28_500,
  },
  { id: 'employee-2', userId: 'user-6', fullName: 'Lata Pawar', designation: 'Dispatch', monthlySalary: 24_000 },
  { id: 'employee-3', userId: 'user-4', fullName: 'Joseph Dsouza', designation: 'Accountant', monthlySalary: 35_000 },
  { id: 'employee-4', userId: null, fullName: 'Suresh Kamble', designation: 'Helper', monthlySalary: 15_000 },
];
