import type { CourierRate } from './carriers.ts';

/** What a courier is booked with. */

/** Boxes of one size and weight: centimetres, and kilos for each box. All of it is above 0. */
export type PackageBox = {
  noOfBoxes: number;
  length: number;
  breadth: number;
  height: number;
  weight: number;
};

/** Where the items of one booking go instead of to the customer. */
export type AddressOverride = {
  /** The customer when empty. */
  receiverName: string;
  receiverPhone: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
};

export type PdfAttachment = {
  fileName: string;
  /** The whole file as a data URL. */
  base64: string;
};

/** The papers of a freight booking. Without an invoice the service attaches one of its own. */
export type FshipB2BDocs = {
  ewayBillNumber: string;
  invoicePdf?: PdfAttachment;
  ewayBillPdf?: PdfAttachment;
};

/** The body of POST /dispatch/book. */
export type CourierBooking = {
  orderId: string;
  itemIds: string[];
  rateId: string;
  /** As it was quoted, with all that it carried. */
  selectedQuote: CourierRate;
  isCod: boolean;
  codAmount?: number;
  /** "CUSTOM" for a typed pickup. */
  warehouseId?: string;
  pickupName?: string;
  pickupLocation?: string;
  pickupPincode?: string;
  weightKgOverride?: number;
  packageBoxes?: PackageBox[];
  /** For an address whose city the courier didn't know. */
  manualShippingCity?: string;
  addressOverride?: AddressOverride;
  fshipB2BDocs?: FshipB2BDocs;
};

/** The answer of POST /dispatch/book. */
export type CourierBookingResult = {
  shipmentNumber: string;
  /** None while the courier hasn't assigned one. */
  awbNumber?: string | null;
  carrierName: string;
  /** A PDF. */
  labelUrl?: string | null;
  /** To be shown after a good booking. */
  courierNotice?: string | null;
  /** The shipment was recorded, but the courier didn't confirm it. */
  courierBookingWarning?: string | null;
};
