import { createContext, type ReactNode, useContext, useState } from 'react';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';
import { useCalendarOptions } from './calendar/use-calendar-options.ts';
import { useCalendarQuote } from './calendar/use-calendar-quote.ts';
import { useClubbingRates } from './clubbing/use-clubbing-rates.ts';
import { useQuotationHistory } from './history/use-quotation-history.ts';
import { useMasterRates } from './rates/use-master-rates.ts';
import { useReverseQuote } from './reverse/use-reverse-quote.ts';

export type CalculatorTab = 'reverse' | 'calendar' | 'rates' | 'history' | 'clubbing';

const ADMIN_VIEW_ROLES = ['ADMIN', 'INHOUSE', 'ACCOUNTS'];

/** What each tab keeps while another is shown. It lives as long as the page. */
function useCalculatorState() {
  const [tab, setTab] = useState<CalculatorTab>('reverse');
  const isAdminView = useBrowserValue(() => ADMIN_VIEW_ROLES.includes(getStoredUser()?.role ?? ''), false);
  const calendarOptions = useCalendarOptions();
  const rates = useMasterRates({ onSaved: calendarOptions.reload });
  const reverse = useReverseQuote();
  const calendar = useCalendarQuote(calendarOptions.options);
  const history = useQuotationHistory(tab === 'history');
  const clubbing = useClubbingRates();

  /** A tab was pressed, or the product changed from or to "Calendar". */
  const clearPrices = () => {
    reverse.clearPrice();
    calendar.clearPrice();
    calendar.clearError();
  };

  return {
    isAdminView,
    tab,
    pressTab: (next: CalculatorTab) => {
      setTab(next);
      // The last tab may have been scrolled far down.
      window.scrollTo(0, 0);
      clearPrices();
      if (next === 'calendar') calendarOptions.reload();
      // A look at another tab doesn't cost what is typed there.
      if (next === 'clubbing' && !clubbing.isChanged) clubbing.load();
      // Opened, it loads by itself.
      if (next === 'history' && tab === 'history') history.load();
    },
    clearPrices,

    reverse,
    calendar,
    calendarOptions,
    /** The master rates as edited here; what is not saved yet counts in every preview. */
    rates: {
      ...rates,
      reload: async () => {
        if (await rates.reload()) reverse.change({ multiplier: null });
      },
    },
    history,
    clubbing,
  };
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
