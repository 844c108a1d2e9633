/** The result of a purchase. */
export enum PayResult {
  /** The store has received the payment, but couldn't confirm that the goods were delivered. */
  Undelivered = -1,
  Failed = 0,
  Paid = 1,
}
