import { BLGiftPackView } from '#game/module/activity/gifts/GiftPackView';
import { GiftPackPopup } from '#kit';

export default (
  <GiftPackPopup
    name="PlatformBLSidebarRewardView"
    view={<BLGiftPackView />}
    title="专属福利"
    pages={[
      { tab: '侧边栏', info: '从侧边栏进入游戏，每日领取奖励', goods: [11, 100, 1, 10] },
      { tab: '添加桌面', info: '从桌面进入游戏，每日领取奖励', goods: [11, 100, 2, 500] },
    ]}
  />
);
