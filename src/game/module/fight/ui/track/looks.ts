import { Type } from './Type';

export interface Look {
  bg: string;
  arrow: string;
}

const look = (bg: string, arrow: string): Look => ({
  bg: `img/fight/icon/${bg}`,
  arrow: `img/fight/icon/${arrow}`,
});
const build = look('mokw_bg_frame_2', 'mokw_bg_frame_goldarrow');
const prop = look('mokw_bg_suiji', 'mokw_bg_suiji_jiantou');

/** Plate and arrow of each kind's marker. */
export const MsgList: Partial<Record<Type, Look>> = {
  [Type.RewardBuild]: build,
  [Type.RewardRole]: look('mokw_bg_frame_1', 'mokw_bg_frame_goldarrow'),
  [Type.RewardPet]: build,
  [Type.PropBox]: prop,
  [Type.PropHp]: prop,
  [Type.PropMagnet]: prop,
};
