import type { SoundRow } from '#game/config/SoundCfg';
import { SoundDefine as Sounds } from '#game/config/SoundDefine';

const MUSIC = 0;
const EFFECT = 1;

/** Music that is loaded ahead at the login. */
const themes = [
  Sounds.bgm_bulletrebound,
  Sounds.bgm_dragon,
  Sounds.bgm_lobby,
  Sounds.bgm_battle,
  Sounds.bgm_boss,
];
const music = [...themes, Sounds.sfx_qjcj_bgm];
const quieter = [Sounds.sfx_pop_1, Sounds.sfx_pop_2, Sounds.sfx_qjcj_bgm];

/** Shots, hits and gains come by the dozen: two at once sound like noise. */
const VOLLEY = 0.08;
const volleys = [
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
const comesInVolleys = (id: number): boolean =>
  (id >= 1000 && id < 2000) || id >= 3000 || volleys.includes(id);

const ids = Object.values(Sounds).filter((id) => typeof id === 'number');

const rows: SoundRow[] = ids.map((id) => ({
  id,
  define: Sounds[id],
  path: `audio/${Sounds[id]}`,
  delta: comesInVolleys(id) ? VOLLEY : 0,
  volume: quieter.includes(id) ? 0.7 : 1,
  loop: themes.includes(id),
  type: music.includes(id) ? MUSIC : EFFECT,
}));
export default rows;
