/** Whose side an entity is on. */
export enum CampType {
  Not = 0,
  /** The hero's side. */
  One = 1,
  /** The enemies. */
  Two = 2,
  /** Nobody's own camp: shots that hit everybody name it beside the others. */
  Three = 3,
}
