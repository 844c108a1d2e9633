import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { SoundDefine as Sounds } from '#game/config/SoundDefine';
import { Release, SelectType, SpawningPos } from '#game/terms/kinds';
import { blastOf, bulletOf, equipment, handSkillOf, skillOf, supportOf } from './facts/equipment';
import { Look } from './facts/looks';
import { HERO_DAMAGE, shot, standNames } from './facts/skills';
import { thrownThings } from './facts/thrownThings';
import { ALL, weaponOf } from './facts/weapons';

const ahead = { tartype: SelectType.JoytPos };

/** Strikes somebody in reach from above. */
const lightning: Partial<BagSkillRow> = {
  skillClass: 'Skill_StruckLightning',
  tartype: SelectType.RandomTarget,
  isPen: ALL,
  bulletId: Look.Lightning,
};

const equipmentSkills = equipment.flatMap(({ id, name, cd, shots, pierce }) => {
  const { skill, inHand: more, blast, seeks } = weaponOf(id);
  const base = { id: skillOf(id), name, icon: `img/icon/r${id}`, equipId: id };
  const main = {
    ...base,
    cd,
    barrageNum: shots,
    isPen: pierce,
    bulletId: bulletOf(id, 1),
    show: 1,
    ...skill,
  };
  const inHand = { ...main, id: handSkillOf(id), ...(!seeks && ahead), ...more };
  if (!blast) return [shot(main), shot(inHand)];
  const { at, ...row } = blast;
  const blastId = blastOf(id);
  const subId: BagSkillRow['subId'] = [[blastId, at, SpawningPos.Current]];
  return [
    shot({ ...main, subId }),
    shot({ ...inHand, subId }),
    shot({ id: blastId, name, tartype: SelectType.Self, cd: 0, isPen: ALL, ...row }),
  ];
});

/** What armour does for the backpack home. */
const supportSkills = equipment
  .filter((piece) => piece.protects)
  .map(({ id, name, protects }) =>
    shot({
      id: supportOf(id),
      skillClass: protects === 'heal' ? 'Skill_Treat' : 'Skill_Shield',
      name,
      icon: `img/icon/r${id}`,
      tartype: SelectType.Self,
      cd: 4,
      bulletId: undefined,
    }),
  );

/** The player aims them, by where he moves or turns the hero. */
const hero = (skill: Parameters<typeof shot>[0]) => shot({ ...ahead, dam: HERO_DAMAGE, ...skill });
const heroSkills = [
  hero({
    id: 6000,
    name: '剑气',
    icon: 'img/icon/r1000',
    barrangeSpeed: 1500,
    scale: 1.2,
    bulletId: Look.SwordLight,
    soundId: Sounds.sfx_tachi,
    hitEffect: 'Effect_HitSpark',
  }),
  hero({
    id: 6780,
    name: '连环箭',
    icon: 'img/icon/b6780',
    cd: 0.4,
    barrangeSpeed: 1800,
    scale: 1.2,
    bulletId: bulletOf(1004, 1),
    soundId: Sounds.sfx_chainarrow,
    hitEffect: 'Effect_HitSpark',
  }),
  hero({
    id: 6800,
    name: '双枪',
    icon: 'img/icon/b6800',
    skillClass: 'Skill_ParallelFire',
    barrageNum: 2,
    offSet: 50,
    cd: 0.8,
    barrangeSpeed: 2200,
    scale: 1.2,
    bulletId: Look.Bullet,
    soundId: Sounds.sfx_skill_dcj2,
    hitEffect: 'Effect_HitSpark',
  }),
  hero({
    id: 6820,
    name: '魔法弹',
    skillClass: 'Skill_MagicBall',
    icon: 'img/icon/b6820',
    dam: 2 * HERO_DAMAGE,
    isPen: 3,
    cd: 1,
    scale: 1.6,
    bulletId: Look.Magic,
    soundId: Sounds.sfx_magic,
    hitEffect: 'Effect_HitMagic',
  }),
];

/** Heard and seen where a lane's shots hit. */
const felt = { hitEffect: 'Effect_HitSpark', soundhitId: Sounds.sfx_punch };

/** Shots straight ahead; gates count the volleys of 7000. */
const parallel = { skillClass: 'Skill_ParallelFire', ...ahead, offSet: 30 };
const laneSkills = [
  shot({
    id: 7000,
    name: '炮台',
    ...parallel,
    ...felt,
    dam: 5,
    cd: 0.3,
    barrageCd: 0,
    bulletId: Look.Cannonball,
    soundId: Sounds.sfx_ft_shoot,
  }),
  shot({
    id: 9080,
    name: '子弹',
    icon: 'img/icon/b9080',
    ...parallel,
    dam: HERO_DAMAGE,
    scale: 1.2,
    bulletId: Look.Bullet,
  }),
  shot({
    id: 9120,
    name: '重型子弹',
    icon: 'img/icon/b9120',
    ...parallel,
    scale: 1.8,
    bulletId: Look.Bullet,
  }),
  // Aimed: straight shots would miss most lanes.
  shot({
    id: 5000,
    name: '手枪',
    ...felt,
    dam: HERO_DAMAGE,
    cd: 0.05,
    bulletId: Look.Bullet,
    soundId: Sounds.sfx_slj_shoot,
  }),
  shot({
    id: 5020,
    name: '霰弹枪',
    ...felt,
    soundId: Sounds.sfx_ft_shoot,
    icon: 'img/icon/r1010',
    dam: HERO_DAMAGE,
    cd: 0.05,
    barrageCd: 0,
    barrageNum: 3,
    isPen: 2,
    scale: 1.3,
    bulletId: Look.Bullet,
  }),
];

