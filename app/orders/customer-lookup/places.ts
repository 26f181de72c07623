import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { POSTAL_CODE_SERVICE_URL } from '#app/foundation/settings.ts';
import { stateName } from '#app/foundation/text/states.ts';

/** A post office, as the public postal-code service writes it. */
export type PostOffice = { Name: string; District: string; State: string };

/** A city or town with a post office. */
export type Place = { name: string; district: string; state: string };

const TRY_MS = 8000;
const SHOWN_CITIES = 12;

/** The first place of a postal code; undefined when the code has none. Fails when the service doesn't answer in time. */
export async function findPlaceByCode(code: string, signal: AbortSignal): Promise<Place | undefined> {
  const [office] = await askPostalService(`/pincode/${code}`, endingInTime(signal));
  return office && readPlace(office);
}

/** Ends with what it is given, or after `TRY_MS`. */
function endingInTime(signal: AbortSignal): AbortSignal {
  const question = new AbortController();
  const end = () => question.abort();
  signal.addEventListener('abort', end);
  setTimeout(end, TRY_MS);
  return question.signal;
}

/** The places that fit a typed city best. */
export async function findCities(city: string, signal: AbortSignal): Promise<Place[]> {
  return rankCities(await askPostalService(`/postoffice/${encodeURIComponent(city)}`, signal), city);
}

/** Exact names first, then those that begin so. The service lists an office once for each of its branches. */
export function rankCities(offices: readonly PostOffice[], typed: string): Place[] {
  const wanted = typed.toLowerCase();
  const rank = ({ name, district }: Place) => {
    const names = [name.toLowerCase(), district.toLowerCase()];
    if (names.includes(wanted)) return 0;
    return names.some((text) => text.startsWith(wanted)) ? 1 : 2;
  };
  const unique = new Map<string, Place>();
  for (const place of offices.map(readPlace).sort((a, b) => rank(a) - rank(b))) {
    if (!unique.has(placeKey(place))) unique.set(placeKey(place), place);
  }
  return [...unique.values()].slice(0, SHOWN_CITIES);
}

export function placeKey({ name, district, state }: Place): string {
  return [name, district, state].join('\n').toLowerCase();
}

function readPlace({ Name, District, State }: PostOffice): Place {
  const district = readText(District);
  const name = readText(Name);
  const ending = ` (${district})`;
  const isWithDistrict = name.toLowerCase().endsWith(ending.toLowerCase());
  return { name: isWithDistrict ? name.slice(0, -ending.length) : name, district, state: stateName(readText(State)) };
}

/** The service is nobody's of the business: it gets no header of ours, and no session. */
async function askPostalService(path: string, signal: AbortSignal): Promise<PostOffice[]> {
  const response = await fetch(POSTAL_CODE_SERVICE_URL + path, { credentials: 'omit', signal });
  if (!response.ok) throw new Error(`The postal-code service answered ${response.status}`);
  const [answer] = readRecords<{ PostOffice?: PostOffice[] | null }>(await response.json());
  return readRecords(answer?.PostOffice);
}
