import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { SoundDefine as Sounds } from '#game/config/SoundDefine';
import { SelectType } from '#game/terms/enums';
import { SharedBullet } from './facts/sharedBullets';
import { createBagSkillRow } from './facts/skills';

/** Table columns for skills whose bullets fly straight ahead, side by side. */
const parallelFireSkillDefaults = {
  skillClass: 'Skill_ParallelFire',
  tartype: SelectType.JoytPos,
  cd: 0.25,
  offSet: 28,
  bulletId: SharedBullet.Bullet,
  soundId: Sounds.sfx_slj_shoot,
  hitEffect: 'Effect_HitSpark',
  soundhitId: Sounds.sfx_punch,
};
/** The companions' bullet. It looks different from the hero's bullet, because gates don't multiply it. */
const COMPANION_BULLET_ID = SharedBullet.Bolt;

/** Positions of the companions relative to the hero. */
const companionPositions: [id: number, x: number, y: number][] = [
  [9220, -90, 0],
  [9240, 90, 0],
  [9260, -90, -90],
  [9280, 90, -90],
  [9300, 0, -110],
];

const rows: BagSkillRow[] = [
  createBagSkillRow({ id: 9000, name: '小帅', ...parallelFireSkillDefaults }),
  createBagSkillRow({ id: 9020, name: '小狗', ...parallelFireSkillDefaults }),
  ...companionPositions.map(([id, x, y]) =>
    createBagSkillRow({
      id,
      name: '伙伴',
      ...parallelFireSkillDefaults,
      bulletId: COMPANION_BULLET_ID,
      releasePos: [x, y],
    }),
  ),
];
export default rows;
