/**
 * Steps of the beginner guide. The values are the ids in the table `BagGuide`, and `userVo.guideIndex` is the current
 * one.
 */
export enum GuideStep {
  FirstFight = 1,
  /** The first choice of cards. After that, the guide continues in the lobby. */
  FirstCard = 2,
  /** From this step on, the backpack battle displays its buttons. */
  PackButtons = 5,
  /** The hand points at the equipment tab. */
  ToEquipment = 11,
  OpenPiece = 12,
  Upgrade = 13,
  /** After the player has closed the piece, the hand points at one that is still locked. */
  LeavePiece = 14,
  ToFight = 15,
  Start = 16,
  /** The guide is complete. */
  End = 17,
}
