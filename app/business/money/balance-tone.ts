/** How a customer's balance looks: red while money is due, blue when the customer has paid more than that. */
export function balanceTone(balance: number): 'red' | 'green' | 'blue' {
  if (balance > 0) return 'red';
  return balance < 0 ? 'blue' : 'green';
}
