import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';

/** Whom the business owes, with every figure as the service works it out. */
export type SundryCreditors = { vendors: CreditorVendor[]; employees: CreditorEmployee[] };

export type CreditorVendor = {
  vendorId: string;
  name: string;
  phone?: string | null;
  gstNumber?: string | null;
  isPress: boolean;
  /** False for one that is no longer in use. */
  isActive: boolean;
  totalBilled: number;
  /** With what was paid on account. */
  totalPaid: number;
  /** The part of it that was paid without a bill. */
  onAccountPaid: number;
  /** What credit and debit notes have taken off the balance. */
  notesAdjusted: number;
  /** Below 0 when the business has paid in advance. */
  balanceDue: number;
};

export type CreditorEmployee = {
  /** Some have none. */
  employeeId?: string;
  name: string;
  /** "ACTIVE" for a current employee. */
  status: string;
  designation?: string | null;
  employeeCode?: string | null;
  phone?: string | null;
  salaryPaid: number;
};

/** The lists as their types say, whatever the service left out. */
export function readCreditors({ vendors, employees }: SundryCreditors): SundryCreditors {
  return {
    vendors: readRecords(vendors).map((vendor) => ({
      vendorId: readText(vendor.vendorId),
      name: readText(vendor.name),
      phone: readText(vendor.phone),
      gstNumber: readText(vendor.gstNumber),
      isPress: vendor.isPress === true,
      isActive: vendor.isActive !== false,
      totalBilled: readAmount(vendor.totalBilled) ?? 0,
      totalPaid: readAmount(vendor.totalPaid) ?? 0,
      onAccountPaid: readAmount(vendor.onAccountPaid) ?? 0,
      notesAdjusted: readAmount(vendor.notesAdjusted) ?? 0,
      balanceDue: readAmount(vendor.balanceDue) ?? 0,
    })),
    employees: readRecords(employees).map((employee, index) => ({
      // Without one of their own they are told apart by their place.
      employeeId: readText(employee.employeeId) || `place-${index}`,
      name: readText(employee.name),
      status: readText(employee.status),
      designation: readText(employee.designation),
      employeeCode: readText(employee.employeeCode),
      phone: readText(employee.phone),
      salaryPaid: readAmount(employee.salaryPaid) ?? 0,
    })),
  };
}
