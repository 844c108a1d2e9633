import { type SoundRow, SoundType } from '#game/config/SoundCfg';
import { SoundDefine as Sounds } from '#game/config/SoundDefine';

/** Music that is preloaded during login. */
const preloadedMusic = [
  Sounds.bgm_bulletrebound,
  Sounds.bgm_dragon,
  Sounds.bgm_lobby,
  Sounds.bgm_battle,
  Sounds.bgm_boss,
];
const music = [...preloadedMusic, Sounds.sfx_qjcj_bgm];
const quietSounds = [Sounds.sfx_pop_1, Sounds.sfx_pop_2, Sounds.sfx_qjcj_bgm];

/**
 * Minimum number of seconds between two plays of the same sound. Without this interval, dozens of simultaneous shots or
 * hits would sound like noise.
 */
const MIN_SECONDS_BETWEEN_SAME_SOUNDS = 0.08;
const rateLimitedSounds = [
  Sounds.skill_zj,
  Sounds.skill_bb,
  Sounds.skill_hbz,
  Sounds.skill_dcj,
  Sounds.skill_bjsf,
  Sounds.sfx_skill_dcj2,
  Sounds.sfx_skill_blast,
  Sounds.sfx_chainarrow,
  Sounds.sfx_goldhit,
  Sounds.reward,
  Sounds.passskill_select21,
  Sounds.ui_collectsilverCoin,
];
const isFrequentSound = (id: number): boolean =>
  (id >= 1000 && id < 2000) || id >= 3000 || rateLimitedSounds.includes(id);

const ids = Object.values(Sounds).filter((id) => typeof id === 'number');

const rows: SoundRow[] = ids.map((id) => ({
  id,
  define: Sounds[id],
  path: `audio/${Sounds[id]}`,
  delta: isFrequentSound(id) ? MIN_SECONDS_BETWEEN_SAME_SOUNDS : 0,
  volume: quietSounds.includes(id) ? 0.7 : 1,
  loop: preloadedMusic.includes(id),
  type: music.includes(id) ? SoundType.Music : SoundType.Effect,
}));
export default rows;
