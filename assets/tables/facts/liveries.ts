/** Looks of a dragon: `Monster` rows of its head, sections and tail. */
export interface Livery {
  name: string;
  head: number;
  section: number;
  tail: number;
}

export const liveries: Livery[] = [
  { name: '青龙', head: 30200, section: 30220, tail: 30240 },
  { name: '赤龙', head: 30201, section: 30222, tail: 30242 },
  { name: '冰龙', head: 30202, section: 30223, tail: 30243 },
  { name: '紫龙', head: 30203, section: 30224, tail: 30244 },
  { name: '沙龙', head: 30204, section: 30225, tail: 30245 },
  { name: '金龙', head: 30205, section: 30226, tail: 30246 },
];

/** Drawn facing down, for routes on which every joint turns along the way. */
export const DOWNWARD: Livery = { name: '子弹龙', head: 30210, section: 30221, tail: 30241 };

/** The same, on a dragon whose sections keep their places. */
export const CIRCLING: Livery = { ...DOWNWARD, name: '圆圈弹射龙', head: 30211 };
