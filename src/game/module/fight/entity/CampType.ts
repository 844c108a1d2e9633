/** The side that an entity is on. */
export enum CampType {
  Not = 0,
  /** The hero's side. */
  One = 1,
  /** The enemies. */
  Two = 2,
  /** No entity belongs to this camp. Bullets that hit everyone list it together with the other camps. */
  Three = 3,
}
