/** What decides what a courier collects for an order. Amounts are rupees, null where nobody knows one. */
type CodFigures = {
  /** What the sales agent asked for. */
  codAmount: number | null;
  balanceDue: number | null;
  courierCharge: number | null;
};

/** What the customer still owes, with what the courier takes. */
export function owedAtDoor({ balanceDue, courierCharge }: Omit<CodFigures, 'codAmount'>): number | null {
  if (balanceDue === null) return null;
  return Math.max(0, Math.round((balanceDue + (courierCharge ?? 0)) * 100) / 100);
}

/** What was paid since it was asked for isn't collected again. */
export function codToCollect(figures: CodFigures): number | null {
  const { codAmount } = figures;
  const owed = owedAtDoor(figures);
  return codAmount === null || owed === null ? (codAmount ?? owed) : Math.min(codAmount, owed);
}
