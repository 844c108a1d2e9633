import { BuffId } from '#game/config/ids';
import { KNIFE_SPEED } from './knifeDuels';

/**
 * A fighter that the player controls, or an ally of the player's fighter. Every mode and some chapters have their own
 * fighters.
 */
export interface Fighter {
  id: number;
  name: string;
  /** Path of the skeleton. By default, the fighter uses the skeleton with the same id. */
  skeletonPath?: string;
  uiSpine?: string;
  icon?: string;
  startSkill?: number;
  startBuff?: number;
  /** Base stats. Only needed if the mode reads the fighter's stats from the tables. */
  stats?: { hp?: number; atk: number; speed: number; Scale?: number; Picking?: number };
}

const GUNMAN_SKELETON_PATH = 'bones/role/role_bulletgame';

const archer = {
  id: 30307,
  name: '弓手',
  startSkill: 6780,
  stats: { hp: 100, atk: 1, speed: 1600, Scale: 1.5 },
};

const chapterHeroes: Fighter[] = [
  // This hero has a smaller pickup range, so that the player has to steer him towards the pickups.
  { id: 30300, name: '小帅', startSkill: 6000, stats: { hp: 100, atk: 1, speed: 1600, Picking: 210 } },
  { id: 30301, name: '神龙猎手', startSkill: 6000, stats: { hp: 500, atk: 1, speed: 1600, Scale: 1.3 } },
  { id: 30302, name: '子弹小帅', startSkill: 9080, stats: { hp: 100, atk: 1, speed: 800, Scale: 1.3 } },
  { id: 30303, name: '被困的小黑', stats: { hp: 100, atk: 1, speed: 800, Scale: 1.9 } },
  {
    id: 30304,
    name: '营救小帅',
    startSkill: 6000,
    startBuff: BuffId.Invincible,
    stats: { hp: 100, atk: 1, speed: 1600, Scale: 1.3 },
  },
  { id: 30305, name: '武装小帅', stats: { hp: 100, atk: 1, speed: 1600, Scale: 1.3 } },
  archer,
  { ...archer, id: 30308, name: '枪手', startSkill: 6800 },
  { ...archer, id: 30309, name: '法师', startSkill: 6820 },
  { id: 30310, name: '被困的小美', stats: { hp: 100, atk: 1, speed: 1600, Scale: 1.3 } },
  {
    id: 30311,
    name: '人质',
    startBuff: BuffId.Invincible,
    stats: { hp: 100, atk: 1, speed: 1600, Scale: 1.3 },
  },
  { id: 30312, name: '子弹小黑', startSkill: 9120, stats: { hp: 100, atk: 20, speed: 800, Scale: 1.3 } },
  { id: 30313, name: '子弹小美', startSkill: 9120, stats: { hp: 100, atk: 20, speed: 800, Scale: 1.3 } },
  { id: 30314, name: '熔岩小帅', stats: { hp: 1000, atk: 1, speed: 1600, Scale: 1.3 } },
  {
    id: 30400,
    name: '炮台',
    skeletonPath: 'bones/role/build01b',
    startSkill: 7000,
    stats: { hp: 100, atk: 5, speed: 1600 },
  },
];
/** Default pickup range. It is large, because pickups land in front of the hero, not at his feet. */
const PICKUP_RANGE = 300;

export const fighters: Fighter[] = [
  ...chapterHeroes.map(({ stats, ...hero }) => ({
    ...hero,
    ...(stats && { stats: { Picking: PICKUP_RANGE, ...stats } }),
  })),

  // Fighters of the mini-games.
  {
    id: 30000,
    name: '科学家',
    uiSpine: 'bones/role/30000',
    startSkill: 3000,
    stats: { hp: 100, atk: 20, speed: KNIFE_SPEED },
  },
  {
    id: 30100,
    name: '小帅',
    skeletonPath: GUNMAN_SKELETON_PATH,
    uiSpine: GUNMAN_SKELETON_PATH,
    startSkill: 5000,
  },
  {
    id: 30200,
    name: '小帅弹来弹去',
    skeletonPath: GUNMAN_SKELETON_PATH,
    uiSpine: GUNMAN_SKELETON_PATH,
    icon: 'img/ModeTKnife/icon_zhujue',
    startSkill: 3020,
    stats: { hp: 100, atk: 20, speed: 600 },
  },
  {
    id: 30500,
    name: '小帅一弹射穿',
    skeletonPath: GUNMAN_SKELETON_PATH,
    uiSpine: GUNMAN_SKELETON_PATH,
    icon: 'img/ModeTKnife/icon_zhujue',
    startSkill: 3040,
    stats: { hp: 100, atk: 20, speed: 600 },
  },
  {
    id: 30800,
    name: '巨龙',
    // Head, segment and tail of the player's dragon, followed by the same parts of the enemy's dragon.
    skeletonPath: [
      'bones/monster/long_sl',
      'img/ModeChains/body_sl',
      'img/ModeChains/tail_sl',
      'bones/monster/long_red_f',
      'img/ModeChains/body1_f',
      'img/ModeChains/tail1',
    ].join(';'),
    uiSpine: 'bones/monster/runner;img/monster/runner/body;img/monster/runner/tail',
  },
  { id: 30900, name: '小帅', startSkill: 9000, stats: { hp: 100, atk: 5, speed: 600 } },
  { id: 30901, name: '小狗', startSkill: 9020, stats: { hp: 100, atk: 3, speed: 600 } },

  // A hero and a pet that players can try out in fights.
  { id: 5, name: '试用小帅', skeletonPath: 'bones/role/30300', startSkill: 6000 },
  { id: 100, name: '试用小狗', skeletonPath: 'bones/role/30901', startSkill: 9020 },
];
