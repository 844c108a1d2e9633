import type { Texts } from './texts';

/** What the guide tells a new player. */
export const guide: Texts = {
  跳过引导: ['Skip', 'Bỏ qua', 'スキップ', '건너뛰기'],
  是否跳过新手教程: [
    'Skip the tutorial?',
    'Bỏ qua hướng dẫn?',
    'チュートリアルをスキップ？',
    '튜토리얼을 건너뛸까요?',
  ],
  '解锁暂存暴打小僵尸!': 'Unlock the store slot and beat those zombies!',
  按住屏幕可以左右移动: [
    'Hold and drag to move',
    'Giữ và kéo để di chuyển',
    '押したまま左右に動かそう',
    '누른 채 좌우로 움직이세요',
  ],
  '将下方刷出的装备，全部放到背包中': 'Put all the gear below into your pack',
  '击败宝箱后可获得属性强化，选择1个属性强化吧': [
    'Beaten chests hold boosts. Choose one!',
    'Hạ rương để nhận cường hóa. Hãy chọn một!',
    '宝箱を倒すと強化が手に入る。1つ選ぼう！',
    '상자를 쓰러뜨리면 강화를 얻어요. 하나 고르세요!',
  ],
  相同的装备可以合成升级: 'Merge two of a kind to level up',
  '钱袋会在每波结束后，额外产出银币': 'The Coin Bag earns extra Silver after each wave',
  '准备好了，我们开始战斗吧': "All packed? Let's fight!",
  '每击败一波僵尸，都可以获得些银币，接下来我们继续整理背包吧':
    "Every wave earns you Silver. Let's get back to packing!",
  '将新的格子拼接上去，扩展背包空间': 'Attach the new slots to make your pack bigger',
  '使用银币刷新装备，获得更多的装备': 'Spend Silver to see more gear',
  '充分利用背包空间，成为收纳大师吧': 'Use every slot and become a packing master',
  '获得了武器碎片，去升级武器变强吧': [
    "You've got weapon shards. Let's upgrade!",
    'Bạn có mảnh vũ khí rồi. Nâng cấp thôi!',
    '武器のかけらを手に入れた。強化しよう！',
    '무기 조각을 얻었어요. 강화하러 가요!',
  ],
  '升级武器后，可增加基础属性，特定等级还会解锁新的强化属性': [
    'Upgrades make weapons stronger, and some levels unlock new boosts.',
    'Nâng cấp giúp vũ khí mạnh hơn, và một số cấp mở cường hóa mới.',
    '強化すると武器が強くなり、レベルによって新しい強化も解放される。',
    '강화하면 무기가 강해지고, 특정 레벨에서 새 강화가 열려요.',
  ],
  '随着通关，可解锁更多强力武器': [
    'Clear chapters to unlock mightier weapons!',
    'Vượt chương để mở vũ khí mạnh hơn!',
    '章をクリアして、もっと強い武器を解放しよう！',
    '장을 클리어해 더 강한 무기를 얻으세요!',
  ],
  '巨龙再次来袭，迎接挑战吧!': [
    'The dragon is back. Are you ready?',
    'Rồng đã trở lại. Sẵn sàng chưa?',
    'ドラゴンがまた来た。準備はいい？',
    '용이 돌아왔어요. 준비됐나요?',
  ],
  '开始打龙吧!': [
    "Let's go dragon hunting!",
    'Đi săn rồng thôi!',
    'ドラゴン狩りに出発！',
    '용 사냥을 시작해요!',
  ],
};
