import { GameSeting } from '#game/GameSeting';
import { KsGiftPackView } from '#game/module/activity/gifts/GiftPackView';
import { GiftPackPopup } from '#kit';

export default (
  <GiftPackPopup
    name="PlatformKSSidebarRewardView"
    view={<KsGiftPackView UItype={GameSeting.TweenType.Not} />}
    title="快手福利"
    pages={[
      { tab: '设置桌面', info: '把游戏添加到桌面，每日领取奖励', goods: [2, 500, 11, 100] },
      { tab: '设置常用', info: '把游戏设为常用，领取奖励', goods: [2, 500, 11, 100] },
    ]}
  />
);
