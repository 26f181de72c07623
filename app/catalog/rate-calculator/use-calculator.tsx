import {
  createContext,
  type Dispatch,
  type ReactNode,
  type SetStateAction,
  useContext,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { request } from '#app/foundation/service/request.ts';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { useClubbingRates } from './clubbing/use-clubbing-rates.ts';
import { useQuotationHistory } from './history/use-quotation-history.ts';
import { paperOptionsOf } from './paper-options.ts';
import { useMasterRates } from './rates/use-master-rates.ts';
import type { Quotation, QuoteResult } from './records.ts';
import { useCalendarOptions } from './use-calendar-options.ts';

export type CalculatorTab = 'reverse' | 'calendar' | 'rates' | 'history' | 'clubbing';

/** What the calendar form shows beside its fields. */
export type CalendarOutcome = {
  result: QuoteResult | null;
  error: string | null;
  /** "Use in Quotation" was pressed for this result. */
  isAdded: boolean;
};

/** The quotation of one calculation: it is shown only while nothing newer has taken its place on the screen. */
export type QuotationTicket = {
  isCurrent: () => boolean;
  /** Shows the quotation; does nothing once the ticket is out of date. */
  show: (quotation: Quotation) => void;
};

const ADMIN_VIEW_ROLES = ['ADMIN', 'INHOUSE', 'ACCOUNTS'];
const NO_OUTCOME: CalendarOutcome = { result: null, error: null, isAdded: false };

/** What the tabs of the calculator share. It lives as long as the page. */
function useCalculatorState() {
  const [tab, setTab] = useState<CalculatorTab>('reverse');
  const [result, setResult] = useState<QuoteResult | null>(null);
  const [error, setError] = useState<string | null>(null);
  const [isBusy, setIsBusy] = useState(false);
  const [quotation, setQuotation] = useState<Quotation | null>(null);
  const [calendar, setCalendar] = useState(NO_OUTCOME);
  const [manualMultiplier, setManualMultiplier] = useState<number | null>(null);
  const [kept, setKept] = useState<Record<string, unknown>>({});
  const newestTicket = useRef(0);

  const isAdminView = useSyncExternalStore(
    () => () => {},
    () => ADMIN_VIEW_ROLES.includes(getStoredUser()?.role ?? ''),
    () => false,
  );
  const calendarOptions = useCalendarOptions();
  const rates = useMasterRates({ onSaved: calendarOptions.reload });
  const clubbing = useClubbingRates();
  const history = useQuotationHistory();

  /** Call it as a calculation is sent: takes the shown quotation away and gives the ticket of the next one. */
  const startQuotation = (): QuotationTicket => {
    newestTicket.current += 1;
    const own = newestTicket.current;
    const isCurrent = () => newestTicket.current === own;
    setQuotation(null);
    return { isCurrent, show: (next) => isCurrent() && setQuotation(next) };
  };

  /** Clears every result and quotation: a tab was pressed, or the product changed from or to "Calendar". */
  const clearResults = () => {
    startQuotation();
    setResult(null);
    setCalendar(NO_OUTCOME);
  };

  return {
    isAdminView,
    tab,
    pressTab: (next: CalculatorTab) => {
      setTab(next);
      clearResults();
      if (next === 'calendar') calendarOptions.reload();
      if (next === 'clubbing') clubbing.load();
      if (next === 'history') history.load();
    },

    /** The master rates as edited here; what is not saved yet counts in every preview. */
    rates: {
      ...rates,
      reload: async () => {
        if (await rates.reload()) setManualMultiplier(null);
      },
    },
    clubbing,
    history,
    /** Undefined while no rates are loaded. */
    masterMultiplier: rates.record?.multiplier,
    paperOptions: paperOptionsOf(rates.record),
    calendarOptions,

    /** The reverse form's own multiplier; null is an empty box. */
    manualMultiplier,
    setManualMultiplier,
    reverse: { result, isBusy, error, setResult, setError },
    /**
     * Asks the service for a price. Null when it gave none; `reverse.error` then holds its message, if it answered.
     * The caller shows the answer with `reverse.setResult`.
     */
    runCalculation: async (mode: string, body: object): Promise<QuoteResult | null> => {
      setIsBusy(true);
      setResult(null);
      setQuotation(null);
      setError(null);
      const answer = await request<QuoteResult>(`/rate-calculator/${encodeURIComponent(mode)}`, {
        json: body,
        on401: 'refuse',
      });
      setIsBusy(false);
      if (answer.ok && answer.body) return answer.body;
      if (answer.status !== null) setError(messageOf(answer.body) || 'Calculation failed.');
      return null;
    },

    calendar,
    changeCalendar: (changes: Partial<CalendarOutcome>) => setCalendar((current) => ({ ...current, ...changes })),

    quotation,
    startQuotation,
    clearResults,

    kept,
    setKept,
  };
}

/** Only a text counts; a list of messages is left to the general sentence. */
function messageOf(body: unknown): string {
  const message = (body as { message?: unknown } | null)?.message;
  return typeof message === 'string' ? message : '';
}

type Calculator = ReturnType<typeof useCalculatorState>;

const CalculatorContext = createContext<Calculator | null>(null);

export function CalculatorProvider({ children }: { children: ReactNode }) {
  return <CalculatorContext value={useCalculatorState()}>{children}</CalculatorContext>;
}

export function useCalculator(): Calculator {
  const calculator = useContext(CalculatorContext);
  if (!calculator) throw new Error('useCalculator needs a CalculatorProvider above it');
  return calculator;
}

/**
 * As `useState`, for what a form must still know after another tab was shown. Every component that names the same
 * `name` shares the value; it is dropped when the page is left.
 */
export function useKeptState<Value>(name: string, initial: Value): [Value, Dispatch<SetStateAction<Value>>] {
  const { kept, setKept } = useCalculator();
  const read = (values: Record<string, unknown>) => (name in values ? values[name] : initial) as Value;
  const set: Dispatch<SetStateAction<Value>> = (next) =>
    setKept((values) => ({
      ...values,
      [name]: typeof next === 'function' ? (next as (value: Value) => Value)(read(values)) : next,
    }));
  return [read(kept), set];
}
