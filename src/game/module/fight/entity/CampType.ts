/** The side that an entity fights for. */
export enum CampType {
  Not = 0,
  /** The hero's side. */
  One = 1,
  /** The enemies of the hero. */
  Two = 2,
  /** No entity belongs to this camp. Bullets that hit everyone list it together with the other camps. */
  Three = 3,
}
