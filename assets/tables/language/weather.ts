import type { Translations } from './texts';

export const weatherTranslations: Translations = {
  普通天气: ['Fair', 'Trời mát', 'おだやか', '온화함'],
  晴天: ['Sunny', 'Nắng', '晴れ', '맑음'],
  阴雨天: ['Rainy', 'Mưa', '雨', '비'],
  雷雨天: ['Thunderstorm', 'Mưa dông', '雷雨', '뇌우'],
  小雪: ['Light Snow', 'Tuyết nhẹ', '小雪', '가랑눈'],
  暴风雪: ['Blizzard', 'Bão tuyết', '吹雪', '눈보라'],
  黑夜: ['Night', 'Đêm', '夜', '밤'],
  '不冷不热，适合屠龙': [
    'Not too hot, not too cold: dragon weather',
    'Không nóng không lạnh, hợp đi săn rồng',
    '暑くも寒くもない、絶好の竜狩り日和',
    '덥지도 춥지도 않아 용 잡기 딱 좋아요',
  ],
  '阳光正好，心情也好': [
    'Sunshine and a good mood',
    'Nắng đẹp, lòng cũng vui',
    'お日さまも気分も上々',
    '햇살도 좋고 기분도 좋아요',
  ],
  记得带伞: ['Bring an umbrella', 'Coi chừng ướt như chuột lột', '傘を忘れずに', '우산을 챙기세요'],
  '小心，别站在树下': [
    'Stay away from the trees',
    'Đừng đứng dưới gốc cây',
    '木の下には立たないで',
    '나무 밑은 위험해요',
  ],
  地上有点滑: ['Mind the ice', 'Coi chừng trơn', '足元がすべるよ', '바닥이 미끄러워요'],
  连龙都冻得直哆嗦: [
    'Even the dragons are shivering',
    'Rồng cũng run cầm cập',
    '竜もガタガタふるえてる',
    '용도 덜덜 떨고 있어요',
  ],
  '看不见龙，龙也看不见你': [
    "You can't see the dragon. It can't see you either.",
    'Bạn không thấy rồng, rồng cũng chẳng thấy bạn',
    '竜が見えない。でも竜からも見えない',
    '용이 안 보여요. 용도 우리를 못 봐요.',
  ],
};
