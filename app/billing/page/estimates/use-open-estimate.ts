import { useCallback, useEffect, useRef, useState } from 'react';
import type { Estimate } from '#app/business/books/estimates.ts';
import { useProducts } from '#app/business/products/use-products.ts';
import { request } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { type EstimateForm, formOf, newEstimate } from './estimate-form.ts';

/** The estimate that is being written, and the products that it can offer. */
export function useOpenEstimate() {
  const [form, setForm] = useState<EstimateForm | null>(null);
  const [openingId, setOpeningId] = useState('');
  const isGone = useIsGone();
  const question = useRef<AbortController>(null);
  useEffect(() => () => question.current?.abort(), []);

  // Asked for with the first estimate that is opened, and kept for the others. After a failure the next one asks again.
  const [hasProducts, setHasProducts] = useState(false);
  const products = useProducts({
    enabled: !hasProducts && (form !== null || openingId !== ''),
    on401: 'refuse',
  });
  if (products.data && !hasProducts) setHasProducts(true);

  /** An estimate that still loads is dropped, or it would replace the one that is opened now. */
  const begin = useCallback((id: string): AbortSignal => {
    question.current?.abort();
    question.current = new AbortController();
    setOpeningId(id);
    return question.current.signal;
  }, []);

  const edit = useCallback(
    async (id: string) => {
      const signal = begin(id);
      const path = `/billing/estimates/${encodeURIComponent(id)}`;
      const answer = await request<Estimate | null>(path, { signal, on401: 'refuse' });
      if (signal.aborted) return;
      setOpeningId('');
      if (answer.ok && answer.body) setForm(formOf(answer.body));
      else if (!isGone()) showMessage('Could not load estimate');
    },
    [begin, isGone],
  );

  return {
    form,
    products,
    /** The estimate that is on its way into the form. */
    openingId,
    create: () => {
      begin('');
      setForm(newEstimate());
    },
    edit,
    close: () => setForm(null),
  };
}
