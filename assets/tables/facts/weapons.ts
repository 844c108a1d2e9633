import { type BagSkillRow, UNLIMITED_PIERCE_COUNT } from '#game/config/BagSkillCfg';
import type { BulletEffectRow } from '#game/config/BulletEffectCfg';
import { SoundDefine as Sounds } from '#game/config/SoundDefine';
import { Release, SelectType, SpawningPos } from '#game/terms/enums';
import { SharedBullet } from './sharedBullets';
import { skillDefaults } from './skills';

/** How a piece of equipment fights. This includes its skill, and the behaviour, picture and sound of its bullets. */
export interface Weapon {
  skill: Partial<BagSkillRow>;
  /**
   * Table columns in which the bullets differ from the default. By default, bullets fly straight ahead, and their
   * picture has the same id as the bullet.
   */
  bulletOverrides?: Partial<BulletEffectRow>;
  /** Columns of the skill's table row that have a different value in chapters, where the field is wider. */
  skillOverridesInChapters?: Partial<BagSkillRow>;
  /** Explosion or fire that a bullet leaves behind. `dam` is multiplied by the bullet's damage. */
  blastSkill?: Partial<BagSkillRow> & { at: Release; dam: number; bulletId: number };
  /** Text on the weapon's card in chapters, where the player aims by moving the hero. */
  cardDescription: string;
  /** Whether the bullets find enemies by themselves, so that the player doesn't have to aim. */
  isHoming?: true;
}

const SPINNING_BULLET_PREFAB_NAME = 'Bullet_11080';
const THROWN_WEAPON_PREFAB_NAME = 'Bullet_9997';
const BOOMERANG_PREFAB_NAME = 'Bullet_11142';

/** Buff that makes boomerangs return to their owner. */
export const BOOMERANG_BUFF_ID = 9070;
const boomerangSkillDefaults = {
  isPen: UNLIMITED_PIERCE_COUNT,
  buffId: [[BOOMERANG_BUFF_ID, Release.OnLoad, SpawningPos.Self, 0]],
} satisfies Partial<BagSkillRow>;

