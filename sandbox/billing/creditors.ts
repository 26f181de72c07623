/*
 * Works out what is owed to vendors and what employees were paid, for a single listing route.
 * Nothing is stored: the figures are added up afresh from bills, payments and bank lines at each
 * request, so they follow changes made elsewhere to the same records.
 */
import type { CreditorEmployee, CreditorVendor, SundryCreditors } from '#app/billing/page/creditors/records.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { showBill, vendorBalance } from '#sandbox/business/books.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { StoredVendor } from '#sandbox/business/records.ts';
import { type StoredEmployee, sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import type { Family } from '#sandbox/service.ts';
import { BILLING_STAFF } from './invoices.ts';

/** Whom the business owes: its vendors and its employees. */
export const creditors: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const employees = store.use(sampleEmployees);

  on(
    'GET',
    '/billing/creditors',
    (): SundryCreditors => ({ vendors: business.vendors.map(showVendor), employees: employees.map(showEmployee) }),
    BILLING_STAFF,
  );

  function showVendor({ id, name, phone, gstNumber, isPress, isActive }: StoredVendor): CreditorVendor {
    const bills = business.purchaseBills.filter(({ vendorId }) => vendorId === id);
    const payments = business.vendorPayments.filter(({ vendorId }) => vendorId === id);
    // The total of a bill comes from showBill, while the balance below comes from vendorBalance.
    // The two are brought together in notesAdjusted.
    const totalBilled = round(sum(bills.map((bill) => showBill(business, bill).totalAmount)));
    const totalPaid = round(sum(payments.map(({ amount }) => amount)));
    const balanceDue = vendorBalance(business, id);
    // notesAdjusted is what remains unexplained by payments: 1000 billed, 600 paid and a balance
    // of 300 leave 100. onAccountPaid is the part of totalPaid that names no bill. A vendor
    // without the flags counts as active and as no press.
    return {
      vendorId: id,
      name,
      phone,
      gstNumber,
      isPress: isPress === true,
      isActive: isActive !== false,
      totalBilled,
      totalPaid,
      onAccountPaid: round(sum(payments.filter((paid) => !paid.purchaseBillId).map(({ amount }) => amount))),
      notesAdjusted: round(totalBilled - totalPaid - balanceDue),
      balanceDue,
    };
  }

  function showEmployee(employee: StoredEmployee): CreditorEmployee {
    const { id, fullName, status, designation, employeeCode, mobileNumber } = employee;
    // Only bank lines marked as this employee's salary count, so a debit that isn't matched yet is
    // missing from the sum.
    const pay = business.bankLines.filter(({ salaryOf }) => salaryOf?.payeeId === id);
    const salaryPaid = round(sum(pay.map(({ amount }) => amount)));
    return { employeeId: id, name: fullName, status, designation, employeeCode, phone: mobileNumber ?? '', salaryPaid };
  }
};
