/** The phases of a level, as reported by its spawner. */
export enum RoundStatus {
  NONE = 0,
  BATTLE = 1,
  ONTICK = 2,
  SELECTEQUIP = 3,
  END = 4,
}
