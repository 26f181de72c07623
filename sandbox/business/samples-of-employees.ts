/** Who is paid by the month. The owner isn't: he takes what he takes. */
export type StoredEmployee = {
  id: string;
  /** The login account, if there is one. */
  userId: string | null;
  fullName: string;
  designation: string;
  monthlySalary: number;
  employeeCode: string;
  phone: string;
  /** "ACTIVE", or why there is no work from this person now. */
  status: string;
};

/** Suresh Kamble is away until his arm has healed, and has no phone. */
export const sampleEmployees = (): StoredEmployee[] => [
  {
    id: 'employee-1',
    userId: 'user-5',
    fullName: 'Gurpreet Singh',
    designation: 'Production Manager',
    monthlySalary: 28_500,
    employeeCode: 'E-01',
    phone: '9820012001',
    status: 'ACTIVE',
  },
  {
    id: 'employee-2',
    userId: 'user-6',
    fullName: 'Lata Pawar',
    designation: 'Dispatch',
    monthlySalary: 24_000,
    employeeCode: 'E-02',
    phone: '9820012002',
    status: 'ACTIVE',
  },
  {
    id: 'employee-3',
    userId: 'user-4',
    fullName: 'Joseph Dsouza',
    designation: 'Accountant',
    monthlySalary: 35_000,
    employeeCode: 'E-03',
    phone: '9820012003',
    status: 'ACTIVE',
  },
  {
    id: 'employee-4',
    userId: null,
    fullName: 'Suresh Kamble',
    designation: 'Helper',
    monthlySalary: 15_000,
    employeeCode: 'E-04',
    phone: '',
    status: 'ON_SICK_LEAVE',
  },
];
