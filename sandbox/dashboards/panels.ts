/*
 * Serves two panels: customers with a birthday near today, and parcels that are not picked up, on
 * their way back or stuck. Both are worked out from the stored records on each request. Days are
 * text with the year first, so comparing and sorting them as strings follows the calendar.
 */
import type { Birthday, CustomerBirthdays } from '#app/dashboards/dashboard/panels/customer-birthdays-panel.tsx';
import type { ParcelReport, ParcelReportRow } from '#app/dashboards/dashboard/panels/parcel-report.ts';
import { addDays, daysBetween, indiaDay, indiaToday, weekdayOf } from '#app/foundation/text/dates.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { showShipment } from '#sandbox/dispatch/shipments.ts';
import type { Family } from '#sandbox/service.ts';

/**
 * The check is strictly greater, so a parcel in transit for 7 days is still fine and one of 8 days
 * is stuck. The answer carries the number too, so the panel can name the same limit.
 */
const STUCK_AFTER_DAYS = 7;

/** Whose birthday it is, and which parcels somebody should look after. */
export const dashboardPanels: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  on('GET', '/dashboard/customer-birthdays', (): CustomerBirthdays => {
    // The start of the week needs the days since Monday. With Sunday as 0, adding 6 and taking the
    // rest of 7 gives 0 for Monday, 2 for Wednesday and 6 for Sunday.
    const today = indiaToday();
    // From Monday on.
    const weekStart = addDays(today, -((weekdayOf(today) + 6) % 7));
    const weekEnd = addDays(weekStart, 6);
    const people = business.customers
      .flatMap((customer): Birthday[] => {
        const born = customer.dateOfBirth?.slice(0, 10);
        if (!born) return [];
        // A week can reach into the next year.
        const years = [...new Set([weekStart, today, weekEnd].map((day) => day.slice(0, 4)))];
        // What is left of the birth date is month and day, put behind each year the week touches.
        // In a week from 29 December to 4 January, a birthday on 2 January is thus found in the
        // new year while today is still in the old one.
        const days = years.map((year) => year + born.slice(4));
        const birthdayThisYear =
          days.find((day) => day >= weekStart && day <= weekEnd) ?? today.slice(0, 4) + born.slice(4);
        // The age follows the year chosen above, so a January birthday seen in December already
        // counts with the new year.
        return [
          {
            customerId: customer.id,
            name: customer.contactPerson,
            businessName: customer.businessName,
            customerCode: customer.id.replace('customer-', 'C-'),
            phone: customer.phone || null,
            birthdayThisYear,
            isToday: birthdayThisYear === today,
            turningAge: Number(birthdayThisYear.slice(0, 4)) - Number(born.slice(0, 4)),
          },
        ];
      })
      .sort((one, other) => one.birthdayThisYear.localeCompare(other.birthdayThisYear));
    // The lists overlap: somebody with a birthday today is in the week and the month as well.
    // Filtering keeps the order sorted above.
    return {
      todayList: people.filter(({ isToday }) => isToday),
      thisWeek: people.filter(({ birthdayThisYear: day }) => day >= weekStart && day <= weekEnd),
      thisMonth: people.filter(({ birthdayThisYear: day }) => day.startsWith(today.slice(0, 7))),
      weekStart,
      weekEnd,
    };
  });

  on(
    'GET',
    '/dispatch/parcel-report',
    (): ParcelReport => {
      const rows = business.shipments
        .filter(({ status }) => status !== 'DELIVERED')
        .map((stored): ParcelReportRow & { status: string } => {
          const shipment = showShipment(business, stored);
          return {
            shipmentId: stored.id,
            orderNo: shipment.orderNo ?? null,
            customerName: shipment.customerName ?? null,
            customerPhone: shipment.customerPhone ?? null,
            carrierName: stored.carrierName ?? null,
            awbNumber: stored.awbNumber ?? null,
            ageDays: daysBetween(indiaDay(stored.dispatchDate), indiaToday()),
            bookedAt: String(stored.dispatchDate),
            parcelStatus: stored.parcelStatus ?? null,
            courierTracked: stored.dispatchType === 'COURIER',
            rtoReason: stored.rtoReason || null,
            status: String(stored.status),
          };
        });
      // A parcel without a parcel status is not returning. The other two lists leave out returning
      // parcels, so none appears in two lists, and one that is back already, RTO_DELIVERED,
      // appears in none.
      const isReturning = ({ parcelStatus }: ParcelReportRow) => parcelStatus?.startsWith('RTO') ?? false;
      return {
        lookbackDays: 60,
        stuckAfterDays: STUCK_AFTER_DAYS,
        notPicked: rows.filter((row) => row.status === 'PACKED' && !isReturning(row)),
        rto: rows.filter((row) => isReturning(row) && row.parcelStatus !== 'RTO_DELIVERED'),
        stuck: rows.filter((row) => row.status === 'IN_TRANSIT' && !isReturning(row) && row.ageDays > STUCK_AFTER_DAYS),
      };
    },
    { roles: ['ADMIN', 'DISPATCH'] },
  );
};
