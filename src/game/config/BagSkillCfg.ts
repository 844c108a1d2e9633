import { TConfig } from './TConfig';

/** Values of the column `object`. With any other value, a skill hits the enemies of its owner. */
export enum SkillTargetCamp {
  Own = 2,
  All = 3,
}

/** A bullet with this value in the column `isPen`, or a higher one, passes through any number of targets. */
export const UNLIMITED_PIERCE_COUNT = 900;

/**
 * A skill. Each cast consists of one or more releases, and each release fires one or more bullets. The ids are grouped
 * in families of 20, and a fighter can have only one skill of each family. If a column has a default value, 0 also
 * selects the default, except in `subRelease`.
 */
export interface BagSkillRow {
  id: number;
  /** Class that implements the skill (default: `Skill_Default`). */
  skillClass?: string;
  name: string;
  icon?: string;
  lv: number;
  /** Damage as a multiple of the owner's attack. For sub-skills, it is a multiple of the parent skill's damage. */
  dam: number;
  /** Id of a piece of equipment. If set, the level of this equipment determines the damage, and `dam` isn't used. */
  equipId?: number;
  /** Seconds between the end of one cast and the start of the next. */
  cd: number;
  /** Range in px on a screen that is 1334 px high. */
  dis: number;
  /** How targets are selected, as a value of `GameSeting.SelectType`. */
  tartype?: number;
  /** Number of bullets per release. */
  barrageNum: number;
  /** Seconds between two bullets of the same release. */
  barrageCd: number;
  /** Angle in degrees between bullets that are fired in a fan. */
  barrageAngle: number;
  /** Bullet speed in px/s (default: 800). */
  barrangeSpeed?: number;
  /** Lifetime of a bullet in seconds. The default is `dur`, or 2 if that is absent as well. */
  barrageTime?: number;
  /** Number of releases per cast (default: 1). */
  releaseCount?: number;
  /** Seconds between two releases of the same cast (default: 0.2). */
  releaseCd?: number;
  /** Duration of the effect in seconds. */
  dur: number;
  /** Seconds until a bullet can damage the same target again. */
  damCd: number;
  /** Number of targets that a bullet can hit before it disappears, or `UNLIMITED_PIERCE_COUNT`. */
  isPen: number;
  /** Distance that targets are pushed back. Monsters with low health may be pushed further (see `repelDicPer`). */
  repelDic: number;
  scale: number;
  /** Radius in px around the target or the owner. Its meaning depends on the skill's class or the bullet type. */
  area?: number;
  /** Maximum number of times that a bullet bounces off the edge of the screen or off its targets. */
  reflexCount?: number;
  skillCrit?: number;
  skillCritNum?: number;
  /** Id of a row in `BulletEffect`. */
  bulletId?: number;
  buffId?: [buff: number, release: number, position: number, extra: number][];
  subId?: [skill: number, release: number, position: number, delay?: number, weight?: number][];
  /**
   * Maximum number of times that each sub-skill (see `subId`) can be triggered per cast (default: 99). 0 means never.
   */
  subRelease?: number;
  /** Parameters for the skill's class. */
  param?: number[];
  /** Fighters that the skill can hit. Default: enemies. */
  object?: SkillTargetCamp;
  /**
   * Distance between parallel bullets in px. The special value 1 turns off the random shift of their starting points.
   */
  offSet?: number;
  /** Display layer. 1: ground, 2: fighters, otherwise: bullets. */
  showTier?: number;
  releasePos?: [x: number, y: number];
  /** If 1, bullets start at the horizontal centre of the field, wherever the owner is. */
  skillFixedLaunch?: number;
  /** Animation that the caster plays at each release. The animation "move" follows it. */
  animation?: string;
  soundId?: number;
  soundhitId?: number;
  /** Effect that is displayed where a hit ends a bullet. The path is relative to `entity/fight/effect/`. */
  hitEffect?: string;
  /** If 1, `SkillStoreView` lists the skill. */
  show?: number;
}

export class BagSkillCfgReader extends TConfig<BagSkillRow> {
  constructor() {
    super('BagSkill');
  }
}
