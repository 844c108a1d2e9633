/** The view in which all modes offer their cards. */
export const CARD_CHOICE = 'ui/ModeChains/M33_FightBuffView';

/** A buff that is offered. */
export interface BuffCard {
  id: number;
  /** 1: its price is a rewarded video. */
  isAd: 0 | 1;
}

/** What a card choice is opened with; the mode's draw reads it, too. */
export interface CardRequest {
  /** Which of the mode's pools; the key of its counters. */
  type?: number;
  /** A row of `PoolList`, whose pool is drawn from instead. */
  poolID?: number;
  /** Cards that the player takes. */
  selectLimt?: number;
  /** Cards that are shown. */
  showNum?: number;
  /** Offers only cards of skills that the hero has. */
  isBinding?: boolean;
  /** The cards are drawn anew … */
  isReset?: boolean;
  /** … for a video. */
  isPay?: boolean;
  /** Modes add what their own draw needs. */
  [more: string]: unknown;
}

/** How often a fight may still draw a pool anew, or take all its cards. */
export interface PoolCounters {
  freeResetNum?: number;
  /** For a video each. */
  resetNum?: number;
  getAll?: number;
  title?: string;
  titleBg?: string;
}
