import type { Texts } from './texts';

export const weather: Texts = {
  普通天气: 'Fair',
  晴天: 'Sunny',
  阴雨天: 'Rainy',
  雷雨天: 'Thunderstorm',
  小雪: 'Light Snow',
  暴风雪: 'Blizzard',
  黑夜: 'Night',
  '不冷不热，适合屠龙': 'Not too hot, not too cold: dragon weather',
  '阳光正好，心情也好': 'Sunshine and a good mood',
  记得带伞: 'Bring an umbrella',
  '小心，别站在树下': 'Stay away from the trees',
  地上有点滑: 'Mind the ice',
  连龙都冻得直哆嗦: 'Even the dragons are shivering',
  '看不见龙，龙也看不见你': "You can't see the dragon. It can't see you either.",
};
