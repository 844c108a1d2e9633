import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { SoundDefine as Sounds } from '#game/config/SoundDefine';
import { SelectType } from '#game/terms/kinds';
import { Look } from './facts/looks';
import { shot } from './facts/skills';

/** Shots side by side, straight ahead. */
const ahead = {
  skillClass: 'Skill_ParallelFire',
  tartype: SelectType.JoytPos,
  cd: 0.25,
  offSet: 28,
  bulletId: Look.Bullet,
  soundId: Sounds.sfx_slj_shoot,
  hitEffect: 'Effect_HitSpark',
  soundhitId: Sounds.sfx_punch,
};
/** Gates multiply only what the first skill fires. */
const OTHER_SHOT = Look.Bolt;

/** Where each further figure stands beside the hero. */
const companions: [id: number, x: number, y: number][] = [
  [9220, -90, 0],
  [9240, 90, 0],
  [9260, -90, -90],
  [9280, 90, -90],
  [9300, 0, -110],
];

const rows: BagSkillRow[] = [
  shot({ id: 9000, name: '小帅', ...ahead }),
  shot({ id: 9020, name: '小狗', ...ahead }),
  ...companions.map(([id, x, y]) =>
    shot({ id, name: '伙伴', ...ahead, bulletId: OTHER_SHOT, releasePos: [x, y] }),
  ),
];
export default rows;
