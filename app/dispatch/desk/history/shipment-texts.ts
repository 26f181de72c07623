import { formatWholeRupees } from '#app/dispatch/desk/card/order-texts.ts';
import type { ListedShipment } from './listed-shipment.ts';

export function amountText({ amount }: ListedShipment): string {
  return amount === null ? '—' : formatWholeRupees(amount);
}

/** What the courier collects. An empty text when it collects nothing. */
export function codText({ isCod, codAmount }: ListedShipment): string {
  return isCod ? `💰 ${codAmount ? formatWholeRupees(codAmount) : 'COD'}` : '';
}

export function trackingText({ trackingNumber, awbNumber }: ListedShipment): string {
  return trackingNumber || (awbNumber && `AWB: ${awbNumber}`);
}

/** The lorry receipt of a transport company, as it follows the name. */
export function lrText({ lrNumber }: ListedShipment): string {
  return lrNumber && ` · LR: ${lrNumber}`;
}