const weapons: Record<number, Weapon> = {
  1000: {
    cardDescription: '向正前方连甩两把匕首。',
    skill: { barrangeSpeed: 1500, soundId: Sounds.sfx_slj_shoot, hitEffect: 'Effect_HitSpark' },
  },
  1001: {
    cardDescription: '向正前方出拳，一拳打穿两节。',
    skill: { barrangeSpeed: 1100, soundId: Sounds.skill_zj, hitEffect: 'Effect_HitPunch' },
    bulletOverrides: { soundhitId: Sounds.sfx_punch },
  },
  1002: {
    cardDescription: '向正前方飞出两枚飞镖。',
    skill: { barrangeSpeed: 1400, soundId: Sounds.sfx_slj_shoot, hitEffect: 'Effect_HitSpark' },
    bulletOverrides: { prefab: SPINNING_BULLET_PREFAB_NAME },
  },
  1003: {
    cardDescription: '自动扔向最近的敌人，落地起火。',
    isHoming: true,
    skill: { barrangeSpeed: 240, isPen: UNLIMITED_PIERCE_COUNT, soundId: Sounds.sfx_fire_shot },
    bulletOverrides: { prefab: THROWN_WEAPON_PREFAB_NAME, soundhitId: Sounds.sfx_fire_boom },
    blastSkill: {
      at: Release.TimeEnd,
      skillClass: 'Skill_Venom',
      dam: 0.15,
      dur: 1.6,
      damCd: 0.5,
      bulletId: SharedBullet.Fire,
    },
  },
  1004: {
    cardDescription: '向正前方射出双箭。',
    skill: { barrangeSpeed: 1900, soundId: Sounds.sfx_arrow_shoot, hitEffect: 'Effect_HitSpark' },
  },
  1005: {
    cardDescription: '向正前方不停喷射冰渣。',
    // Short delay between several attacks in one cooldown. With a longer delay, additional attacks would hardly be worth
    // it, because the cooldown is very short.
    skill: { barrangeSpeed: 1600, releaseCd: 0.1, soundId: Sounds.skill_hbz, hitEffect: 'Effect_HitIce' },
  },
  1006: {
    cardDescription: '向正前方连开三枪。',
    skill: {
      barrangeSpeed: 2200,
      barrageCd: 0.08,
      soundId: Sounds.sfx_skill_dcj2,
      hitEffect: 'Effect_HitSpark',
    },
  },
  1007: {
    cardDescription: '向正前方飞出，劈开五节龙身。',
    skill: { barrangeSpeed: 850, soundId: Sounds.sfx_ft_shoot },
    bulletOverrides: { prefab: SPINNING_BULLET_PREFAB_NAME },
  },
  1008: {
    cardDescription: '向正前方飞出再飞回，来回都伤敌。',
    skill: { barrangeSpeed: 1000, dis: 1300, ...boomerangSkillDefaults, soundId: Sounds.sfx_hxb_shoot },
    bulletOverrides: { prefab: BOOMERANG_PREFAB_NAME },
  },
  1009: {
    cardDescription: '自动飞向敌人，碰到还会弹开。',
    isHoming: true,
    skill: {
      tartype: SelectType.RandomTarget,
      barrangeSpeed: 1300,
      barrageTime: 5,
      reflexCount: 2,
      soundId: Sounds.skill_bjsf,
    },
    bulletOverrides: { prefab: 'Bullet_11082', soundhitId: Sounds.sfx_goldhit },
  },
  1010: {
    cardDescription: '自动瞄准最近的敌人，一枪贯穿十节。',
    isHoming: true,
    skill: {
      skillClass: 'Skill_Sniper',
      barrangeSpeed: 3600,
      soundId: Sounds.skill_dcj,
      hitEffect: 'Effect_HitPunch',
    },
    // Bullets with this prefab only disappear when they leave the screen.
    bulletOverrides: { prefab: 'Bullet_11200' },
  },
  1011: {
    cardDescription: '自动扔向最近的敌人，炸开一片。',
    isHoming: true,
    skill: { barrangeSpeed: 220, soundId: Sounds.sfx_fire_shot },
    bulletOverrides: { prefab: THROWN_WEAPON_PREFAB_NAME },
    blastSkill: {
      at: Release.TimeEnd,
      skillClass: 'Skill_RangeBomb',
      dam: 1,
      scale: 1.8,
      bulletId: SharedBullet.BigBlast,
      soundId: Sounds.sfx_skill_blast,
    },
  },
  1012: {
    cardDescription: '自动射向最厚的一节，再跳向下一节。',
    isHoming: true,
    skillOverridesInChapters: { dis: 1600, dur: 0.4, damCd: 0.1 },
    skill: {
      skillClass: 'Skill_LaserAnacampsis',
      barrageNum: 4,
      barrageCd: 0,
      dur: 0.2,
      damCd: 0.3,
      isPen: UNLIMITED_PIERCE_COUNT,
      scale: 1,
      soundId: Sounds.sfx_laser_shoot,
    },
    bulletOverrides: { prefab: 'Bullet_11240' },
  },
  1013: {
    cardDescription: '自动刺向附近的敌人。',
    isHoming: true,
    skill: { skillClass: 'Skill_StampSweep', dis: 900, scale: 2, soundId: Sounds.sfx_tachi },
    bulletOverrides: { prefab: 'Bullet_11300' },
  },
  1014: {
    cardDescription: '三把飞剑，自己会找敌人。',
    isHoming: true,
    skill: {
      barrangeSpeed: 1000,
      barrageTime: 4,
      barrageCd: 0.12,
      soundId: Sounds.sfx_ljf,
      hitEffect: 'Effect_HitSpark',
    },
    bulletOverrides: { prefab: 'Bullet_11083' },
  },
  1015: {
    cardDescription: '自动埋下四颗地雷，谁踩谁炸。',
    isHoming: true,
    skill: {
      skillClass: 'Skill_PosExcute',
      barrangeSpeed: 900,
      barrageTime: 9,
      dis: 1100,
      // Mines wait for enemies, so they don't need a target.
      tartype: SelectType.Self,
      isPen: 1,
      soundId: Sounds.sfx_bulletreound,
    },
    bulletOverrides: { prefab: 'Bullet_11303' },
    blastSkill: {
      at: Release.HitEnd,
      skillClass: 'Skill_RangeBomb',
      dam: 0.6,
      scale: 1.1,
      bulletId: SharedBullet.SmallBlast,
      soundId: Sounds.skill_bb,
    },
  },
  1016: {
    cardDescription: '魔法弹自动划着弧线飞向敌人。',
    isHoming: true,
    skill: { barrangeSpeed: 1100, soundId: Sounds.sfx_magic, hitEffect: 'Effect_HitMagic' },
    bulletOverrides: { prefab: 'Bullet_11002' },
  },
  1017: {
    cardDescription: '刀风劈向正前方。',
    skill: { barrangeSpeed: 1500, soundId: Sounds.sfx_tachi },
    bulletOverrides: { prefab: 'Bullet_Waves' },
  },
  1018: {
    cardDescription: '向正前方转出去，再转回来。',
    skill: { barrangeSpeed: 1000, dis: 1300, ...boomerangSkillDefaults, soundId: Sounds.sfx_hxb_shoot },
    bulletOverrides: { prefab: BOOMERANG_PREFAB_NAME },
  },
  1019: {
    cardDescription: '向正前方刺出，贯穿五节龙身。',
    skill: { barrangeSpeed: 1700, soundId: Sounds.sfx_ft_shoot },
  },
};

export function getWeapon(id: number): Weapon {
  const weapon = weapons[id];
  if (!weapon) throw new Error(`assets/tables/facts/weapons.ts has no weapon for equipment ${id}`);
  return weapon;
}

/** Returns how far a weapon reaches in chapters. */
export function getRangeInChapters(id: number): number {
  const { skill, skillOverridesInChapters } = getWeapon(id);
  return skillOverridesInChapters?.dis ?? skill.dis ?? skillDefaults.dis;
}
