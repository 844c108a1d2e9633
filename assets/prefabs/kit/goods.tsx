import { Align, ProgressBar, Skeleton, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Caption } from './Caption';
import { Picture, SlicedPicture } from './Picture';

interface PriceTagProps extends NodeFields {
  /** Path of the currency's icon. */
  icon?: string;
  text?: string;
  iconNodeName?: string;
  textNodeName?: string;
}

/** Displays a price as an icon and an amount on a dark background. */
export function PriceTag({
  icon = 'img/icon/c2',
  text = '0',
  iconNodeName = 'icon',
  textNodeName = 'cost',
  size = [130, 44],
  ...node
}: PriceTagProps) {
  const [width, height] = size;
  return (
    <SlicedPicture image="img/kit/price" size={size} {...node}>
      <Picture name={iconNodeName} image={icon} size={[height + 4, height + 4]} x={(height - width) / 2} />
      <Caption
        name={textNodeName}
        text={text}
        fontSize={height * 0.58}
        x={height * 0.4}
        size={[width - height - 14, height]}
      />
    </SlicedPicture>
  );
}

interface RewardSlotProps extends NodeFields {
  icon?: string;
  /** Rarity from 1 (common) to 4 (legendary). */
  rarity?: number;
  count?: string;
  frameNodeName?: string;
  iconNodeName?: string;
  countLabelNodeName?: string;
  /** Name of the node with the mark for fragments, which is placed below the icon. It is hidden by default. */
  fragmentIconNodeName?: string;
  children?: Children;
}

/**
 * One entry in a list of rewards. It has a frame in the colour of the rarity, an icon, and the amount in the corner.
 */
export function RewardSlot({
  icon,
  rarity = 1,
  count = '',
  size = [110, 110],
  frameNodeName = 'bg',
  iconNodeName = 'icon',
  countLabelNodeName = 'val',
  fragmentIconNodeName,
  children,
  ...node
}: RewardSlotProps) {
  const [side] = size;
  return (
    <node size={size} {...node}>
      <Picture name={frameNodeName} image={`img/common/mokw_icon_midj_0${rarity}`} size={size} />
      <Picture name={iconNodeName} image={icon} size={[side * 0.78, side * 0.78]} y={side * 0.03}>
        {fragmentIconNodeName !== undefined && (
          <Picture
            name={fragmentIconNodeName}
            image="img/kit/fragment"
            size={[side * 0.3, side * 0.3]}
            x={side * -0.3}
            y={side * 0.28}
            active={false}
          />
        )}
      </Picture>
      <Caption
        name={countLabelNodeName}
        text={count}
        fontSize={side * 0.24}
        align={Align.RIGHT}
        anchor={[1, 0.5]}
        x={side * 0.43}
        y={side * -0.34}
      />
      {children}
    </node>
  );
}

/**
 * A red dot, which tells the player that there is something new. An `RBadgePoint` in `children` can switch it on and
 * off.
 */
export const RedDot = ({ name = 'redpoint', children, ...node }: NodeFields & { children?: Children }) => (
  <Picture name={name} image="img/kit/dot" {...node}>
    {children}
  </Picture>
);

export const Spinner = ({ size = [100, 100], ...node }: NodeFields) => (
  <node size={size} {...node}>
    <node scale={size[1] / 100}>
      <Skeleton skeletonData="bones/ui/spinner" defaultAnimation="animation" />
    </node>
  </node>
);

interface ProgressBarProps extends NodeFields {
  fillColor?: 'yellow' | 'green' | 'red';
  progress?: number;
  children?: Children;
}

/** A progress bar. The node itself has the `ProgressBar` component. */
export function ColoredProgressBar({
  fillColor = 'yellow',
  progress = 0,
  size = [400, 34],
  children,
  ...node
}: ProgressBarProps) {
  const [width, height] = size;
  return (
    <SlicedPicture image="img/kit/bar_back" size={size} {...node}>
      <ProgressBar barSprite="bar" totalLength={width - 10} progress={progress} />
      <node name="bar" size={[(width - 10) * progress, height - 10]} anchor={[0, 0.5]} x={5 - width / 2}>
        <Sprite spriteFrame={`img/kit/bar_${fillColor}`} type={SpriteType.SLICED} />
      </node>
      {children}
    </SlicedPicture>
  );
}
