/** The result of a hit. */
export enum Type {
  Default = 1,
  Block = 2,
  Miss = 3,
  Critical = 4,
  /** The target is executed. No damage number is displayed. */
  Slash = 5,
}
