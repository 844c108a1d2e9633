import { type BagSkillRow, SkillTargetCamp, UNLIMITED_PIERCE_COUNT } from '#game/config/BagSkillCfg';
import { SoundDefine as Sounds } from '#game/config/SoundDefine';
import { Release, SelectType, SpawningPos } from '#game/terms/enums';
import {
  equipment,
  getBlastSkillId,
  getBulletId,
  getChapterSkillId,
  getEquipmentSkillId,
  getSupportSkillId,
} from './facts/equipment';
import { SharedBullet } from './facts/sharedBullets';
import { createBagSkillRow, DAMAGE_FACTOR_OF_HERO_SKILLS, mountedWeaponNamesBySkillId } from './facts/skills';
import { thrownWeapons } from './facts/thrownWeapons';
import { getWeapon } from './facts/weapons';

const straightAheadSkillDefaults = { tartype: SelectType.JoytPos };

/** Table columns for skills that hit a random enemy within range with lightning. */
const lightningSkillDefaults: Partial<BagSkillRow> = {
  skillClass: 'Skill_StruckLightning',
  tartype: SelectType.RandomTarget,
  isPen: UNLIMITED_PIERCE_COUNT,
  bulletId: SharedBullet.Lightning,
};

const equipmentSkillRows = equipment.flatMap(({ id, name, cd, bulletCount, pierceCount }) => {
  const { skill, skillOverridesInChapters: more, blastSkill, isHoming } = getWeapon(id);
  const base = { id: getEquipmentSkillId(id), name, icon: `img/icon/r${id}`, equipId: id };
  const main = {
    ...base,
    cd,
    barrageNum: bulletCount,
    isPen: pierceCount,
    bulletId: getBulletId(id, 1),
    show: 1,
    ...skill,
  };
  const inHand = {
    ...main,
    id: getChapterSkillId(id),
    ...(!isHoming && straightAheadSkillDefaults),
    ...more,
  };
  if (!blastSkill) return [createBagSkillRow(main), createBagSkillRow(inHand)];
  const { at, ...row } = blastSkill;
  const blastId = getBlastSkillId(id);
  const subId: BagSkillRow['subId'] = [[blastId, at, SpawningPos.Current]];
  return [
    createBagSkillRow({ ...main, subId }),
    createBagSkillRow({ ...inHand, subId }),
    createBagSkillRow({
      id: blastId,
      name,
      tartype: SelectType.Self,
      cd: 0,
      isPen: UNLIMITED_PIERCE_COUNT,
      ...row,
    }),
  ];
});

/** Armour skills in the backpack battle. They shield or heal the hero. */
const supportSkillRows = equipment
  .filter((piece) => piece.supportType)
  .map(({ id, name, supportType }) =>
    createBagSkillRow({
      id: getSupportSkillId(id),
      skillClass: supportType === 'heal' ? 'Skill_Treat' : 'Skill_Shield',
      name,
      icon: `img/icon/r${id}`,
      tartype: SelectType.Self,
      cd: 4,
      bulletId: undefined,
    }),
  );

/** Creates a skill that the player aims by moving or turning the hero. */
const createHeroSkillRow = (skill: Parameters<typeof createBagSkillRow>[0]) =>
  createBagSkillRow({ ...straightAheadSkillDefaults, dam: DAMAGE_FACTOR_OF_HERO_SKILLS, ...skill });
const heroSkillRows = [
  createHeroSkillRow({
    id: 6000,
    name: '剑气',
    icon: 'img/icon/r1000',
    barrangeSpeed: 1500,
    scale: 1.2,
    bulletId: SharedBullet.SwordLight,
    soundId: Sounds.sfx_tachi,
    hitEffect: 'Effect_HitSpark',
  }),
  createHeroSkillRow({
    id: 6780,
    name: '连环箭',
    icon: 'img/icon/b6780',
    cd: 0.4,
    barrangeSpeed: 1800,
    scale: 1.2,
    bulletId: getBulletId(1004, 1),
    soundId: Sounds.sfx_chainarrow,
    hitEffect: 'Effect_HitSpark',
  }),
  createHeroSkillRow({
    id: 6800,
    name: '双枪',
    icon: 'img/icon/b6800',
    skillClass: 'Skill_ParallelFire',
    barrageNum: 2,
    offSet: 50,
    cd: 0.8,
    barrangeSpeed: 2200,
    scale: 1.2,
    bulletId: SharedBullet.Bullet,
    soundId: Sounds.sfx_skill_dcj2,
    hitEffect: 'Effect_HitSpark',
  }),
  createHeroSkillRow({
    id: 6820,
    name: '魔法弹',
    skillClass: 'Skill_MagicBall',
    icon: 'img/icon/b6820',
    dam: 2 * DAMAGE_FACTOR_OF_HERO_SKILLS,
    isPen: 3,
    cd: 1,
    scale: 1.6,
    bulletId: SharedBullet.Magic,
    soundId: Sounds.sfx_magic,
    hitEffect: 'Effect_HitMagic',
  }),
];

