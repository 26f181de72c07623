const KEPT_MS = 60_000;

/** Opens the print dialog for a PDF, or the PDF itself where the browser doesn't let a page print one. */
export function printPdf(pdf: Blob): void {
  const address = URL.createObjectURL(pdf);
  const frame = document.createElement('iframe');
  frame.title = 'Print';
  frame.style.cssText = 'position:fixed;right:0;bottom:0;width:0;height:0;border:0';
  frame.addEventListener(
    'load',
    () => {
      try {
        frame.contentWindow?.focus();
        frame.contentWindow?.print();
      } catch {
        window.open(address, '_blank');
      }
      // The dialog reads the PDF for as long as it is open.
      setTimeout(() => {
        frame.remove();
        URL.revokeObjectURL(address);
      }, KEPT_MS);
    },
    { once: true },
  );
  frame.src = address;
  document.body.append(frame);
}
