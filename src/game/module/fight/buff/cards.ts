/** Path of the view in which the player chooses between cards, in all modes. */
export const CARD_CHOICE_VIEW_PATH = 'ui/ModeChains/M33_FightBuffView';

/** A buff that is offered as a card. */
export interface BuffCard {
  id: number;
  /** 1 if the player has to watch a rewarded ad to get the card, otherwise 0. */
  isAd: 0 | 1;
}

/**
 * Parameters of the view in which the player chooses cards. The current mode also receives them when it picks the cards
 * to offer.
 */
export interface CardChoiceRequest {
  /** Number of the mode's card pool. The pool's counters are stored under the same number. */
  type?: number;
  /** ID of a `PoolList` row. If it is set, the cards come from that row and not from the mode's pool. */
  poolID?: number;
  /** Number of cards that the player can take. */
  selectLimt?: number;
  /** Number of cards that are shown. */
  showNum?: number;
  /** Whether to offer only cards for skills that the hero has. */
  isBinding?: boolean;
  /** Whether the player is rerolling the cards. */
  isReset?: boolean;
  /** Whether the reroll costs a rewarded ad. */
  isPay?: boolean;
  /** Additional parameters that a mode needs to choose the cards. */
  [more: string]: unknown;
}

/** How many more times the player can reroll a card pool, or take all of its cards, during the fight. */
export interface CardPoolSettings {
  freeResetNum?: number;
  /** Remaining rerolls that each cost a rewarded ad. */
  resetNum?: number;
  /** How many more times the player can take all cards by watching a rewarded ad. */
  getAll?: number;
  title?: string;
  titleBg?: string;
}
