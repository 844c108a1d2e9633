/** Weapons that fighters throw in Knife Duel, each with its skill, bullet and picture. */
export const thrownWeapons = [
  { skill: 3000, name: '飞刀', bulletId: 3001, res: 'img/ModeBackpackHero/dagger' },
  { skill: 3060, name: '飞镖', bulletId: 3061, res: 'img/bullet/221' },
  { skill: 3080, name: '飞斧', bulletId: 3081, res: 'img/bullet/271' },
  { skill: 3100, name: '药瓶', bulletId: 3101, res: 'img/bullet/21' },
  { skill: 3120, name: '长矛', bulletId: 3121, res: 'img/bullet/391' },
  { skill: 3140, name: '飞剑', bulletId: 3141, res: 'img/bullet/341' },
];
