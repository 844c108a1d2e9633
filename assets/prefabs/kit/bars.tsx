import { FillType, ProgressBar, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Caption } from './Caption';
import { Picture, SlicedPicture } from './Picture';

/**
 * Life bar above a fighter's head. `fillSprite` shows the remaining hit points, and `bgfill` those that the fighter has
 * just lost.
 */
export const LifeBar = ({ size = [110, 20], ...node }: NodeFields) => {
  const fill = [size[0] - 8, size[1] - 8] as const;
  return (
    <Picture image="img/kit/life_back" size={size} {...node}>
      <BarFill name="bgfill" image="img/kit/life_fill" size={fill} color="#ffe9a8" />
      <BarFill name="fillSprite" image="img/kit/life_fill" size={fill} />
    </Picture>
  );
};

/** A picture that can be partly filled from left to right, for use in bars. */
export const BarFill = ({ image, ...node }: NodeFields & { image: string }) => (
  <node {...node}>
    <Sprite spriteFrame={image} type={SpriteType.FILLED} fillType={FillType.HORIZONTAL} />
  </node>
);

interface BossHpBarProps extends NodeFields {
  /** Name of the node with the `ProgressBar`. */
  barNodeName?: string;
  progress?: number;
  textNodeName?: string;
  text?: string;
  children?: Children;
}

/** A wide bar that displays a boss's hit points. */
export function BossHpBar({
  barNodeName = 'progressBar',
  progress = 1,
  textNodeName,
  text = '',
  size = [520, 44],
  children,
  ...node
}: BossHpBarProps) {
  const barWidth = size[0] - 22;
  return (
    <node size={size} {...node}>
      <SlicedPicture name={barNodeName} image="img/kit/boss_back" size={size}>
        <ProgressBar barSprite="bar" totalLength={barWidth} progress={progress} />
        <SlicedPicture
          name="bar"
          image="img/kit/bar_red"
          size={[barWidth * progress, 22]}
          anchor={[0, 0.5]}
          x={-barWidth / 2}
        />
      </SlicedPicture>
      <Picture image="img/kit/boss_head" x={-size[0] / 2} y={4} />
      {textNodeName !== undefined && (
        <Caption name={textNodeName} text={text} fontSize={26} y={1} size={[size[0] - 120, 34]} />
      )}
      {children}
    </node>
  );
}
