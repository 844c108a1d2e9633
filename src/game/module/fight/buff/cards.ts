/** Path of the view in which the player chooses between cards, in all modes. */
export const CARD_CHOICE_VIEW = 'ui/ModeChains/M33_FightBuffView';

/** A buff that is offered as a card. */
export interface BuffCard {
  id: number;
  /** 1 if the player has to watch a rewarded ad to get the card. */
  isAd: 0 | 1;
}

/** Parameters for opening a card choice. The mode also receives them when it chooses the cards. */
export interface CardRequest {
  /** Number of the mode's card pool. The pool's counters are stored under the same number. */
  type?: number;
  /** ID of a `PoolList` row. If it is set, the cards come from this row instead. */
  poolID?: number;
  /** How many cards the player takes. */
  selectLimt?: number;
  /** How many cards are shown. */
  showNum?: number;
  /** Whether to offer only cards for skills that the hero has. */
  isBinding?: boolean;
  /** Whether the cards are being rerolled. */
  isReset?: boolean;
  /** Whether the reroll costs a rewarded ad. */
  isPay?: boolean;
  /** Additional parameters that a mode needs to choose the cards. */
  [more: string]: unknown;
}

/** How often the player can still reroll a pool, or take all of its cards, during the fight. */
export interface PoolCounters {
  freeResetNum?: number;
  /** Rerolls that cost a rewarded ad each. */
  resetNum?: number;
  getAll?: number;
  title?: string;
  titleBg?: string;
}
