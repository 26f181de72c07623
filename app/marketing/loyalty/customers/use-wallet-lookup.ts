import { useRef, useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { searchText } from '#app/foundation/text/search-text.ts';
import type { LoyaltyWallet } from './records.ts';

type Found = { wallet: LoyaltyWallet | null; failure: string | null };

/** The wallet of a phone number. Only the latest one asked for is shown. */
export function useWalletLookup() {
  const [phone, setPhone] = useState('');
  /** The number whose wallet is on its way. */
  const [asked, setAsked] = useState<string | null>(null);
  /** Null before the first lookup, and during each. */
  const [found, setFound] = useState<Found | null>(null);
  const latest = useRef(0);

  const look = async (wanted: string) => {
    const number = searchText(wanted).trim();
    if (!number) return;
    const own = ++latest.current;
    setPhone(wanted);
    setFound(null);
    setAsked(wanted);
    const answer = await findWallet(number);
    if (own !== latest.current) return;
    setFound(answer);
    setAsked(null);
  };

  return {
    phone,
    setPhone,
    /** Another number can be looked up meanwhile. */
    isLooking: asked === phone,
    found,
    closeFailure: () => setFound(null),
    look,
  };
}

export type Lookup = ReturnType<typeof useWalletLookup>;

async function findWallet(phone: string): Promise<Found> {
  // As text: for a phone without a wallet the answer may be empty.
  const answer = await request<string>(`/loyalty/wallet/${encodeURIComponent(phone)}`, {
    read: 'text',
    on401: 'refuse',
  });
  const otherwise = 'Could not look up this phone number';
  if (!answer.ok) {
    const { status } = answer;
    return { wallet: null, failure: status ? `Lookup failed (${status})` : failureText(answer, otherwise) };
  }
  try {
    return { wallet: readWallet(answer.body, phone), failure: null };
  } catch {
    return { wallet: null, failure: otherwise };
  }
}

/** Null where there is none. */
export function readWallet(answer: string, phone: string): LoyaltyWallet | null {
  const wallet: Partial<LoyaltyWallet> | null = answer.trim() ? JSON.parse(answer) : null;
  if (!wallet || (wallet.points === undefined && !wallet.phone)) return null;
  return { ...wallet, phone: wallet.phone || phone, points: wallet.points ?? 0 };
}
