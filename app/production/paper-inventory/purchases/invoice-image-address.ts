/** Where the service shows a stored picture. Older paths name its folder themselves. */
export function invoiceImageAddress(serviceAddress: string, path: string): string {
  const parts = path.replace('uploads/', '').split('/');
  return `${serviceAddress}/uploads/${parts.map(encodeURIComponent).join('/')}`;
}
