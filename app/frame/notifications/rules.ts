import type { BellTab, Notification, ProductBox } from './records.ts';

/** Only admins choose between lists; the designated employee works for the business's own build. */
export function tabsFor(userRole: string, isCustomBrand: boolean): BellTab[] {
  if (userRole !== 'ADMIN') return [];
  return isCustomBrand ? ['mine', 'admin'] : ['mine', 'admin', 'soreli'];
}

/** "59m ago", "1h ago", "2d ago": whole units, rounded down. A device whose clock runs late reads "0m ago". */
export function ageText(createdAt: string, now: number): string {
  const minutes = Math.max(0, Math.floor((now - Date.parse(createdAt)) / 60_000));
  if (Number.isNaN(minutes)) return '';
  if (minutes < 60) return `${minutes}m ago`;
  const hours = Math.floor(minutes / 60);
  return hours < 24 ? `${hours}h ago` : `${Math.floor(hours / 24)}d ago`;
}

/** Where the production board shows what the notification is about, or null when it is about none of its records. */
export function productionAddress({ type, orderNo, itemId, sheetId }: Notification): string | null {
  if (!orderNo && !itemId && !sheetId) return null;
  const query = new URLSearchParams({ tab: productionTab(type) });
  if (orderNo) query.set('order', orderNo);
  return `/production?${query}`;
}

function productionTab(type: string): string {
  if (type.includes('CLUBBING')) return 'clubbing';
  if (type.includes('SHEET')) return 'sheets';
  return type.includes('INHOUSE') ? 'inhouse' : 'all';
}

export function productBoxes({ productItems, productDetails }: Notification): ProductBox[] {
  if (productItems?.length) return productItems;
  return productDetails ? [productDetails] : [];
}
