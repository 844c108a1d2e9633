/** Where the beginner guide leads through the lobby; `guideIndex` of the player's record. */
export enum GuideStep {
  /** The hand shows the equipment tab. */
  ToEquipment = 11,
  ToFight = 15,
  Start = 16,
  /** It is over. */
  End = 17,
}
