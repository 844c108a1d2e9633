/** What the store did with a purchase. */
export enum PayResult {
  /** It took the payment, but couldn't tell that the goods came. */
  undelivered = -1,
  failed = 0,
  paid = 1,
}
