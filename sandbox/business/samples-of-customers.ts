import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import type { StoredCustomer } from './records.ts';

const NAMES = [
  'Sharma Sweets',
  'Lotus Dental Care',
  'Patel & Sons Jewellers',
  'Sunrise Coaching Classes',
  'Green Leaf Pharmacy',
  'Anand Tiffin Centre',
  'Mehta Textiles',
  'Café Marigold',
  'Royal Tailors',
  'Om Sai Travels',
  'Bharat Electricals',
  'Little Stars Playschool',
  'Kaveri Silks',
  'Dr. Rao Eye Clinic',
  'Verma Book Depot',
  'Spice Route Kitchen',
  'Shree Ganesh Caterers',
  'Blue Lagoon Resort',
  'Naidu Hardware',
  'Pooja Beauty Parlour',
  'Singh Motors',
  'Crystal Opticians',
  'Heritage Sarees',
  'Fresh Farm Dairy',
  'Metro Diagnostics',
  'Gupta Stationers',
  'Aroma Bakery',
  'Jain Gems',
  'Silver Oak School',
  'City Gym',
];

/** Where they are, and what the service knows of pincodes. */
export const CITIES = [
  { city: 'Mumbai', state: 'Maharashtra', pincode: '400001', code: '27' },
  { city: 'Pune', state: 'Maharashtra', pincode: '411001', code: '27' },
  { city: 'Bengaluru', state: 'Karnataka', pincode: '560001', code: '29' },
  { city: 'Ahmedabad', state: 'Gujarat', pincode: '380001', code: '24' },
  { city: 'Jaipur', state: 'Rajasthan', pincode: '302001', code: '08' },
  { city: 'Chennai', state: 'Tamil Nadu', pincode: '600001', code: '33' },
] as const;

const PEOPLE = ['Anil', 'Sunita', 'Rajesh', 'Meena', 'Imtiaz', 'Grace', 'Harpreet'];

/** Their phones are kept, since tests and people know them. */
const PHONES = ['9820012345', '9867054321', '9892011223', '9930067890', '9819045678'];

/** The best customer of all, who has bought for years. */
const OLDEST = 17;

/** Sixty customers. The second half are branches of the first, and buy less; of the last two only the pincode is known. */
export const sampleCustomers = (): StoredCustomer[] =>
  Array.from({ length: 60 }, (_, index) => {
    const name = NAMES[index % NAMES.length] ?? '';
    const place = CITIES[index % CITIES.length] ?? CITIES[0];
    const number = String(index + 1).padStart(3, '0');
    return {
      id: `customer-${index + 1}`,
      businessName: index < NAMES.length ? name : `${name} ${place.city}`,
      phone: PHONES[index] ?? `98111${number}${number.slice(0, 2)}`,
      phone2: index % 7 === 0 ? `98222${number}${number.slice(0, 2)}` : '',
      email: index % 3 === 0 ? `office${index + 1}@customer.test` : '',
      address: `${index + 4}, Station Road`,
      city: index < 58 ? place.city : '',
      state: index < 58 ? place.state : '',
      pincode: place.pincode,
      gstNumber: index % 4 === 0 ? `${place.code}ABCDE1${number}F1Z5` : '',
      contactPerson: PEOPLE[index % PEOPLE.length] ?? '',
      dateOfBirth: index % 5 === 0 ? birthday(index) : null,
      earlierOrderCount: index === OLDEST ? 37 : index % 10 === 4 ? 2 : 0,
    };
  });

/** Of three it is now: today, in two days and in three weeks. */
function birthday(index: number): string {
  const next: Record<number, number> = { 10: 0, 15: 2, 20: 21 };
  const day = index in next ? addDays(indiaToday(), next[index] ?? 0).slice(4) : '-06-15';
  return `198${index % 10}${day === '-02-29' ? '-02-28' : day}T00:00:00.000Z`;
}
