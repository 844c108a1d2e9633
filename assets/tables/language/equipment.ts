import type { Texts } from './texts';

/** Names of the equipment; fragments, cards and prices build theirs on them. */
export const equipmentNames: Texts = {
  匕首: ['Dagger', 'Dao găm', '短剣', '단검'],
  手套: ['Gloves', 'Găng tay', 'グローブ', '장갑'],
  飞镖: ['Darts', 'Phi tiêu', 'ダーツ', '다트'],
  燃烧瓶: ['Fire Bottle', 'Chai lửa', '火炎瓶', '화염병'],
  弓箭: ['Bow', 'Cung', '弓', '활'],
  冰冻枪: ['Ice Gun', 'Súng băng', '氷結銃', '얼음총'],
  战术背心: ['Combat Vest', 'Áo giáp', '戦術ベスト', '전술 조끼'],
  斧头: ['Axe', 'Rìu', '斧', '도끼'],
  回旋镖: ['Boomerang', 'Boomerang', 'ブーメラン', '부메랑'],
  盾牌: ['Shield', 'Khiên', '盾', '방패'],
  狙击枪: ['Sniper', 'Súng ngắm', 'スナイパー', '저격총'],
  炸药: ['Dynamite', 'Thuốc nổ', 'ダイナマイト', '다이너마이트'],
  激光枪: ['Laser Gun', 'Súng laser', 'レーザー銃', '레이저총'],
  巨剑: ['Greatsword', 'Đại kiếm', '大剣', '대검'],
  飞剑: ['Sky Swords', 'Phi kiếm', '飛剣', '비검'],
  地雷: ['Mines', 'Mìn', '地雷', '지뢰'],
  戒指: ['Magic Ring', 'Nhẫn phép', '魔法の指輪', '마법 반지'],
  武士刀: ['Katana', 'Katana', '刀', '카타나'],
  乾坤圈: ['Chakram', 'Vòng thép', 'チャクラム', '차크람'],
  长矛: ['Spear', 'Giáo', '槍', '창'],
};

