/*
 * Keeps paper purchases and derives from them what paper each press should have. Purchases are
 * stored and can be changed until they are verified. Stock is not stored: each request for
 * transactions or statements merges purchases, printed sheets and manual counts into one list of
 * movements, sorts it by time and runs a balance over it. A changed purchase or sheet therefore
 * alters the later balances as well. What a client sends passes through readPurchase and readItem
 * before it reaches the stored list.
 */
import { randomUUID } from 'node:crypto';
import { PAPER_QUALITIES } from '#app/business/production/vocabularies.ts';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { addDays, indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import type { InvoiceReading } from '#app/production/paper-inventory/purchases/read-invoice.ts';
import type {
  PaperPurchaseItem,
  PaperPurchaseOrder,
  PaperTransaction,
  PressStatement,
} from '#app/production/paper-inventory/records.ts';
import { sum } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { StoredSheet } from '#sandbox/business/records.ts';
import { sampleVendors } from '#sandbox/business/samples-of-vendors.ts';
import { hasOwnerRights } from '#sandbox/frame/owner-powers.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { invoicePicture } from './invoice-picture.ts';

/**
 * A movement before its balance and the name of its press are known; listMovements adds both.
 * Sheets are signed: positive comes in, negative goes out.
 */
type PaperMovement = Omit<PaperTransaction, 'balanceAfter' | 'press'> & { pressId: string };

/** The newest first. */
export const samplePurchases = (): PaperPurchaseOrder[] => {
  // The id has to match that of the business's vendor, because statements pair movements with
  // presses by id. An unknown name gets an empty id.
  const vendor = (name: string) => {
    const found = sampleVendors().find((candidate) => candidate.name === name);
    return { id: found?.id ?? '', name };
  };
  const line = (
    [paperName, gsm, quality, sizeInches]: [string, number, string, string],
    [unit, unitQuantity, sheetsPerUnit]: [PaperPurchaseItem['unit'], number, number],
    ratePerUnit: number | null,
    press: string,
  ): PaperPurchaseItem => ({
    id: randomUUID(),
    paperName,
    gsm: String(gsm),
    quality,
    sizeInches,
    unit,
    unitQuantity,
    sheetsPerUnit,
    ratePerUnit,
    totalSheets: Math.round(unitQuantity * sheetsPerUnit),
    press: vendor(press),
  });
  const order = (
    number: number,
    daysAgo: number,
    items: PaperPurchaseItem[],
    more: Partial<PaperPurchaseOrder>,
  ): PaperPurchaseOrder => {
    // Lines without a rate count as 0. Order 1043 comes to 12 * 1145.5 + 16 * 1320 = 34,866, and
    // 650 for transport makes 35,516. Below, the sum is taken before the ||, so a total of 0
    // becomes null, as for order 1042.
    const paper = sum(items.map(({ unitQuantity, ratePerUnit }) => unitQuantity * (ratePerUnit ?? 0)));
    return {
      id: `paper-po-${number}`,
      poNumber: `PPO-${number}`,
      supplier: vendor('National Paper Mart'),
      invoiceNumber: '',
      invoiceImagePath: '',
      billDate: `${addDays(indiaToday(), -daysAgo)}T00:00:00.000Z`,
      createdAt: instant(daysAgo, 13),
      notes: '',
      transportCharges: 0,
      totalBillAmount: paper + (more.transportCharges ?? 0) || null,
      status: 'RECEIVED',
      isVerified: false,
      items,
      ...more,
    };
  };
  const maplitho70 = line(
    ['Maplitho 70 GSM 18x23', 70, 'MAPLITHO', '18x23'],
    ['REAM', 12, 500],
    1145.5,
    'Kohinoor Press',
  );
  const artCard = line(['Art Card 300 GSM 20x30', 300, 'ART_CARD', '20x30'], ['PACKET', 16, 125], 1320, 'Om Offset');
  const sticker = line(['Chromo Sticker 12x18', 130, 'STICKER', '12x18'], ['PACKET', 4, 100], 780, 'Om Offset');
  const bond100 = line(['Bond 100 GSM 18x23', 100, 'BOND', '18x23'], ['REAM', 1.5, 500], 1610, 'Om Offset');
  const bond85 = line(['Bond 85 GSM 17x27', 85, 'BOND', '17x27'], ['REAM', 2.5, 500], null, 'Kohinoor Press');
  return [
    order(1043, 2, [maplitho70, artCard], {
      invoiceNumber: 'NPM/4471',
      invoiceImagePath: 'uploads/invoices/npm-4471.svg',
      transportCharges: 650,
      notes: 'Two bundles came wet at one corner; the supplier knows.',
    }),
    order(1042, 6, [bond85], { supplier: null, status: 'DRAFT', billDate: '' }),
    order(1041, 17, [sticker, bond100], { invoiceNumber: 'NPM/4398', isVerified: true }),
  ];
};

/** What was missing when somebody counted. All else follows from the purchases and the sheets that were printed. */
const samplePaperCounts = (): PaperMovement[] => [
  {
    id: randomUUID(),
    createdAt: instant(3, 17),
    pressId: sampleVendors().find(({ name }) => name === 'Kohinoor Press')?.id ?? '',
    gsm: '85',
    quality: 'BOND',
    transactionType: 'ADJUSTMENT',
    sheets: -10,
    notes: 'Counted at the press',
  },
];

/** What is made out on every picture of an invoice. */
const INVOICE: InvoiceReading = {
  invoiceNumber: 'NPM/4502',
  items: [
    {
      paperName: 'Maplitho 80 GSM 23x36',
      gsm: 80,
      quality: 'MAPLITHO',
      sizeInches: '23x36',
      unit: 'REAM',
      unitQuantity: 5,
    },
    {
      paperName: 'Art Card 250 GSM 20x30',
      gsm: 250,
      quality: 'ART_CARD',
      sizeInches: '20x30',
      unit: 'PACKET',
      unitQuantity: 4,
      sheetsPerUnit: 125,
    },
  ],
};

/** Paper that is bought, and the accounts that the presses have of it. */
export const paperInventory: Family = (on, store) => {
  const { vendors, sheets } = store.use(sampleBusiness);
  const purchases = store.use(samplePurchases);
  const counts = store.use(samplePaperCounts);

  on('GET', '/paper-inventory/vendors', () => vendors);
  on('GET', '/paper-inventory/purchase-orders', () => purchases);

  on('POST', '/paper-inventory/purchase-orders', ({ body }) => {
    // One above the highest number so far, so the samples are followed by PPO-1044. An empty list
    // starts at PPO-1001.
    const number = 1 + Math.max(1000, ...purchases.map(({ poNumber }) => Number(poNumber.slice('PPO-'.length))));
    const order: PaperPurchaseOrder = {
      id: randomUUID(),
      poNumber: `PPO-${number}`,
      createdAt: new Date().toISOString(),
      status: 'RECEIVED',
      isVerified: false,
      ...readPurchase(body, vendors),
    };
    // Added at the front, since the list is sent as it stands, newest first. A body that
    // readPurchase refuses never gets here.
    purchases.unshift(order);
    return order;
  });

  on('PATCH', '/paper-inventory/purchase-orders/:id', ({ params, body }) => {
    const order = findOpen(params.id);
    // Replaces the whole content: a field that the body lacks is emptied, not kept, and the items
    // get new ids. Number, creation time and status stay.
    return Object.assign(order, readPurchase(body, vendors));
  });

  on('PATCH', '/paper-inventory/purchase-orders/:id/verify', ({ params, user }) => {
    if (!hasOwnerRights(user, store)) throw new Refusal(403, 'Only the owner verifies paper bills.');
    // findOpen refuses a verified purchase, so a second attempt gets 409, and so does any later
    // change.
    return Object.assign(findOpen(params.id), { isVerified: true });
  });

  on('POST', '/paper-inventory/extract-invoice', ({ form }): InvoiceReading => {
    const image = form?.get('invoice');
    if (!(image instanceof File)) throw new Refusal(400, 'Choose the picture of an invoice.');
    // A file of another type is not refused but answered with an error text and no items.
    return image.type.startsWith('image/') ? INVOICE : { items: [], error: `${image.name} is not a picture.` };
  });

  on('GET', '/paper-inventory/transactions', ({ query }) => {
    const pressId = query.get('pressId');
    // Filtering after the balances are computed does not falsify them, as each balance belongs to
    // a single press. The list arrives oldest first and leaves newest first.
    return listMovements()
      .filter((movement) => !pressId || movement.pressId === pressId)
      .map(({ pressId: _, ...movement }) => movement)
      .reverse();
  });

  on('GET', '/paper-inventory/statement', ({ query }) => {
    const pressId = query.get('pressId');
    const movements = listMovements();
    // Without a pressId the answer covers all presses, and also other vendors that have movements.
    // A press without any gets a statement of zeros.
    return vendors
      .filter(({ id, isPress }) => (pressId ? id === pressId : isPress || movements.some((one) => one.pressId === id)))
      .map((press) =>
        writeStatement(
          press,
          movements.filter((movement) => movement.pressId === press.id),
        ),
      );
  });

  on(
    'GET',
    '/uploads/invoices/:name',
    () => new Response(invoicePicture(), { headers: { 'Content-Type': 'image/svg+xml' } }),
    { open: true },
  );

  function findOpen(id: unknown): PaperPurchaseOrder {
    const order = purchases.find((candidate) => candidate.id === id);
    if (!order) throw new Refusal(404, 'This purchase no longer exists.');
    if (order.isVerified) throw new Refusal(409, `${order.poNumber} is verified and can't be changed.`);
    return order;
  }

  /** Every movement of paper, the oldest first, with what was left after it. */
  function listMovements(): (PaperTransaction & { pressId: string })[] {
    // A purchase counts from the time it was entered, not from its bill date, and each of its
    // lines goes to that line's own press.
    const bought = purchases.flatMap(({ createdAt, poNumber, items }) =>
      items.map(({ id, press, gsm, quality, totalSheets }) => ({
        id,
        createdAt,
        pressId: press.id,
        gsm,
        quality,
        transactionType: 'PURCHASE',
        sheets: totalSheets,
        notes: poNumber,
      })),
    );
    // One running balance for each press, GSM and quality. In the samples, 2.5 reams of Bond 85
    // add 1,250 sheets at Kohinoor Press, and the count of -10 leaves 1,240 if none is printed in
    // between.
    const balances = new Map<string, number>();
    // Sorting has to come before the balances, which build on the movement before. Comparing as
    // text gives the order of time because the timestamps share one ISO format.
    return [...bought, ...sheets.flatMap(paperOfSheet), ...counts]
      .sort((a, b) => a.createdAt.localeCompare(b.createdAt))
      .map((movement) => {
        const paper = [movement.pressId, movement.gsm, movement.quality].join();
        const balanceAfter = (balances.get(paper) ?? 0) + movement.sheets;
        balances.set(paper, balanceAfter);
        const name = vendors.find(({ id }) => id === movement.pressId)?.name ?? '';
        return { ...movement, press: { name }, balanceAfter };
      });
  }
};

/** A press takes the paper of a sheet from its stock when it prints it. */
function paperOfSheet(sheet: StoredSheet): PaperMovement[] {
  // Takes the first move to PRINTING for the time, but the last vendor named for that stage as the
  // press. While either is missing, the sheet has used no paper.
  const printed = sheet.moves.find(({ status }) => status === 'PRINTING');
  const press = sheet.stageVendors.findLast(({ stage }) => stage === 'PRINTING');
  if (!printed || !press) return [];
  // The number actually printed goes before the planned quantity, even when it is 0.
  return [
    {
      id: printed.id,
      createdAt: printed.movedAt,
      pressId: press.vendorId,
      gsm: String(sheet.gsm),
      quality: sheet.quality,
      transactionType: 'PRINTING_DEDUCTION',
      sheets: -(sheet.actualPrintedQuantity ?? sheet.quantity),
      notes: `Sheet ${sheet.sheetNo.replace(/^Sheet No:\s*/, '')}`,
    },
  ];
}

function writeStatement(press: Vendor, movements: PaperTransaction[]): PressStatement {
  // Without a type it adds up all movements with their signs, which gives the balance. Adjustments
  // thus count in the balance but neither as bought nor as used: 1,250 bought and -10 adjusted
  // show 1,250, 0 and 1,240, or 2.48 reams.
  const total = (list: PaperTransaction[], type?: string) =>
    sum(list.map(({ transactionType, sheets }) => (!type || transactionType === type ? sheets : 0)));
  // The size is no part of the key, so sheets of different sizes share a line if GSM and quality
  // agree.
  const papers = Map.groupBy(movements, ({ gsm, quality }) => `${gsm} ${quality}`);
  return {
    pressId: press.id,
    pressName: press.name,
    pressPhone: press.phone ?? '',
    totalSheets: total(movements),
    totalBoughtSheets: total(movements, 'PURCHASE'),
    totalUsedSheets: Math.abs(total(movements, 'PRINTING_DEDUCTION')),
    items: [...papers.values()].map((ofPaper) => ({
      gsm: ofPaper[0]?.gsm ?? '',
      quality: ofPaper[0]?.quality ?? '',
      boughtSheets: total(ofPaper, 'PURCHASE'),
      usedSheets: Math.abs(total(ofPaper, 'PRINTING_DEDUCTION')),
      balanceSheets: total(ofPaper),
      balanceReams: (total(ofPaper) / 500).toFixed(2),
    })),
  };
}

/** A purchase comes whole: what it lacks is empty from then on. */
// biome-ignore lint/suspicious/noExplicitAny: what a client sends has no type.
function readPurchase(body: any, vendors: Vendor[]) {
  const { billDate } = body ?? {};
  // An absent or empty date passes both checks, since comparing undefined or '' with a day is
  // false, and is stored as ''.
  if (billDate && indiaDay(billDate) !== billDate) throw new Refusal(400, 'The bill date is not a date.');
  if (billDate > indiaToday()) throw new Refusal(400, 'The bill date is in the future.');
  // An unknown supplier is not refused but stored as null, unlike an unknown press.
  const supplier = vendors.find(({ id }) => id === body?.supplierId);
  const items: PaperPurchaseItem[] = Array.isArray(body?.items)
    ? // biome-ignore lint/suspicious/noExplicitAny: what a client sends has no type.
      body.items.map((item: any) => readItem(item, vendors))
    : [];
  // Also stops a missing body, which yields no items, so the fields below can be read without
  // optional chaining.
  if (items.length === 0) throw new Refusal(400, 'A purchase needs at least one paper.');
  return {
    supplier: supplier ? { id: supplier.id, name: supplier.name } : null,
    invoiceNumber: String(body.invoiceNumber ?? ''),
    invoiceImagePath: String(body.invoiceImagePath ?? ''),
    billDate: billDate ? `${billDate}T00:00:00.000Z` : '',
    notes: String(body.notes ?? ''),
    transportCharges: Number(body.transportCharges ?? 0),
    totalBillAmount: body.totalBillAmount ?? null,
    items,
  };
}

// biome-ignore lint/suspicious/noExplicitAny: what a client sends has no type.
function readItem(item: any, vendors: Vendor[]): PaperPurchaseItem {
  const press = vendors.find(({ id }) => id === item?.pressId);
  if (!press) throw new Refusal(400, `Choose a press for ${item?.paperName}.`);
  // Looks at own keys only, so an inherited name such as 'toString' is no quality.
  if (!Object.hasOwn(PAPER_QUALITIES, item.quality)) throw new Refusal(400, 'This is no kind of paper.');
  // Gathers all faults so that one refusal can name them together. The comparison also fails for a
  // missing number, as undefined > 0 is false.
  const faults = [
    item.gsm > 0 ? '' : 'The GSM must be above 0.',
    item.unitQuantity > 0 ? '' : 'The quantity must be above 0.',
    item.sheetsPerUnit > 0 ? '' : 'The sheets per packet must be above 0.',
  ].filter(Boolean);
  if (faults.length > 0) throw new Refusal(400, faults);
  // Any unit but PACKET becomes REAM. The sheets are computed here, not taken from the client: 1.5
  // reams of 500 make 750.
  return {
    id: randomUUID(),
    paperName: String(item.paperName),
    gsm: String(item.gsm),
    quality: item.quality,
    sizeInches: String(item.sizeInches ?? ''),
    unit: item.unit === 'PACKET' ? 'PACKET' : 'REAM',
    unitQuantity: item.unitQuantity,
    sheetsPerUnit: item.sheetsPerUnit,
    ratePerUnit: item.ratePerUnit ?? null,
    totalSheets: Math.round(item.unitQuantity * item.sheetsPerUnit),
    press: { id: press.id, name: press.name },
  };
}
