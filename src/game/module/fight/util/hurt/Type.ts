/** How a hit went. */
export enum Type {
  Default = 1,
  Block = 2,
  Miss = 3,
  Critical = 4,
  /** Executed: no number is shown. */
  Slash = 5,
}