export const equipment: Texts = {
  ...equipmentNames,
  '飞快甩出两把匕首，专扎第一个靠近的敌人。': 'Two quick daggers for whoever comes too close.',
  '一记重拳打穿两个目标，背包中靠卡牌加快相邻的冷兵器。':
    'Punches through two foes. In your pack its cards speed up the blades beside it.',
  '小巧锋利，出手从不落空。': 'Small, sharp and never off target.',
  '扔出一团火，落地烧个不停。': 'Throws fire that goes on burning where it lands.',
  '双箭齐发，稳定又可靠。': 'Two arrows at a time. You can count on it.',
  '射速极快，冰渣子喷个不停。': 'Sprays ice and never stops.',
  '口袋里全是子弹，背包中靠卡牌强化相邻的枪械。':
    'Pockets full of bullets. In your pack its cards boost the guns beside it.',
  '又大又沉，一斧劈开五个。': 'Big, heavy, and splits five foes at once.',
  '一镖穿过一整串龙身。': 'Flies through half a dragon in one go.',
  '防守就是最好的进攻：把盾牌丢出去！': 'The best defense? Throwing your shield!',
  '等一等，瞄一瞄，一枪贯穿十个。': 'Wait for it... one shot, ten holes.',
  '轰的一声，挡路的全没了。': 'Boom! Nothing in your way anymore.',
  '光速开火，专治皮厚。': 'Light-speed shots for thick skins.',
  '剑有多长，龙就有多短。': 'The longer the sword, the shorter the dragon.',
  '三剑出鞘，自己会找敌人。': 'Three swords that find their own way.',
  '四颗地雷排排坐，谁踩谁知道。': 'Four mines in a row. Watch your step!',
  '魔法弹划着弧线飞向敌人，背包中还能让相邻的武器更容易暴击。':
    'Magic that swings at the foe. In your pack, weapons beside it land more crits.',
  '一刀下去，风都断了。': 'It even cuts the wind.',
  '转着圈出去，带着胜利回来。': 'Spins away and comes back with a win.',
  '一寸长，一寸强。': 'The longer, the stronger.',

  // In the pack.
  '每波结束后产出银币。': 'Pays silver after every wave.',
  '给主角加护甲。有手套卡牌时，加快相邻的冷兵器。':
    'Armors your hero. With a Gloves card, it speeds up the blades beside it.',
  '给主角加护甲。有背心卡牌时，强化相邻的枪械。':
    'Armors your hero. With a Vest card, it boosts the guns beside it.',
  '给主角加护甲。': 'Armors your hero.',
  '治疗主角，还让相邻的武器更容易暴击。': 'Heals your hero, and weapons beside it land more crits.',

  // On cards.
  '向正前方连甩两把匕首。': [
    'Throws two daggers straight ahead.',
    'Phóng hai dao găm thẳng phía trước.',
    '正面に短剣を2本投げる。',
    '정면으로 단검 두 자루를 던진다.',
  ],
  '向正前方出拳，一拳打穿两节。': [
    'Punches straight ahead, through two sections.',
    'Đấm thẳng phía trước, xuyên hai khúc.',
    '正面にパンチ。2節を貫く。',
    '정면으로 주먹을 날려 두 마디를 뚫는다.',
  ],
  '向正前方飞出两枚飞镖。': [
    'Throws two darts straight ahead.',
    'Ném hai phi tiêu thẳng phía trước.',
    '正面にダーツを2本投げる。',
    '정면으로 다트 두 개를 던진다.',
  ],
  '自动扔向最近的敌人，落地起火。': [
    'Thrown at the nearest foe by itself. Burns where it lands.',
    'Tự ném vào kẻ gần nhất, rơi đâu cháy đó.',
    '一番近い敵に自動で投げ、落ちた所が燃える。',
    '가장 가까운 적에게 저절로 던져져 떨어진 곳을 태운다.',
  ],
  '向正前方射出双箭。': [
    'Shoots two arrows straight ahead.',
    'Bắn hai mũi tên thẳng phía trước.',
    '正面に矢を2本放つ。',
    '정면으로 화살 두 발을 쏜다.',
  ],
  '向正前方不停喷射冰渣。': [
    'Sprays ice straight ahead and never stops.',
    'Phun băng không ngừng thẳng phía trước.',
    '正面に氷を吹き続ける。',
    '정면으로 얼음을 쉬지 않고 뿜는다.',
  ],
  '向正前方连开三枪。': [
    'Fires three bullets straight ahead.',
    'Bắn ba viên đạn thẳng phía trước.',
    '正面に弾を3発撃つ。',
    '정면으로 총알 세 발을 쏜다.',
  ],
  '向正前方飞出，劈开五节龙身。': [
    'Flies straight ahead and splits five sections.',
    'Bay thẳng phía trước, chẻ năm khúc.',
    '正面に飛び、5節を断ち割る。',
    '정면으로 날아가 다섯 마디를 쪼갠다.',
  ],
  '向正前方飞出再飞回，来回都伤敌。': [
    'Flies straight ahead and back, and cuts both ways.',
    'Bay thẳng rồi quay về, đi về đều gây sát thương.',
    '正面に飛んで戻り、往復で切る。',
    '정면으로 날아갔다 돌아오며 두 번 벤다.',
  ],
  '自动飞向敌人，碰到还会弹开。': [
    'Finds its own foes and bounces on.',
    'Tự tìm kẻ địch và nảy tiếp.',
    '自動で敵に向かい、当たると跳ね返る。',
    '저절로 적을 찾아가 부딪히며 튕긴다.',
  ],
  '一枪贯穿正前方十节龙身。': [
    'One shot straight ahead, through ten sections.',
    'Một phát thẳng phía trước, xuyên mười khúc.',
    '正面への一発が10節を貫く。',
    '정면으로 한 발, 열 마디를 꿰뚫는다.',
  ],
  '自动扔向最近的敌人，炸开一片。': [
    'Thrown at the nearest foe by itself, with a big bang.',
    'Tự ném vào kẻ gần nhất, nổ tung một vùng.',
    '一番近い敵に自動で投げ、大爆発。',
    '가장 가까운 적에게 저절로 던져져 크게 터진다.',
  ],
  '自动射向最厚的一节，再跳向下一节。': [
    'Strikes the toughest section by itself, then leaps on.',
    'Tự bắn vào khúc cứng nhất, rồi nhảy tiếp.',
    '一番硬い節を自動で撃ち、次へ跳ぶ。',
    '가장 단단한 마디를 저절로 쏘고 다음으로 건너뛴다.',
  ],
  '自动横扫附近的敌人。': [
    'Sweeps through foes nearby by itself.',
    'Tự quét sạch kẻ địch ở gần.',
    '近くの敵を自動でなぎ払う。',
    '가까운 적을 저절로 쓸어버린다.',
  ],
  '三把飞剑，自己会找敌人。': [
    'Three swords that find their own foes.',
    'Ba thanh kiếm tự tìm kẻ địch.',
    '3本の剣が自分で敵を探す。',
    '검 세 자루가 스스로 적을 찾는다.',
  ],
  '自动埋下四颗地雷，谁踩谁炸。': [
    'Lays four mines by itself. Watch your step!',
    'Tự đặt bốn quả mìn. Ai giẫm thì nổ!',
    '自動で地雷を4個埋める。踏めば爆発！',
    '저절로 지뢰 네 개를 묻는다. 밟으면 터진다!',
  ],
  '魔法弹自动划着弧线飞向敌人。': [
    'Magic that swings at foes by itself.',
    'Đạn phép tự bay vòng vào kẻ địch.',
    '魔法弾が弧を描いて敵へ飛ぶ。',
    '마법탄이 저절로 휘어져 적에게 날아간다.',
  ],
  '刀风劈向正前方。': [
    'Cuts the wind straight ahead.',
    'Chém gió thẳng phía trước.',
    '正面に風の刃を放つ。',
    '정면으로 칼바람을 날린다.',
  ],
  '向正前方转出去，再转回来。': [
    'Spins straight ahead, and back again.',
    'Xoay thẳng phía trước rồi quay về.',
    '正面に回って飛び、また戻る。',
    '정면으로 돌며 날아갔다가 돌아온다.',
  ],
  '向正前方刺出，贯穿五节龙身。': [
    'Thrust straight ahead, through five sections.',
    'Đâm thẳng phía trước, xuyên năm khúc.',
    '正面に突き、5節を貫く。',
    '정면으로 찔러 다섯 마디를 꿰뚫는다.',
  ],

  鲨鱼: 'Shark',
  '什么都吃，越吃越强。': 'Eats everything, and grows with every bite.',
  月饼神器: 'Mooncake Wonder',
  '月饼变的，谁像谁。': 'Once a mooncake. Now as strong as what it copied.',

  毒牙匕首: 'Viper Dagger',
  疾风匕首: 'Gale Dagger',
  极寒枪: 'Deep Freezer',
  暴雪枪: 'Blizzard Gun',
  旋风斧: 'Whirlwind Axe',
  狂战斧: 'Berserker Axe',
  宝石戒指: 'Gem Ring',
  幻化戒指: 'Ring of Wonders',
  '暴击率<color=#2f9e1e>+10%</color>': 'Crit chance <color=#2f9e1e>+10%</color>',
  '冷却时间<color=#2f9e1e>-10%</color>': 'Cooldown <color=#2f9e1e>-10%</color>',
  '伤害<color=#2f9e1e>+30%</color>': 'Damage <color=#2f9e1e>+30%</color>',
  '每波结束后<color=#2f9e1e>30%</color>概率带来一颗宝石':
    '<color=#2f9e1e>30%</color> chance of a gem after each wave',
  '每波结束后<color=#2f9e1e>50%</color>概率变成一件4级武器，只占1格':
    '<color=#2f9e1e>50%</color> chance after each wave to become a Lv. 4 weapon that fills 1 slot',

  钱袋: 'Coin Bag',
  背包格子: 'Pack Slot',
  机枪: 'Machine Gun',
};
