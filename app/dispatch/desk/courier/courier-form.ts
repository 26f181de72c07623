import type { AddressOverride, FshipB2BDocs } from '#app/business/parcels/bookings.ts';
import type { Quote } from '#app/business/parcels/courier-rates.ts';
import type { TypedCod } from './cod.ts';
import type { BoxRow } from './package-boxes.ts';

/** The courier section of a card. Numbers are texts as typed. */
export type CourierForm = {
  /** A warehouse, or `TYPED_PICKUP`; empty for the first that the carrier may pick up from. */
  pickupId: string;
  pickupName: string;
  pickupPincode: string;
  /** Kilos; empty for what the items weigh. */
  weight: string;
  /** One of `CARRIER_CODES`. */
  carrier: string;
  isMultiBox: boolean;
  /** None until somebody asks for boxes. */
  boxes: readonly BoxRow[];
  goesElsewhere: boolean;
  otherAddress: AddressOverride;
  /** Null until somebody types another sum than what is owed. */
  cod: TypedCod | null;
  quotes: Quotes | null;
  documents: FshipB2BDocs;
};

/** What was quoted last. */
export type Quotes = {
  /** What the parcel weighed then: see `parcelWeight`. */
  weightKg: number;
  rates: readonly Quote[];
  warning: string;
  /** One of `rates`; none only when there are none. */
  chosen: Quote | undefined;
};

export function newCourierForm(): CourierForm {
  return {
    pickupId: '',
    pickupName: '',
    pickupPincode: '',
    weight: '',
    carrier: '',
    isMultiBox: false,
    boxes: [],
    goesElsewhere: false,
    otherAddress: { receiverName: '', receiverPhone: '', address: '', city: '', state: '', pincode: '' },
    cod: null,
    quotes: null,
    documents: { ewayBillNumber: '' },
  };
}
