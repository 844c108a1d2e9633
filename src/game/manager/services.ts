import type { Point } from '#engine';
import type { PayShopRow } from '#game/config/PayShopCfg';
import type { CardBenefit, ShopCard } from '#game/config/shopCards';
import type { Game } from '#game/module/fight/Game';
import type { ActivityPass } from '#game/module/ModeBackpackHero/ActivityPass';
import type { Reward } from '#game/vo/Reward';

/*
 * Interfaces of features for modules that can't import them. Each feature adds its model to the service hub (`Manager`)
 * when its controller is created. Until then, the entry is null and callers have to do without it.
 */

export interface AdService {
  /** Whether a rewarded ad is playing. The fight is paused meanwhile. */
  readonly isVideoIng: boolean;
  /** Number of rewarded ads that were watched in this session, by mode. */
  readonly data: Partial<Record<Game.Mode, number>>;
  /** Grants a coupon for the next rewarded ad if the reward for a watched one can no longer be given. */
  grantReplacementCoupon(): void;
}

export interface ChallengeService {
  /** The difficulty that is selected for the dragon levels in `MoreGamesView`, the menu of small modes. */
  readonly selectDiffType: number;
  /** Returns today's progress in a challenge, by its id in the table `activity`. */
  getActivityPass(activity: number): ActivityPass | undefined;
}

export interface ModeCodeService {
  /** Whether the mode with this folder has been implemented. */
  has(folder: string): boolean;
  /** Loads the code of a mode by its folder. It isn't included in the initial download. */
  load(folder: string): Promise<void>;
}

/** A tutorial with its own steps, separate from the beginner guide. */
export interface Tutorial {
  readonly step: number;
  /** Returns the id of the row in `BagGuide` that contains the text of the step. */
  getTextId(step: number): number;
  /** Called when the step is done. */
  next(): void;
  /** Called when the player skips the tutorial. */
  end(): void;
}

export interface GuideService {
  /** Displays a tutorial in the overlay of the guide. With null, the overlay returns to the beginner guide. */
  setTutorial(tutorial: Tutorial | null): void;
  /** Whether the beginner guide is running. `Fight_GuideChange` is sent when it ends. */
  readonly isinitGuide: boolean;
  /** Whether the hint was already given. The hints of a chapter are given in order. */
  has(chapter: number, section: number): boolean;
  set(chapter: number, section: number): void;
}

/** Icons of a currency that appear at a position and fly to its counter. */
export interface ItemFlight {
  itemID: number;
  /** The start position, and any other attributes of the icons. */
  nodeAttr?: { position?: Point; scale?: number; [name: string]: unknown };
  /** Factor for the duration; 2 = half as fast. */
  timeScale?: number;
  imgNum?: number;
  /** Destination instead of the counter, relative to the centre of the screen. */
  targetPos?: Point;
  /** Called when the icons arrive. */
  call?: () => void;
}

export interface ItemService {
  /**
   * Converts entries of tables to rewards: [goods id, count, extra value]. Each random fragment becomes a fragment of
   * random equipment with the same rarity.
   */
  briefRewardArrTo(goods: readonly (readonly [id: number, count: number, param?: number])[]): Reward[];
  /** Like `briefRewardArrTo`, but random fragments from different entries aren't merged. */
  briefRewardTo(goods: readonly { id: number; num: number }[]): Reward[];
  /** Converts a flat list: id, count, id, count and so on. Random fragments aren't replaced. */
  arrToReward(goods: readonly number[], stride?: number): Reward[];
  showItemTips(flight: ItemFlight): Promise<void>;
  /** Lets an icon fly to its counter in an arc. Unless `notify` is false, displays of the fight's goods are updated. */
  onPickupToUI(item: { id: number }, from?: Point, to?: Point, notify?: boolean): void;
  /** Lets icons of goods that were already credited fly to their counter, if one is visible. */
  flyToCounter(id: number, count: number, from: Point): void;
}

export interface OwnedEquipment {
  id: number;
  lv: number;
  /** Whether the player uses it in fights. */
  isFitOut: boolean;
}

export interface ProgressService {
  readonly ownedEquipment: readonly OwnedEquipment[];
  /** Counts a rewarded ad that was watched to its end. */
  addAdCount(): void;
  addFragment(id: number, count: number): void;
  /**
   * Converts fragments to the equipment that they belong to, if the player doesn't own it yet and has enough of them.
   */
  setAutoChipChangeUnEquip(id: number): void;
  /** Grants the equipment that is unlocked by the player's progress in the chapters. */
  checkUnlockEquip(): void;
}

export interface SettingService {
  /** The player's volume setting for sound effects, from 0 to 1. */
  readonly toggle: { readonly audioValue: number };
}

export interface ShopService {
  /** Returns how often the player has bought the item in this row. */
  checkOrder(row: number): number;
  ownsCard(card: ShopCard): boolean;
  /** Returns the total of a perk for all cards that the player owns. */
  cardsBring(perk: CardBenefit): number;
  /** Whether the player owns this card and can still claim its reward for today. */
  checkSubscribeCanGet(row: Readonly<PayShopRow>): boolean;
  /**
   * Whether the player owns something that can't be bought again yet, such as an active card or the pack for new users.
   */
  isOwned(row: Readonly<PayShopRow>): boolean;
  /** Returns the localized price from the store, or the price in the table if there is none. */
  getFromPrice(row: Readonly<PayShopRow>): string | number;
  /** `callback` receives whether the player has paid. It is only called on platforms with a store. */
  Buy(row: Readonly<PayShopRow>, callback?: (isPaid: boolean) => void): void;
  /** Records a purchase and grants its contents. */
  buyCharge(row: Readonly<PayShopRow>): void;
}

export interface TestPanelService {
  open(): void;
}
