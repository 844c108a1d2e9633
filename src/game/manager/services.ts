import type { Point } from '#engine';
import type { PayShopRow } from '#game/config/PayShopCfg';
import type { CardBenefit, SubscriptionCard } from '#game/config/subscriptionCards';
import type { Game } from '#game/module/fight/Game';
import type { ActivityPass } from '#game/module/lobby/ActivityPass';
import type { Reward } from '#game/vo/Reward';

/*
 * Interfaces of features, for modules that can't import them. Each feature adds its model to `Manager` when its
 * controller is created. Until then, the entry is null and callers have to continue without it.
 */

export interface AdService {
  /** Whether a rewarded ad is playing. The fight is paused during the ad. */
  readonly isVideoIng: boolean;
  /** Number of rewarded ads that the player has watched in the current fight, by mode. */
  readonly data: Partial<Record<Game.Mode, number>>;
  /** Grants a coupon if the player has watched a rewarded ad, but can no longer receive its reward. */
  grantCompensationCoupon(): void;
}

export interface ChallengeService {
  /** Difficulty that `MoreGamesView`, the mini-game menu, displays for the dragon levels. */
  readonly selectDiffType: number;
  /** Returns today's progress in a challenge. `activity` is the challenge's id in the table `activity`. */
  getChallengeState(activity: number): ActivityPass | undefined;
}

export interface ModeCodeService {
  /** Whether the mode with this folder has been implemented. */
  has(folder: string): boolean;
  /** Loads the code of the mode with this folder. It isn't included in the initial download. */
  load(folder: string): Promise<void>;
}

/** A tutorial with its own steps, in addition to the beginner guide. */
export interface Tutorial {
  readonly step: number;
  /** Returns the position of the step's text in the table `BagGuide`. */
  getTextIndex(step: number): number;
  /** Called when the player has completed the step. */
  next(): void;
  /** Called when the player skips the tutorial. */
  end(): void;
}

export interface GuideService {
  /** Displays a tutorial, or the beginner guide again if `tutorial` is null. */
  setTutorial(tutorial: Tutorial | null): void;
  /** Displays the current step at once if the player has hidden it by tapping something else. */
  showAgain(): void;
  /** Whether the beginner guide is running. `Fight_GuideChange` is sent when it ends. */
  readonly isinitGuide: boolean;
  /** Whether the player has already seen the hint. The hints of a chapter are displayed in order. */
  has(chapter: number, section: number): boolean;
  set(chapter: number, section: number): void;
}

/** An animation in which goods appear as icons and fly to their counter. */
export interface ItemFlight {
  itemID: number;
  /** Start position and any other attributes of the icons. */
  nodeAttr?: { position?: Point; scale?: number; [name: string]: unknown };
  /** Factor for the animation's duration. 2 means half as fast. */
  timeScale?: number;
  imgNum?: number;
  /** Destination relative to the centre of the screen. If absent, the icons fly to their counter. */
  targetPos?: Point;
  /** Called when the icons have arrived. */
  call?: () => void;
}

export interface ItemService {
  /**
   * Converts goods from a table to rewards. Random fragments, which stand for any equipment of one rarity, are replaced
   * with fragments of randomly picked equipment.
   */
  briefRewardArrTo(goods: readonly (readonly [id: number, count: number, param?: number])[]): Reward[];
  /**
   * Converts goods to rewards like `briefRewardArrTo`, but keeps the rewards of each entry separate, even if several
   * entries result in fragments of the same equipment.
   */
  briefRewardTo(goods: readonly { id: number; num: number }[]): Reward[];
  /** Converts a flat list of the form [id, count, id, count, …] to rewards. Doesn't replace random fragments. */
  arrToReward(goods: readonly number[], stride?: number): Reward[];
  showItemTips(flight: ItemFlight): Promise<void>;
  /** Makes an icon fly to its counter in an arc. Unless `notify` is false, the counters in the fight are updated. */
  onPickupToUI(item: { id: number }, from?: Point, to?: Point, notify?: boolean): void;
  /** Makes icons fly to their counter, if one is visible. The goods have already been credited. */
  flyIconsToCurrencyCounter(id: number, count: number, from: Point): void;
}

export interface OwnedEquipment {
  id: number;
  lv: number;
  /** Whether the player uses the equipment in fights. */
  isFitOut: boolean;
}

export interface ProgressService {
  readonly ownedEquipment: readonly OwnedEquipment[];
  /** Counts a rewarded ad that the player has watched to its end. */
  addAdCount(): void;
  addFragment(id: number, count: number): void;
  /**
   * If the player has enough fragments for a piece of equipment that is still locked, exchanges the fragments for the
   * piece.
   */
  setAutoChipChangeUnEquip(id: number): void;
  /** Unlocks all equipment whose conditions the player meets. */
  checkUnlockEquip(): void;
  /** Adds the energy that has been restored since the last call. */
  restoreEnergy(): void;
}

export interface SettingService {
  /** The player's volume setting for sound effects, from 0 to 1. */
  readonly toggle: { readonly audioValue: number };
}

export interface ShopService {
  /** Returns how many times the player has bought the product in this row. */
  checkOrder(row: number): number;
  hasActiveSubscription(card: SubscriptionCard): boolean;
  /** Returns how much of a benefit the player gets from all owned cards together, for example extra energy. */
  getTotalSubscriptionBenefit(perk: CardBenefit): number;
  /** Whether the player owns this card and can still claim today's reward. */
  checkSubscribeCanGet(row: Readonly<PayShopRow>): boolean;
  /**
   * Whether the player owns the product and can't buy it again yet, for example an active card or the pack for new
   * users.
   */
  ownsProduct(row: Readonly<PayShopRow>): boolean;
  /** Returns the localised price from the store, or the price in the table if the store has none. */
  getFromPrice(row: Readonly<PayShopRow>): string | number;
  /**
   * Starts a purchase. On platforms with a store, `callback` is called with true if the player has paid, otherwise with
   * false.
   */
  Buy(row: Readonly<PayShopRow>, callback?: (isPaid: boolean) => void): void;
  /** Records a purchase and grants the contents of the product. */
  buyCharge(row: Readonly<PayShopRow>): void;
}

export interface TestPanelService {
  open(): void;
}
