import { Align, ProgressBar, Skeleton, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Caption } from './Caption';
import { Picture, Sliced } from './Picture';

interface PriceTagProps extends NodeFields {
  /** What is paid with. */
  icon?: string;
  text?: string;
  iconName?: string;
  textName?: string;
}

/** Icon and amount on a dark pill. */
export function PriceTag({
  icon = 'img/icon/c2',
  text = '0',
  iconName = 'icon',
  textName = 'cost',
  size = [130, 44],
  ...node
}: PriceTagProps) {
  const [width, height] = size;
  return (
    <Sliced image="img/kit/price" size={size} {...node}>
      <Picture name={iconName} image={icon} size={[height + 4, height + 4]} x={(height - width) / 2} />
      <Caption
        name={textName}
        text={text}
        fontSize={height * 0.58}
        x={height * 0.4}
        size={[width - height - 14, height]}
      />
    </Sliced>
  );
}

interface RewardSlotProps extends NodeFields {
  icon?: string;
  /** 1 to 4. */
  rarity?: number;
  count?: string;
  /** Names of the parts, as the view looks them up. */
  frameName?: string;
  iconName?: string;
  countName?: string;
  /** Mark on fragments, hidden until code shows it; below the icon. */
  fragmentName?: string;
  children?: Children;
}

/** One thing in a list of goods: frame by rarity, icon, amount in the corner. */
export function RewardSlot({
  icon,
  rarity = 1,
  count = '',
  size = [110, 110],
  frameName = 'bg',
  iconName = 'icon',
  countName = 'val',
  fragmentName,
  children,
  ...node
}: RewardSlotProps) {
  const [side] = size;
  return (
    <node size={size} {...node}>
      <Picture name={frameName} image={`img/common/mokw_icon_midj_0${rarity}`} size={size} />
      <Picture name={iconName} image={icon} size={[side * 0.78, side * 0.78]} y={side * 0.03}>
        {fragmentName !== undefined && (
          <Picture
            name={fragmentName}
            image="img/kit/fragment"
            size={[side * 0.3, side * 0.3]}
            x={side * -0.3}
            y={side * 0.28}
            active={false}
          />
        )}
      </Picture>
      <Caption
        name={countName}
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

/** Something new waits here. A `RBadgePoint` inside switches it. */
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

interface BarProps extends NodeFields {
  hue?: 'yellow' | 'green' | 'red';
  progress?: number;
  children?: Children;
}

/** Progress bar; the node carries the `ProgressBar`. */
export function Bar({ hue = 'yellow', progress = 0, size = [400, 34], children, ...node }: BarProps) {
  const [width, height] = size;
  return (
    <Sliced image="img/kit/bar_back" size={size} {...node}>
      <ProgressBar barSprite="bar" totalLength={width - 10} progress={progress} />
      <node name="bar" size={[(width - 10) * progress, height - 10]} anchor={[0, 0.5]} x={5 - width / 2}>
        <Sprite spriteFrame={`img/kit/bar_${hue}`} type={SpriteType.SLICED} />
      </node>
      {children}
    </Sliced>
  );
}
