import type { Translations } from './texts';

/** Translations for the tutorial. */
export const guideTranslations: Translations = {
  跳过引导: ['Skip', 'Bỏ qua', 'スキップ', '건너뛰기'],
  是否跳过新手教程: [
    'Skip the tutorial?',
    'Bỏ qua hướng dẫn?',
    'チュートリアルをスキップする？',
    '튜토리얼을 건너뛸까요?',
  ],
  '解锁暂存暴打小僵尸!': [
    'Unlock the Side Pocket and beat those zombies!',
    'Mở ngăn phụ, cho zombie ăn đòn!',
    'ポケットを開けてゾンビを倒そう！',
    '보조 주머니 열고 좀비 격퇴!',
  ],
  按住屏幕可以左右移动: [
    'Hold and drag to move',
    'Giữ và kéo để di chuyển',
    '押したまま左右に動かそう',
    '누른 채 좌우로 움직이세요',
  ],
  '将下方刷出的装备，全部放到背包中': [
    'Put all the gear below into your pack',
    'Xếp hết đồ bên dưới vào ba lô',
    '下の装備を全部リュックに入れよう',
    '아래 장비를 모두 배낭에 넣으세요',
  ],
  '击败宝箱后可获得属性强化，选择1个属性强化吧': [
    'Boosts make you stronger. Choose one!',
    'Cường hóa giúp bạn mạnh lên. Chọn một nhé!',
    'ブーストで強くなれる。\n1つ選ぼう！',
    '하나를 골라 더 강해지세요!',
  ],
  相同的装备可以合成升级: [
    'Merge two of a kind to level up',
    'Ghép hai món giống nhau để lên cấp',
    '同じ装備を合成してレベルアップ！',
    '같은 장비 둘을 합치면 레벨이 올라요',
  ],
  '钱袋会在每波结束后，额外产出银币': [
    'The Coin Bag earns extra Silver after each wave',
    'Túi tiền cho thêm Bạc sau mỗi đợt',
    'シルバー袋は、ウェーブが終わるたびにシルバーを生むよ',
    '돈주머니는 웨이브가 끝날 때마다 실버를 더 줘요',
  ],
  '准备好了，我们开始战斗吧': [
    "All packed? Let's fight!",
    'Xếp xong rồi? Vào trận thôi!',
    '準備はOK？バトル開始だ！',
    '준비됐나요? 전투를 시작해요!',
  ],
  '每击败一波僵尸，都可以获得些银币，接下来我们继续整理背包吧': [
    "Every wave earns you Silver. Let's get back to packing!",
    'Qua mỗi đợt là có Bạc. Giờ xếp ba lô tiếp nào!',
    'ウェーブごとにシルバーがもらえる。\nまたリュックを整理しよう！',
    '웨이브를 막을 때마다 실버를 받아요. 이제 배낭을 마저 정리해요!',
  ],
  '将新的格子拼接上去，扩展背包空间': [
    'Attach the new slots to make your pack bigger',
    'Gắn ô mới vào để ba lô rộng hơn',
    '新しいマスをつなげて、\nリュックを広げよう',
    '새 칸을 붙여 배낭을 넓히세요',
  ],
  '使用银币刷新装备，获得更多的装备': [
    'Spend Silver to see more gear',
    'Dùng Bạc để đổi đồ mới',
    'シルバーを使うと、\n新しい装備が出てくるよ',
    '실버로 새로고침하면 새 장비가 나와요',
  ],
  '充分利用背包空间，成为收纳大师吧': [
    'Use every slot and become a packing master',
    'Tận dụng từng ô, thành cao thủ xếp đồ luôn!',
    'マスを使い切って、\n収納マスターになろう！',
    '빈칸 없이 채워 정리의 달인이 되세요',
  ],
  '获得了武器碎片，去升级武器变强吧': [
    "You've got weapon shards. Let's upgrade!",
    'Có mảnh vũ khí rồi. Đi nâng cấp thôi!',
    '武器のかけらを手に入れた。\n強化しよう！',
    '무기 조각을 얻었어요. 레벨업하러 가요!',
  ],
  '升级武器后，可增加基础属性，特定等级还会解锁新的强化属性': [
    'Upgrades make weapons stronger, and some levels unlock new boosts.',
    'Nâng cấp giúp vũ khí mạnh hơn, vài cấp còn mở thêm cường hóa.',
    '強化すると武器が強くなる。\n新しいブーストも解放！',
    '레벨업하면 무기가 강해지고, 특정 레벨에서 새 강화가 열려요.',
  ],
  '随着通关，可解锁更多强力武器': [
    'Clear chapters to unlock mightier weapons!',
    'Qua chương để mở vũ khí xịn hơn!',
    '章をクリアして、\nもっと強い武器を解放しよう！',
    '챕터를 깨면 더 강한 무기가 열려요!',
  ],
  '巨龙再次来袭，迎接挑战吧!': [
    'The dragon is back. Are you ready?',
    'Rồng lại đến rồi. Sẵn sàng chưa?',
    'ドラゴンがまた来た。準備はいい？',
    '용이 돌아왔어요. 준비됐나요?',
  ],
  '开始打龙吧!': [
    "Let's go dragon hunting!",
    'Đi săn rồng thôi!',
    'ドラゴン狩りに出発だ！',
    '용 사냥을 시작해요!',
  ],
};
