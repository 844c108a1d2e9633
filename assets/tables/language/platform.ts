import type { Texts } from './texts';

/** What hosts, videos and settings tell the player. */
export const platform: Texts = {
  '视频拉取失败，请稍后重试': 'No video right now. Please try again later.',
  没有对应广告id: 'No video here',
  '不支持视频广告, 请更新微信版本': 'Please update your app to watch videos',
  '不支持视频广告, 请更新头条版本': 'Please update your app to watch videos',
  '不支持视频广告, 请更新客户端版本': 'Please update your app to watch videos',
  看视频: ['Watch Video', 'Xem video', '動画を見る', '영상 보기'],
  未完整观看视频广告: 'Watch to the end to get your reward',
  未观看完整广告: 'Watch to the end to get your reward',
  未完整观看广告: 'Watch to the end to get your reward',
  看完广告: 'Thanks for watching!',
  '内容正在加载中，请稍后再试': 'Still loading. Please try again soon.',
  '视频广告还在准备中，请稍后尝试': 'Still loading. Please try again soon.',
  '广告出现错误，请稍后重试': 'No video right now. Please try again later.',
  '视频显示异常，请稍后再试！': 'No video right now. Please try again later.',
  '视频加载异常，请稍后再试！': 'No video right now. Please try again later.',
  暂不支持该功能: 'Not available here',

  '喜欢这个游戏吗？': 'Enjoying the game?',
  '给个好评，就是对我们最大的鼓励！': 'A good rating helps us a lot!',
  不了: 'No, thanks',
  去评分: 'Rate it',

  专属福利: 'Gifts for You',
  '把游戏分享给好友，领取奖励': 'Share the game with friends for a gift',
  '从侧边栏进入游戏，每日领取奖励': 'Come in by the sidebar for a gift a day',
  '从桌面进入游戏，每日领取奖励': 'Come in from your home screen for a gift a day',
  '把游戏添加到桌面，领取奖励': 'Add the game to your home screen for a gift',
  '把游戏添加到桌面，每日领取奖励': 'Keep the game on your home screen for a gift a day',
  '把游戏设为常用，领取奖励': 'Add the game to your favorites for a gift',

  '提示(模拟分享)': ['Share (Demo)', 'Chia sẻ (thử)', 'シェア (デモ)', '공유 (데모)'],
  把游戏分享给好友: [
    'Share the game with friends',
    'Chia sẻ trò chơi với bạn bè',
    '友だちにシェアしよう',
    '친구에게 게임을 공유하세요',
  ],
  分享成功: ['Shared!', 'Đã chia sẻ!', 'シェアした！', '공유했어요!'],
  分享失败: ['Not shared', 'Chưa chia sẻ', 'やめる', '안 했어요'],
  ID已复制到剪贴板: 'ID copied',
  ID已成功复制到剪贴板: 'ID copied',
  ID未能将文本复制到剪贴板: 'The ID could not be copied',
  '复制过程中出现问题，请稍后再试': 'Copying failed. Please try again.',
  添加桌面成功: 'Added to your home screen',
  订阅完成: 'Subscribed',

  更新提示: 'Update',
  '新版本已经准备好，是否重启应用？': 'A new version is ready. Restart now?',
  '新版本已经准备好，是否立即使用？': 'A new version is ready. Use it now?',
  即将有更新请留意: 'An update is coming soon',
  '小程序下一次「冷启动」时会使用新版本': 'The new version starts next time you open the game',
  '登录失败，请重试': 'Login failed. Please try again.',
  '网络异常，消息发送超时': 'Connection lost. Please try again.',

  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。':
    'Say no to harmful and pirated games. Beware of scams.',
  '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。':
    'Play in moderation, take breaks and stay healthy.',

  隐私政策: 'Privacy Policy',
  用户协议: 'Terms of Use',
  是否退出: 'Leave?',
  '退出战斗不会获得任何奖励，确定退出吗？': [
    'You will lose all rewards of this battle. Leave anyway?',
    'Thoát bây giờ sẽ không có thưởng. Vẫn thoát?',
    '今やめると報酬はありません。やめますか？',
    '지금 나가면 보상이 없어요. 나갈까요?',
  ],
  '清除缓存，此操作将退出游戏并需自行重启，请确认是否继续操作':
    'This clears the cache and closes the game. You will have to open it again. Go on?',
};
