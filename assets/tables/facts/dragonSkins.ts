import type { DragonName } from '../../art/style/dragon';

/** Colours of a dragon. They are defined by the ids of the `Monster` rows for its head, segments and tail. */
export interface DragonSkin {
  name: string;
  headMonsterId: number;
  segmentMonsterId: number;
  tailMonsterId: number;
}

/** The dragons of the chapters. `colorName` is the name of their colours in `assets/art/style/dragon.ts`. */
export const dragonSkins = [
  { name: '青龙', colorName: 'teal', headMonsterId: 30200, segmentMonsterId: 30220, tailMonsterId: 30240 },
  { name: '赤龙', colorName: 'red', headMonsterId: 30201, segmentMonsterId: 30222, tailMonsterId: 30242 },
  { name: '冰龙', colorName: 'blue', headMonsterId: 30202, segmentMonsterId: 30223, tailMonsterId: 30243 },
  { name: '紫龙', colorName: 'purple', headMonsterId: 30203, segmentMonsterId: 30224, tailMonsterId: 30244 },
  { name: '沙龙', colorName: 'sand', headMonsterId: 30204, segmentMonsterId: 30225, tailMonsterId: 30245 },
  { name: '金龙', colorName: 'gold', headMonsterId: 30205, segmentMonsterId: 30226, tailMonsterId: 30246 },
] as const satisfies readonly (DragonSkin & { colorName: DragonName })[];

export type DragonSkinColorName = (typeof dragonSkins)[number]['colorName'];

/** Colours of dragons that are drawn facing down. They are used for paths on which every segment rotates. */
export const DOWNWARD_FACING_DRAGON_SKIN: DragonSkin = {
  name: '子弹龙',
  headMonsterId: 30210,
  segmentMonsterId: 30221,
  tailMonsterId: 30241,
};

/**
 * Colours of dragons in which a destroyed segment leaves a gap. They are the same as in `DOWNWARD_FACING_DRAGON_SKIN`.
 */
export const CIRCLING_DRAGON_SKIN: DragonSkin = {
  ...DOWNWARD_FACING_DRAGON_SKIN,
  name: '圆圈弹射龙',
  headMonsterId: 30211,
};
