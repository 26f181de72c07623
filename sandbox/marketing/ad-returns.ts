/*
 * Sets what was spent on advertising each month against the contacts, sales and profit of that
 * month. Everything but the spending is worked out anew at each request from the business, the
 * commission books and the users, so an edited amount shows at once in all ratios. Months are
 * named by text such as "2027-03", which is both the key of the spending and the start of the days
 * matched to it. The routes read months, list a month's contacts, save the spending and import
 * contacts from a CSV file.
 */
import { addMonths, formatDate, indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import type { AdSpend, ProviderContactsImportResult, RoiContact, RoiMonth } from '#app/marketing/broadcasts/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { commissionBooks } from '#sandbox/business/commission-books.ts';
import { earningsIn, orderCost, revenueOf, soldIn } from '#sandbox/business/earnings.ts';
import { contactsReader, uploadedFile } from '#sandbox/sales/compliance-imports.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';

/** By month. Nothing is entered for this one yet. */
const sampleAdSpend = () =>
  new Map<string, AdSpend>([
    [monthsAgo(1), { metaAdSpend: 14_000, aisensySpend: 4500 }],
    [monthsAgo(2), { metaAdSpend: 11_250, aisensySpend: 3900 }],
  ]);

/** What the advertising of each month cost and brought. The owner's dashboard shows the same. */
export function adMonths(store: Store) {
  const books = commissionBooks(store);
  const business = store.use(sampleBusiness);
  const users = store.use(sampleUsers);
  const spending = store.use(sampleAdSpend);

  // The samples' contacts and customers have no phone in common, so the first of a month count as its customers.
  const contactsOf = (month: string): RoiContact[] =>
    business.importedContacts
      .filter(({ createdOnAt }) => indiaDay(createdOnAt).startsWith(month))
      .map(({ id, name, phone, tagRaw, agentId, createdOnAt, lastActiveAt }, index) => ({
        id,
        name,
        phone,
        tagRaw,
        agentName: users.find((user) => user.id === agentId)?.fullName ?? null,
        createdOnAt,
        lastActiveAt,
        converted: index < soldIn(business, month).length,
      }));

  const showMonth = (month: string): RoiMonth => {
    const spend = spending.get(month) ?? { metaAdSpend: 0, aisensySpend: 0 };
    const contacts = contactsOf(month);
    // This is the smaller of the month's contacts and its sold orders: 30 contacts and 12 orders
    // give 12 converted, and 5 contacts with 12 orders give 5.
    const converted = contacts.filter((contact) => contact.converted).length;
    // A month without converted contacts shows no sale and no profit, even if orders were sold in
    // it.
    const sold = converted > 0 ? soldIn(business, month) : [];
    const [sale, profit] = [revenueOf(sold), converted > 0 ? earningsIn(books, month).net : 0];
    const totalSpend = spend.metaAdSpend + spend.aisensySpend;
    // Without spending there is no ratio, so null is given instead of a division by 0. With 14,000
    // and 4,500 spent, a sale of 74,000 comes to 4.
    const perRupee = (amount: number) => (totalSpend ? round(amount / totalSpend) : null);
    return {
      ...spend,
      monthKey: month,
      label: formatDate(`${month}-01`, 'month year'),
      totalSpend,
      contactsCreated: contacts.length,
      convertedCustomers: converted,
      conversionRatioPct: contacts.length ? round((converted / contacts.length) * 100) : 0,
      totalSale: sale,
      totalProfit: profit,
      ordersMissingCost: sold.filter((order) => orderCost(order, books.products) === null).length,
      roiVsSaleX: perRupee(sale),
      roiVsProfitX: perRupee(profit),
      costPerConversion: totalSpend && converted ? round(totalSpend / converted) : null,
    };
  };

  return {
    contactsOf,
    /** This one first. */
    months: (count: number) => Array.from({ length: count }, (_, ago) => showMonth(monthsAgo(ago))),
    // Replaces both amounts of the month and returns it worked out again, so the caller needs no
    // second request.
    setSpend: (month: string, spend: AdSpend): RoiMonth => {
      spending.set(month, spend);
      return showMonth(month);
    },
  };
}

/** The marketing desk's side of it. */
export const adReturns: Family = (on, store) => {
  const ads = adMonths(store);
  const takeContacts = contactsReader(store);

  // A missing, zero or unreadable count means 12 months.
  on('GET', '/marketing/roi/months', ({ query }) => ads.months(Number(query.get('count')) || 12));

  on('GET', '/marketing/roi/months/:month/contacts', ({ params }) => ads.contactsOf(params.month ?? ''));

  on('PATCH', '/marketing/roi/months/:month/spend', ({ params, body }) => {
    const { metaAdSpend, aisensySpend } = body ?? {};
    // A missing amount is refused too, as undefined >= 0 is false.
    if (!(metaAdSpend >= 0 && aisensySpend >= 0)) throw new Refusal(400, 'What was spent is a number, 0 or more.');
    return ads.setSpend(params.month ?? '', { metaAdSpend, aisensySpend });
  });

  on('POST', '/marketing/roi/contacts/import', async ({ form }): Promise<ProviderContactsImportResult> => {
    const { rowsFound, dated, created, updated } = takeContacts(await uploadedFile(form, '.csv').text());
    return { rowsFound, rowsWithCreatedOnAt: dated, created, updated };
  });
};

function monthsAgo(count: number): string {
  // Steps back from the first of the month, a day that every month has; from the 31st, a shorter
  // month would have no such day. In March, a count of 2 gives January.
  return addMonths(`${indiaToday().slice(0, 7)}-01`, -count).slice(0, 7);
}
