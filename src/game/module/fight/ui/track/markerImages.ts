import { Type } from './Type';

interface MarkerImagePaths {
  bg: string;
  arrow: string;
}

const getMarkerImagePaths = (bg: string, arrow: string): MarkerImagePaths => ({
  bg: `img/fight/icon/${bg}`,
  arrow: `img/fight/icon/${arrow}`,
});
const rewardMarkerImagePaths = getMarkerImagePaths('mokw_bg_frame_2', 'mokw_bg_frame_goldarrow');
const pickupMarkerImagePaths = getMarkerImagePaths('mokw_bg_suiji', 'mokw_bg_suiji_jiantou');

/** Background and arrow of the marker for each type of target. */
export const MsgList: Partial<Record<Type, MarkerImagePaths>> = {
  [Type.RewardBuild]: rewardMarkerImagePaths,
  [Type.RewardRole]: getMarkerImagePaths('mokw_bg_frame_1', 'mokw_bg_frame_goldarrow'),
  [Type.RewardPet]: rewardMarkerImagePaths,
  [Type.PropBox]: pickupMarkerImagePaths,
  [Type.PropHp]: pickupMarkerImagePaths,
  [Type.PropMagnet]: pickupMarkerImagePaths,
};