/** Table columns for the sparks and the sound when a bullet hits an enemy. */
const hitEffectDefaults = { hitEffect: 'Effect_HitSpark', soundhitId: Sounds.sfx_punch };

/** Table columns for skills whose bullets fly straight ahead, side by side. */
const parallelFireSkillDefaults = {
  skillClass: 'Skill_ParallelFire',
  ...straightAheadSkillDefaults,
  offSet: 30,
};
const gunSkillRows = [
  createBagSkillRow({
    id: 7000,
    name: '炮台',
    ...parallelFireSkillDefaults,
    ...hitEffectDefaults,
    dam: 5,
    cd: 0.3,
    barrageCd: 0,
    bulletId: SharedBullet.Cannonball,
    soundId: Sounds.sfx_ft_shoot,
  }),
  createBagSkillRow({
    id: 9080,
    name: '子弹',
    icon: 'img/icon/b9080',
    ...parallelFireSkillDefaults,
    dam: DAMAGE_FACTOR_OF_HERO_SKILLS,
    scale: 1.2,
    bulletId: SharedBullet.Bullet,
  }),
  createBagSkillRow({
    id: 9120,
    name: '重型子弹',
    icon: 'img/icon/b9120',
    ...parallelFireSkillDefaults,
    scale: 1.8,
    bulletId: SharedBullet.Bullet,
  }),
  // The pistol aims at enemies. If it fired straight ahead, it would miss most of them.
  createBagSkillRow({
    id: 5000,
    name: '手枪',
    ...hitEffectDefaults,
    dam: DAMAGE_FACTOR_OF_HERO_SKILLS,
    cd: 0.05,
    bulletId: SharedBullet.Bullet,
    soundId: Sounds.sfx_slj_shoot,
  }),
  createBagSkillRow({
    id: 5020,
    name: '霰弹枪',
    ...hitEffectDefaults,
    soundId: Sounds.sfx_ft_shoot,
    icon: 'img/icon/r1010',
    dam: DAMAGE_FACTOR_OF_HERO_SKILLS,
    cd: 0.05,
    barrageCd: 0,
    barrageNum: 3,
    isPen: 2,
    scale: 1.3,
    bulletId: SharedBullet.Bullet,
  }),
];

/** Table columns for skills in duels. The player aims, and the bullets have no maximum range. */
const duelSkillDefaults = {
  ...straightAheadSkillDefaults,
  ...hitEffectDefaults,
  dis: 0,
  soundId: Sounds.sfx_skill_dcj2,
};
const duelSkillRows = [
  ...thrownWeapons.map(({ skill, name, bulletId }) =>
    createBagSkillRow({
      id: skill,
      name,
      ...duelSkillDefaults,
      bulletId,
      soundId: Sounds.sfx_slj_shoot,
      hitEffect: 'Effect_HitPunch',
    }),
  ),
  createBagSkillRow({
    id: 3020,
    name: '弹力球',
    ...duelSkillDefaults,
    bulletId: 3011,
    barrangeSpeed: 125,
    barrageTime: 3,
  }),
  createBagSkillRow({
    id: 3040,
    name: '穿甲弹',
    ...duelSkillDefaults,
    bulletId: 3011,
    barrangeSpeed: 200,
    barrageTime: 6,
    isPen: UNLIMITED_PIERCE_COUNT,
    object: SkillTargetCamp.All,
  }),
];

/**
 * Creates a boss skill. Every bullet is aimed at a random target. If the skill chose the nearest enemies, it would only
 * fire one bullet, because the hero is the boss's only enemy.
 */
const createBossSkillRow = (skill: Parameters<typeof createBagSkillRow>[0]): BagSkillRow =>
  createBagSkillRow({
    tartype: SelectType.RandomTarget,
    barrangeSpeed: 500,
    barrageTime: 5,
    bulletId: skill.id,
    animation: 'attack',
    ...skill,
  });

/** Table columns for skills whose bullets start at random positions near the launch point. */
const randomStartPositionDefaults = { barrageAngle: 90, offSet: 0 };

