import { TConfig } from './TConfig';

export enum BuffKind {
  Common = 1,
  Debuff = 2,
  /** Weighted by its skill when cards for a new level are drawn. */
  OfSkill = 3,
}

/** Anything that changes a fighter for a while: effects, talents, and the cards of the fights. */
export interface BuffRow {
  id: number;
  name: string;
  /** Rich text. */
  desc?: string;
  icon?: string;
  /** 1 hides an icon from the buff bar. */
  ishideUI?: number;
  /** 1 common to 4 legendary. */
  rarity: number;
  type: BuffKind;
  /** Seconds; -1 for ever. */
  time: number;
  /** Most layers; absent: 1. */
  isOverlay?: number;
  /** `GameatrDefine`; [-1] none. */
  attr: number[];
  /** One list an attribute; its first number is the amount per layer. */
  value: number[][];
  /** Works only while its owner has one of these; absent, or with a 0: always. */
  skillId?: number[];
  /** Chance to take hold or to trigger; absent: 1. */
  weight?: number;
  res?: [effect: string, layer: string];
  /** 1 enemies, 2 own camp, else both. */
  object?: number;
  /** Behaviour; absent: `Buff_Default`. */
  className?: string;
  /** Figures of the behaviour; the first one of a periodic class is its period in seconds. */
  otherValue?: number[];
  /**
   * Buffs that it raises by its attributes 129 layers, 138 chance, 145 seconds, 147 amounts and 150 `otherValue`.
   * Absent: with one of these it raises EVERY buff of its owner.
   */
  buffId?: number[];
  /** 1: not offered again while held. */
  isSelect?: number;
  /** 2: hears the events of its owner's parent. */
  listenObject?: number;
  /** px that the behaviour reaches; absent: an aura has no end, an answer to a hit meets only who struck. */
  effectArea?: number;
  /** 1: for the backpack home only. */
  trialObject?: number;
}

export class BuffCfgReader extends TConfig<BuffRow> {
  constructor() {
    super('Buff');
  }
}
