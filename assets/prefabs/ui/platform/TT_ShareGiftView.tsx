import { GameSeting } from '#game/GameSeting';
import { GiftPackView } from '#game/module/activity/gifts/GiftPackView';
import { GiftPackPopup } from '#kit';

export default (
  <GiftPackPopup
    name="TT_ShareGiftView"
    view={<GiftPackView UItype={GameSeting.TweenType.Not} />}
    title="分享有礼"
    share
    pages={[{ info: '把游戏分享给好友，领取奖励', goods: [2, 200, 11, 100] }]}
  />
);
