import { Type } from './Type';

export interface MarkerImages {
  bg: string;
  arrow: string;
}

const createMarkerImages = (bg: string, arrow: string): MarkerImages => ({
  bg: `img/fight/icon/${bg}`,
  arrow: `img/fight/icon/${arrow}`,
});
const rewardMarker = createMarkerImages('mokw_bg_frame_2', 'mokw_bg_frame_goldarrow');
const propMarker = createMarkerImages('mokw_bg_suiji', 'mokw_bg_suiji_jiantou');

/** Background and arrow of the marker for each type of target. */
export const MsgList: Partial<Record<Type, MarkerImages>> = {
  [Type.RewardBuild]: rewardMarker,
  [Type.RewardRole]: createMarkerImages('mokw_bg_frame_1', 'mokw_bg_frame_goldarrow'),
  [Type.RewardPet]: rewardMarker,
  [Type.PropBox]: propMarker,
  [Type.PropHp]: propMarker,
  [Type.PropMagnet]: propMarker,
};
