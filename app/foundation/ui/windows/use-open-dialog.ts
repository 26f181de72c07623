import { useCallback, useState } from 'react';

/**
 * The dialog that a screen has open, by what it is about:
 *
 *     const details = useOpenDialog<Product>();
 *     <Button onClick={() => details.open(product)}>Edit details</Button>
 *     {details.subject && <EditProductDetailsModal product={details.subject} onClose={details.close} />}
 *
 * A save may end after the person has closed its dialog: it then closes none that was opened since.
 */
export function useOpenDialog<Subject>() {
  const [current, setCurrent] = useState<{ subject: Subject } | null>(null);
  return {
    subject: current?.subject,
    open: useCallback((subject: Subject) => setCurrent({ subject }), []),
    close: () => setCurrent((latest) => (latest === current ? null : latest)),
  };
}
