/** Steps of the beginner guide, by their places in `BagGuide`; `guideIndex` of the player's record says where he is. */
export enum GuideStep {
  FirstFight = 1,
  /** The first choice of cards, from which the guide goes on in the lobby. */
  FirstCard = 2,
  /** From here on the backpack shows its buttons. */
  PackButtons = 5,
  /** The hand shows the equipment tab. */
  ToEquipment = 11,
  OpenPiece = 12,
  Upgrade = 13,
  /** What can still be won is shown when the piece has been closed. */
  LeavePiece = 14,
  ToFight = 15,
  Start = 16,
  /** It is over. */
  End = 17,
}
