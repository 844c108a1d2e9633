/**
 * Steps of the beginner guide. The values are positions in the table `BagGuide`, and `userVo.guideIndex` is the current
 * step.
 */
export enum GuideStep {
  FirstFight = 1,
  /** The player chooses a card for the first time. Afterwards, the guide continues in the lobby. */
  FirstCard = 2,
  /** When this step begins, the backpack battle displays its buttons. The guide currently skips it. */
  ShowBackpackButtons = 5,
  /** A hand points at the equipment tab. */
  OpenEquipmentTab = 11,
  OpenEquipmentDetails = 12,
  Upgrade = 13,
  /** The player has closed the equipment's details, and the hand points at equipment that is still locked. */
  CloseEquipmentDetails = 14,
  OpenFightTab = 15,
  Start = 16,
  /** The guide is complete. */
  End = 17,
}
