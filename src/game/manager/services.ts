import type { Game } from '#game/module/fight/Game';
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
}

export interface CodeService {
  /** Brings the code of a mode's folder, which is not there from the start. */
  load(folder: string): Promise<void>;
}

export interface ItemService {
  /** Turns pairs of [goods id, count] into rewards. */
  briefRewardArrTo(goods: [id: number, count: number][]): Reward[];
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
  ownsCard(card: 'month' | 'forever'): boolean;
}

export interface TestPanelService {
  open(): void;
}
