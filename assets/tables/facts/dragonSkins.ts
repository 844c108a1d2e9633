/** Colours of a dragon. They are defined by the ids of the `Monster` rows for its head, segments and tail. */
export interface DragonSkin {
  name: string;
  headId: number;
  segmentId: number;
  tailId: number;
}

export const dragonSkins: DragonSkin[] = [
  { name: '青龙', headId: 30200, segmentId: 30220, tailId: 30240 },
  { name: '赤龙', headId: 30201, segmentId: 30222, tailId: 30242 },
  { name: '冰龙', headId: 30202, segmentId: 30223, tailId: 30243 },
  { name: '紫龙', headId: 30203, segmentId: 30224, tailId: 30244 },
  { name: '沙龙', headId: 30204, segmentId: 30225, tailId: 30245 },
  { name: '金龙', headId: 30205, segmentId: 30226, tailId: 30246 },
];

/** Colours of dragons that are drawn facing down. They are used for paths on which every segment rotates. */
export const DOWNWARD_FACING_DRAGON_SKIN: DragonSkin = {
  name: '子弹龙',
  headId: 30210,
  segmentId: 30221,
  tailId: 30241,
};

/**
 * Colours of dragons in which a destroyed segment leaves a gap. They are the same as in `DOWNWARD_FACING_DRAGON_SKIN`.
 */
export const CIRCLING_DRAGON_SKIN: DragonSkin = {
  ...DOWNWARD_FACING_DRAGON_SKIN,
  name: '圆圈弹射龙',
  headId: 30211,
};
