/** Colours of a dragon. They are defined by the ids of the `Monster` rows for its head, segments and tail. */
export interface DragonSkin {
  name: string;
  head: number;
  segment: number;
  tail: number;
}

export const dragonSkins: DragonSkin[] = [
  { name: '青龙', head: 30200, segment: 30220, tail: 30240 },
  { name: '赤龙', head: 30201, segment: 30222, tail: 30242 },
  { name: '冰龙', head: 30202, segment: 30223, tail: 30243 },
  { name: '紫龙', head: 30203, segment: 30224, tail: 30244 },
  { name: '沙龙', head: 30204, segment: 30225, tail: 30245 },
  { name: '金龙', head: 30205, segment: 30226, tail: 30246 },
];

/** Colours of dragons that are drawn facing down. They are used for paths on which every segment rotates. */
export const DOWNWARD_FACING_DRAGON_SKIN: DragonSkin = {
  name: '子弹龙',
  head: 30210,
  segment: 30221,
  tail: 30241,
};

/**
 * Colours of dragons in which a destroyed segment leaves a gap. They are the same as in `DOWNWARD_FACING_DRAGON_SKIN`.
 */
export const CIRCLING_DRAGON_SKIN: DragonSkin = {
  ...DOWNWARD_FACING_DRAGON_SKIN,
  name: '圆圈弹射龙',
  head: 30211,
};
