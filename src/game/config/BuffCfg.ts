import { TConfig } from './TConfig';

export enum BuffType {
  Common = 1,
  Debuff = 2,
  /** Strengthens skills. */
  Skill = 3,
}

/**
 * A change to a fighter that lasts for some time: an effect, a talent, or a card that the player has chosen in a fight.
 */
export interface BuffRow {
  id: number;
  name: string;
  /** The description, as rich text. */
  desc?: string;
  icon?: string;
  /** If 1, the buff bar doesn't display the icon. */
  ishideUI?: number;
  /** From 1 (common) to 4 (legendary). */
  rarity: number;
  type: BuffType;
  /** Duration in seconds, or -1 if the buff is permanent. */
  time: number;
  /** Maximum number of stacks (default: 1). */
  isOverlay?: number;
  /** The affected attributes, as values of `GameatrDefine`. [-1]: none. */
  attr: number[];
  /**
   * One list for each attribute in `attr`. Its first number is the amount per stack, and the meaning of any further
   * numbers depends on the buff.
   */
  value: number[][];
  /**
   * Ids of skills. The buff only works while its owner has one of them. If the column is absent or contains 0, the buff
   * always works.
   */
  skillId?: number[];
  /** Probability that the buff is applied or triggered (default: 1). */
  weight?: number;
  res?: [effect: string, layer: string];
  /** Fighters that are affected. 1: enemies, 2: fighters on the owner's side, otherwise: both. */
  object?: number;
  /** Class that implements the buff (default: `Buff_Default`). */
  className?: string;
  /** Parameters for the buff's class. For periodic buffs, the first one is the interval in seconds. */
  otherValue?: number[];
  /**
   * Only for buffs that strengthen other buffs: the ids of those buffs. If absent, all of the owner's buffs are
   * strengthened. The attribute in `attr` determines what increases: the maximum number of stacks (129), the
   * probability (138), the duration (145), the amounts (147) or `otherValue` (150).
   */
  buffId?: number[];
  /** If 1, the card isn't offered while the buff is active. */
  isSelect?: number;
  /** If 2, a pet's buff reacts to what happens to the pet's owner instead of the pet. */
  listenObject?: number;
  /** Range in px. If absent, an aura has an unlimited range, and a reaction to a hit only affects the attacker. */
  effectArea?: number;
  /** If 1, the buff only affects the hero in the backpack battle, not his equipment. */
  trialObject?: number;
}

export class BuffCfgReader extends TConfig<BuffRow> {
  constructor() {
    super('Buff');
  }
}
