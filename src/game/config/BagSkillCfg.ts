import { TConfig } from './TConfig';

/**
 * A skill. Ids come in families of 20; a fighter has one skill of a family. Where an absent figure stands for another
 * one, so does a 0; only `subRelease` knows a 0 of its own.
 */
export interface BagSkillRow {
  id: number;
  /** Behaviour; absent: `Skill_Default`. */
  skillClass?: string;
  name: string;
  icon?: string;
  lv: number;
  /** Factor on the owner's attack; of a sub-skill, on its parent's. */
  dam: number;
  /** Equipment whose level replaces `dam`. */
  equipId?: number;
  /** Seconds from the end of one cast to the next. */
  cd: number;
  /** Reach in px of a 1334 high screen. */
  dis: number;
  /** `GameSeting.SelectType` */
  tartype?: number;
  /** Shots per release and seconds between them. */
  barrageNum: number;
  barrageCd: number;
  /** Degrees between fanned shots. */
  barrageAngle: number;
  /** px/s; absent: 800. */
  barrangeSpeed?: number;
  /** Life of a shot in seconds; absent: `dur`, or 2. */
  barrageTime?: number;
  /** Releases per cast (absent: 1) and seconds between them (absent: 0.2). */
  releaseCount?: number;
  releaseCd?: number;
  /** Seconds that the effect lasts. */
  dur: number;
  /** Seconds between two hurts of one shot on one target. */
  damCd: number;
  /** Targets that a shot passes through; 900 and more: all. */
  isPen: number;
  /** How far it pushes who is hit; wounded monsters may go farther (`repelDicPer`). */
  repelDic: number;
  scale: number;
  /** px around the target, or around the owner, that the behaviour or the kind of shot reaches. */
  area?: number;
  /** How often a shot that can bounces off the screen's edge, or off who it hits. */
  reflexCount?: number;
  skillCrit?: number;
  skillCritNum?: number;
  /** `BulletEffect` row. */
  bulletId?: number;
  buffId?: [buff: number, release: number, position: number, extra: number][];
  subId?: [skill: number, release: number, position: number, delay?: number, weight?: number][];
  /** Firings of each sub-skill per cast; absent: 99, and 0 is none. */
  subRelease?: number;
  /** Figures of the behaviour. */
  param?: number[];
  /** Camps that it hits: 2 its own, 3 all, else the enemies. */
  object?: number;
  /** Gap between shots side by side; 1: no random offset. */
  offSet?: number;
  /** Layer: 1 ground, 2 fighters, else shots. */
  showTier?: number;
  releasePos?: [x: number, y: number];
  /** 1: shots begin at the middle of the field, wherever the owner stands. */
  skillFixedLaunch?: number;
  /** Played by the caster at each release, then "move". */
  animation?: string;
  soundId?: number;
  soundhitId?: number;
  /** Below `entity/fight/effect/`, shown where a shot ends. */
  hitEffect?: string;
  /** 1: listed in the skill store. */
  show?: number;
}

export class BagSkillCfgReader extends TConfig<BagSkillRow> {
  constructor() {
    super('BagSkill');
  }
}
