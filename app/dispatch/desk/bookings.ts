/** What sends the goods of a card: in one piece for every way, which only comes for the press that does it. */
export { bookCourier } from './courier/book-courier.ts';
export { deliver, sendCode } from './hand-over/hand-over-goods.ts';
export { bookTransport } from './transport/book-transport.ts';
