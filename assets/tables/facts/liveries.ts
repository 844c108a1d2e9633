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

const [teal, red, ice, purple, sand, gold] = liveries.keys();

/** For each land, in the order of `lands`, those that stand out from its ground by day, and by night. */
const onLand = [
  { day: [red, purple, ice], night: [red, gold, purple] },
  { day: [gold, red, purple], night: [gold, red, purple] },
  { day: [ice, teal, purple], night: [teal, gold, red] },
  { day: [purple, red, teal], night: [red, gold, purple] },
  { day: [red, purple], night: [red, gold, teal] },
  { day: [gold, purple, red], night: [red, gold, purple] },
  { day: [teal, ice, purple], night: [teal, gold, ice] },
  { day: [gold, teal, sand], night: [gold, teal, red] },
  { day: [ice, purple, red], night: [red, gold, purple] },
  { day: [purple, ice, teal], night: [red, teal, gold] },
  { day: [sand, gold, red], night: [teal, gold, red] },
];
/** The chapters lead through all lands by day, in the evening, by night and at dawn. */
const NIGHT = 2;

/** Number of the livery in which a chapter's n-th dragon comes, counted from 0. */
export function liveryOf(chapter: number, dragon: number): number {
  const round = Math.floor((chapter - 1) / onLand.length);
  const { day, night } = onLand[(chapter - 1) % onLand.length];
  return round === NIGHT ? night[dragon % night.length] : day[(round + dragon) % day.length];
}

/** Drawn facing down, for routes on which every joint turns along the way. */
export const DOWNWARD: Livery = { name: '子弹龙', head: 30210, section: 30221, tail: 30241 };

/** The same, on a dragon whose sections keep their places. */
export const CIRCLING: Livery = { ...DOWNWARD, name: '圆圈弹射龙', head: 30211 };
