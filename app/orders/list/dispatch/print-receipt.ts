export const RECEIPT_ID = 'dispatch-receipt-print';

/** Opens what is to be printed in a window of its own, which has none of this product's styles. */
export function printReceipt(): void {
  const receipt = document.getElementById(RECEIPT_ID);
  const page = receipt && window.open('', '', 'width=480,height=700');
  if (!page) return;
  // `innerHTML` gives the names and addresses in it as text again.
  page.document.write(`<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<title>Dispatch Receipt</title>
<style>body { margin: 0; padding: 16px; font-family: Arial, sans-serif; }</style>
</head>
<body>${receipt.innerHTML}</body>
</html>`);
  page.document.close();
  page.focus();
  // By then the photo is drawn.
  setTimeout(() => page.print(), 400);
}
