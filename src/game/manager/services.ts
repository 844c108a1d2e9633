import type { Point } from '#engine';
import type { PayShopRow } from '#game/config/PayShopCfg';
import type { CardPerk, ShopCard } from '#game/config/shopCards';
import type { Game } from '#game/module/fight/Game';
import type { ActivityPass } from '#game/module/ModeBackpackHero/ActivityPass';
import type { Reward } from '#game/vo/Reward';

/*
 * What others ask of features that are built upon them. Each feature puts its model into the hub when its controller is
 * made; until then there is none, and the asker goes on without.
 */

export interface AdService {
  /** A rewarded video is on the screen: the fight stands still. */
  readonly isVideoIng: boolean;
  /** Rewarded videos watched in this run, by mode. */
  readonly data: Partial<Record<Game.Mode, number>>;
  /** A video was watched to its end, but what it was to bring has gone: the next one is spared. */
  makeUp(): void;
}

export interface ChallengeService {
  /** Of the hub's dragon levels. */
  readonly selectDiffType: number;
  /** The player's day of the challenge, by its row in `activity`. */
  dayOf(activity: number): ActivityPass | undefined;
}

export interface CodeService {
  /** Whether the game has a mode of that folder. */
  has(folder: string): boolean;
  /** Brings the code of a mode's folder, which is not there from the start. */
  load(folder: string): Promise<void>;
}

/** A lesson apart from the player's first launch, which counts its own steps. */
export interface GuideLesson {
  readonly step: number;
  /** The row of `BagGuide` whose text the step has. */
  textOf(step: number): number;
  /** The step is done. */
  next(): void;
  /** The player doesn't want it. */
  end(): void;
}

export interface GuideService {
  /** Lets the guide's overlay serve a lesson; with none it goes back to the player's first launch. */
  teach(lesson: GuideLesson | null): void;
  /** The beginner guide leads the player. `Fight_GuideChange` tells of its end. */
  readonly isinitGuide: boolean;
  /** Whether the hint was given; a chapter's hints come one after another. */
  has(chapter: number, section: number): boolean;
  set(chapter: number, section: number): void;
}

/** Icons of a currency that pop up at a place and fly to its counter. */
export interface ItemFlight {
  itemID: number;
  /** Where they start, and whatever else the icons take. */
  nodeAttr?: { position?: Point; scale?: number; [name: string]: unknown };
  /** 2 = half as fast. */
  timeScale?: number;
  imgNum?: number;
  /** Instead of the counter, from the screen's middle. */
  targetPos?: Point;
  /** Runs when they arrive. */
  call?: () => void;
}

export interface ItemService {
  /**
   * Turns what tables name into rewards: [goods id, count, extra value]. Each random fragment becomes one of some
   * equipment of its rarity.
   */
  briefRewardArrTo(goods: readonly (readonly [id: number, count: number, param?: number])[]): Reward[];
  /** The same for single entries, each by itself. */
  briefRewardTo(goods: readonly { id: number; num: number }[]): Reward[];
  /** From a flat list: id, count, and so on; random fragments stay what they are. */
  arrToReward(goods: readonly number[], stride?: number): Reward[];
  showItemTips(flight: ItemFlight): Promise<void>;
  /** One icon that flies in a bow to its counter; whoever shows the fight's goods reads them again unless told not to. */
  onPickupToUI(item: { id: number }, from?: Point, to?: Point, notify?: boolean): void;
  /** Some icons of what the player has already fly to its counter; without one nothing is shown. */
  flyHome(id: number, count: number, from: Point): void;
}

/** A piece of equipment that the player owns. */
export interface OwnedEquipment {
  id: number;
  lv: number;
  /** One of those that fight. */
  isFitOut: boolean;
}

export interface ProgressService {
  readonly ownedEquipment: readonly OwnedEquipment[];
  /** Counts a rewarded video that was watched to its end. */
  addAdCount(): void;
  addFragment(id: number, count: number): void;
  /** Turns the fragments of a piece that the player doesn't own yet into the piece, once there are enough. */
  setAutoChipChangeUnEquip(id: number): void;
  /** Grants the equipment that new chapter progress opens. */
  checkUnlockEquip(): void;
}

export interface SettingService {
  /** 0 to 1, as loud as the player wants effects. */
  readonly toggle: { readonly audioValue: number };
}

export interface ShopService {
  /** How often the row was bought. */
  checkOrder(row: number): number;
  ownsCard(card: ShopCard): boolean;
  /** What the player's cards bring together. */
  cardsBring(perk: CardPerk): number;
  /** Whether the player owns the card of that row, and hasn't had its reward of today. */
  checkSubscribeCanGet(row: Readonly<PayShopRow>): boolean;
  /** Whether the player has what can be had only once at a time: a card that still holds, the new-user pack. */
  isOwned(row: Readonly<PayShopRow>): boolean;
  /** The store's price, as it writes it; without one that of the table. */
  getFromPrice(row: Readonly<PayShopRow>): string | number;
  /** `callback` hears whether it was paid for, where there is a store. */
  Buy(row: Readonly<PayShopRow>, callback?: (isPaid: boolean) => void): void;
  /** Writes down what was paid for, and gives it. */
  buyCharge(row: Readonly<PayShopRow>): void;
}

export interface TestPanelService {
  open(): void;
}
