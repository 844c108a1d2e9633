import { FillType, ProgressBar, Sprite, SpriteType } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { Caption } from './Caption';
import { Picture, Sliced } from './Picture';

/** Hit points over a head: `fillSprite` shows them, and `bgfill` what was just lost. */
export const LifeBar = ({ size = [110, 20], ...node }: NodeFields) => {
  const fill = [size[0] - 8, size[1] - 8] as const;
  return (
    <Picture image="img/kit/life_back" size={size} {...node}>
      <Fill name="bgfill" image="img/kit/life_fill" size={fill} color="#ffe9a8" />
      <Fill name="fillSprite" image="img/kit/life_fill" size={fill} />
    </Picture>
  );
};

/** A picture that code shows in part, from the left. */
export const Fill = ({ image, ...node }: NodeFields & { image: string }) => (
  <node {...node}>
    <Sprite spriteFrame={image} type={SpriteType.FILLED} fillType={FillType.HORIZONTAL} />
  </node>
);

interface BossBarProps extends NodeFields {
  /** Name of the node that carries the `ProgressBar`. */
  barName?: string;
  progress?: number;
  /** Name of the label for the boss's name; none without one. */
  textName?: string;
  text?: string;
  children?: Children;
}

/** A boss's hit points across the screen. */
export function BossBar({
  barName = 'progressBar',
  progress = 1,
  textName,
  text = '',
  size = [520, 44],
  children,
  ...node
}: BossBarProps) {
  const room = size[0] - 22;
  return (
    <node size={size} {...node}>
      <Sliced name={barName} image="img/kit/boss_back" size={size}>
        <ProgressBar barSprite="bar" totalLength={room} progress={progress} />
        <Sliced
          name="bar"
          image="img/kit/bar_red"
          size={[room * progress, 22]}
          anchor={[0, 0.5]}
          x={-room / 2}
        />
      </Sliced>
      <Picture image="img/kit/boss_head" x={-size[0] / 2} y={4} />
      {textName !== undefined && (
        <Caption name={textName} text={text} fontSize={26} y={1} size={[size[0] - 120, 34]} />
      )}
      {children}
    </node>
  );
}
