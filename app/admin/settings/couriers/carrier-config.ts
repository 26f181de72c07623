/** The business's accounts with the courier platforms, as GET /carrier-config answers. Secrets never come back. */

export const ACTIVE_CARRIERS = [
  { value: 'shiprocket', label: 'Shiprocket' },
  { value: 'bigship', label: 'BigShip' },
  { value: 'fship', label: 'Fship' },
] as const;

export type ActiveCarrier = (typeof ACTIVE_CARRIERS)[number]['value'];

type FshipPickupAddress = { id: number; name: string; pincode: string };

export type CarrierConfig = {
  activeCarrier: ActiveCarrier;
  bigship: {
    isConfigured: boolean;
    username: string;
    pickupWarehouseId: number | null;
    returnWarehouseId: number | null;
    /** When the service's present access runs out. */
    tokenExpiresAt: string | null;
  };
  shiprocket: { isConfigured: boolean; email: string; pickupLocation: string; pickupPincode: string };
  fship: {
    isConfigured: boolean;
    pickupPincode: string;
    /** Used when none of the others is chosen. */
    pickupAddressId: number | null;
    pickupAddresses: FshipPickupAddress[];
  };
};

export type BigshipWarehouse = {
  bigshipWarehouseId: number;
  name: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
  contactPerson: string;
  phone: string;
  isActive: boolean;
};

export type BigshipTestResult = {
  ok: boolean;
  message: string;
  /** Rupees. */
  walletBalance?: number | null;
  tokenExpiresAt?: string | null;
};

/** Where BigShip's interface answers, and who gives out its access keys. Stand-ins until the real ones are known. */
export const BIGSHIP_API_HOST = 'api.bigship.example';
export const BIGSHIP_SUPPORT_EMAIL = 'support@bigship.example';
