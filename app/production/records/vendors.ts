/** A supplier, outside press or job worker. */
export type Vendor = {
  id: string;
  name: string;
  phone?: string | null;
  email?: string | null;
  gstNumber?: string | null;
  address?: string | null;
  city?: string | null;
  state?: string | null;
};
