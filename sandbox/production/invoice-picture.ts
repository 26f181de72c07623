/** Stands in the place of every stored picture of an invoice. */
export const invoicePicture =
  () => `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="400" font-family="serif">
  <rect width="600" height="400" fill="#fffdf5" stroke="#999"/>
  <text x="40" y="60" font-size="28">National Paper Mart</text>
  <text x="40" y="90" font-size="16">Tax invoice NPM/4471</text>
  <line x1="40" y1="120" x2="560" y2="120" stroke="#999"/>
  <text x="40" y="155" font-size="16">Maplitho 70 GSM 18x23, 12 reams</text>
  <text x="40" y="185" font-size="16">Art Card 300 GSM 20x30, 16 packets of 125</text>
  <text x="40" y="215" font-size="16">Freight</text>
</svg>
`;
