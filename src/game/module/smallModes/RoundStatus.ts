/** The course of a level, as its spawner tells it. */
export enum RoundStatus {
  NONE = 0,
  BATTLE = 1,
  ONTICK = 2,
  SELECTEQUIP = 3,
  END = 4,
}