const bossSkillRows = [
  createBossSkillRow({
    id: 6640,
    name: '龙息弹',
    skillClass: 'Skill_MultiBullet',
    cd: 6,
    barrageNum: 5,
    barrageCd: 0.15,
    barrageAngle: 15,
    releaseCount: 3,
    soundId: Sounds.sfx_skill_thunderbolt,
    hitEffect: 'Effect_HitMagic',
  }),
  createBossSkillRow({
    id: 6660,
    name: '陨石召唤',
    skillClass: 'Skill_SummonParallelFire',
    cd: 15,
    barrageNum: 6,
    barrageCd: 0,
    releaseCount: 2,
    releaseCd: 3,
    offSet: 220,
    // This buff defines which monsters are summoned, and how many.
    buffId: [[6660, Release.OnLoad, SpawningPos.Self, 0]],
    soundId: Sounds.sfx_skill_stone,
  }),
  createBossSkillRow({
    id: 6680,
    name: '火焰喷射',
    // The damage is low, because the skill fires forty bullets.
    dam: 0.3,
    cd: 4,
    barrageNum: 20,
    barrageCd: 0.1,
    releaseCount: 2,
    ...randomStartPositionDefaults,
    soundId: Sounds.sfx_skill_hose,
    hitEffect: 'Effect_HitFire',
  }),
  createBossSkillRow({
    id: 6700,
    name: '烈焰',
    cd: 8,
    barrageNum: 3,
    barrageCd: 0,
    dur: 5,
    ...randomStartPositionDefaults,
    soundId: Sounds.sfx_skill_flaming,
    hitEffect: 'Effect_HitFire',
  }),
  createBossSkillRow({
    id: 6720,
    name: '巨龙激光',
    skillClass: 'Skill_MCDragonRay',
    cd: 12,
    barrageNum: 2,
    barrageCd: 0,
    dur: 11,
    // The beams pass through the hero, and each of them damages him only once.
    isPen: UNLIMITED_PIERCE_COUNT,
    damCd: 11,
    dis: 800,
    soundId: Sounds.sfx_skill_laser,
  }),
  createBossSkillRow({ id: 6740, name: '左爪', cd: 8, barrageNum: 2, barrageCd: 2 }),
  createBossSkillRow({ id: 6760, name: '右爪', cd: 6, barrageNum: 3, barrageCd: 1 }),
];

/** Creates the skill with which a monster blows itself up. */
const createSelfDestructSkillRow = (id: number, bulletId: number): BagSkillRow =>
  createBagSkillRow({
    id,
    name: '自爆',
    skillClass: 'Skill_RangeBomb',
    area: 150,
    dis: 60,
    bulletId,
    soundId: Sounds.sfx_skill_blast,
  });

/**
 * Creates the skill of a mounted weapon, which a hero can set up. Some of these weapons are available in four sizes.
 */
const createMountedWeaponSkillRow = (id: number, more: Partial<BagSkillRow>, type = id): BagSkillRow => {
  const name = mountedWeaponNamesBySkillId[type];
  return createBagSkillRow({
    id,
    name: name ?? '武器架',
    icon: name && `img/icon/b${type}`,
    dam: DAMAGE_FACTOR_OF_HERO_SKILLS,
    ...more,
  });
};
const mountedWeaponSkillRows = [
  createMountedWeaponSkillRow(9040, {
    cd: 1.5,
    isPen: 3,
    scale: 1.4,
    bulletId: SharedBullet.Cannonball,
    soundId: Sounds.skill_bb,
  }),
  createMountedWeaponSkillRow(9060, { bulletId: SharedBullet.Bolt, soundId: Sounds.sfx_arrow_shoot }),
  createMountedWeaponSkillRow(9100, {
    skillClass: 'Skill_LaserRadiation',
    cd: 3,
    dur: 1,
    barrageTime: 1,
    damCd: 0.5,
    isPen: UNLIMITED_PIERCE_COUNT,
    bulletId: SharedBullet.SustainedBeam,
    soundId: Sounds.sfx_skill_laser,
  }),
  ...[91200, 91220, 91240, 91260].map((id, size) =>
    createMountedWeaponSkillRow(id, {
      skillClass: 'Skill_Ligature',
      cd: 1,
      dur: 0.8,
      // Equal to `dur`, so that the skill damages each target only once.
      damCd: 0.8,
      barrageNum: 1 + size,
      isPen: UNLIMITED_PIERCE_COUNT,
      bulletId: SharedBullet.Link,
      soundId: Sounds.skill_sdl,
    }),
  ),
  ...[91600, 91620, 91640, 91660].map((id, size) =>
    createMountedWeaponSkillRow(
      id,
      { ...lightningSkillDefaults, cd: 2, barrageNum: 1 + size, soundId: Sounds.skill_lj },
      91600,
    ),
  ),
];

const weatherSkillRows = [
  createBagSkillRow({ id: 1072, name: '落雷', ...lightningSkillDefaults, cd: 5, soundId: Sounds.skill_lj }),
  createBagSkillRow({
    id: 20000,
    name: '冰雹',
    ...lightningSkillDefaults,
    cd: 5,
    bulletId: SharedBullet.Hail,
    soundId: Sounds.skill_hbz,
  }),
];

const rows: BagSkillRow[] = [
  ...heroSkillRows,
  ...gunSkillRows,
  ...duelSkillRows,
  ...bossSkillRows,
  createSelfDestructSkillRow(66600, 66600),
  createSelfDestructSkillRow(2060, SharedBullet.BigBlast),
  ...mountedWeaponSkillRows,
  ...weatherSkillRows,
  ...equipmentSkillRows,
  ...supportSkillRows,
];
export default rows;