/** Aimed by the player: no reach of their own, they fly where they are sent. */
const aimed = { ...ahead, ...felt, dis: 0, soundId: Sounds.sfx_skill_dcj2 };
const duelSkills = [
  ...thrownThings.map(({ skill, name, bulletId }) =>
    shot({
      id: skill,
      name,
      ...aimed,
      bulletId,
      soundId: Sounds.sfx_slj_shoot,
      hitEffect: 'Effect_HitPunch',
    }),
  ),
  shot({ id: 3020, name: '弹力球', ...aimed, bulletId: 3011, barrangeSpeed: 125, barrageTime: 3 }),
  shot({
    id: 3040,
    name: '穿甲弹',
    ...aimed,
    bulletId: 3011,
    barrangeSpeed: 200,
    barrageTime: 6,
    isPen: 900,
    object: 3,
  }),
];

/** All shots are for the hero, the only one to aim at; a skill that takes the nearest would have one for each. */
const bossSkill = (skill: Parameters<typeof shot>[0]): BagSkillRow =>
  shot({
    tartype: SelectType.RandomTarget,
    barrangeSpeed: 500,
    barrageTime: 5,
    bulletId: skill.id,
    animation: 'attack',
    ...skill,
  });

/** Starts anywhere near the launch point. */
const scattered = { barrageAngle: 90, offSet: 0 };

const bossSkills = [
  bossSkill({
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
  bossSkill({
    id: 6660,
    name: '陨石召唤',
    skillClass: 'Skill_SummonParallelFire',
    cd: 15,
    barrageNum: 6,
    barrageCd: 0,
    releaseCount: 2,
    releaseCd: 3,
    offSet: 220,
    // Says how many of which monster.
    buffId: [[6660, Release.OnLoad, SpawningPos.Self, 0]],
    soundId: Sounds.sfx_skill_stone,
  }),
  bossSkill({
    id: 6680,
    name: '火焰喷射',
    // There are forty of them.
    dam: 0.3,
    cd: 4,
    barrageNum: 20,
    barrageCd: 0.1,
    releaseCount: 2,
    ...scattered,
    soundId: Sounds.sfx_skill_hose,
    hitEffect: 'Effect_HitFire',
  }),
  bossSkill({
    id: 6700,
    name: '烈焰',
    cd: 8,
    barrageNum: 3,
    barrageCd: 0,
    dur: 5,
    ...scattered,
    soundId: Sounds.sfx_skill_flaming,
    hitEffect: 'Effect_HitFire',
  }),
  bossSkill({
    id: 6720,
    name: '巨龙激光',
    skillClass: 'Skill_MCDragonRay',
    cd: 12,
    barrageNum: 2,
    barrageCd: 0,
    dur: 11,
    // The rays sweep on over whom they hit, and each hurts him once.
    isPen: ALL,
    damCd: 11,
    dis: 800,
    soundId: Sounds.sfx_skill_laser,
  }),
  bossSkill({ id: 6740, name: '左爪', cd: 8, barrageNum: 2, barrageCd: 2 }),
  bossSkill({ id: 6760, name: '右爪', cd: 6, barrageNum: 3, barrageCd: 1 }),
];

/** A monster that ends by blowing up. */
const selfDestruct = (id: number, bulletId: number): BagSkillRow =>
  shot({
    id,
    name: '自爆',
    skillClass: 'Skill_RangeBomb',
    area: 150,
    dis: 60,
    bulletId,
    soundId: Sounds.sfx_skill_blast,
  });

/** Weapon stands that a hero can put up; those of one kind come in four sizes. */
const stand = (id: number, more: Partial<BagSkillRow>, kind = id): BagSkillRow => {
  const name = standNames[kind];
  return shot({
    id,
    name: name ?? '武器架',
    icon: name && `img/icon/b${kind}`,
    dam: HERO_DAMAGE,
    ...more,
  });
};
const stands = [
  stand(9040, { cd: 1.5, isPen: 3, scale: 1.4, bulletId: Look.Cannonball, soundId: Sounds.skill_bb }),
  stand(9060, { bulletId: Look.Bolt, soundId: Sounds.sfx_arrow_shoot }),
  stand(9100, {
    skillClass: 'Skill_LaserRadiation',
    cd: 3,
    dur: 1,
    barrageTime: 1,
    damCd: 0.5,
    isPen: ALL,
    bulletId: Look.HeldRay,
    soundId: Sounds.sfx_skill_laser,
  }),
  ...[91200, 91220, 91240, 91260].map((id, size) =>
    stand(id, {
      skillClass: 'Skill_Ligature',
      cd: 1,
      dur: 0.8,
      // Once.
      damCd: 0.8,
      barrageNum: 1 + size,
      isPen: ALL,
      bulletId: Look.Link,
      soundId: Sounds.skill_sdl,
    }),
  ),
  ...[91600, 91620, 91640, 91660].map((id, size) =>
    stand(id, { ...lightning, cd: 2, barrageNum: 1 + size, soundId: Sounds.skill_lj }, 91600),
  ),
];

const weatherSkills = [
  shot({ id: 1072, name: '落雷', ...lightning, cd: 5, soundId: Sounds.skill_lj }),
  shot({ id: 20000, name: '冰雹', ...lightning, cd: 5, bulletId: Look.Hail, soundId: Sounds.skill_hbz }),
];

const rows: BagSkillRow[] = [
  ...heroSkills,
  ...laneSkills,
  ...duelSkills,
  ...bossSkills,
  selfDestruct(66600, 66600),
  selfDestruct(2060, Look.BigBlast),
  ...stands,
  ...weatherSkills,
  ...equipmentSkills,
  ...supportSkills,
];
export default rows;
