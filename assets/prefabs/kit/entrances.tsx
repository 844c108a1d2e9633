import { Button, Mask, VerticalAlign } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { Caption } from './Caption';
import { type Click, handlers } from './clicks';
import { Picture, Sliced } from './Picture';

interface EntranceProps extends NodeFields {
  text?: string;
  textName?: string;
  click?: Click;
  children?: Children;
}

/** A way to another page, at the screen's side: an icon over its caption, which may take two lines. */
export const SideButton = ({
  icon,
  text = '',
  textName = 'label',
  click,
  size = [110, 140],
  children,
  ...node
}: EntranceProps & { icon: string }) => (
  <node size={size} {...node}>
    <Button clickEvents={handlers(click)} />
    <Picture image={icon} size={[66, 66]} y={24} />
    <Caption
      name={textName}
      text={text}
      fontSize={22}
      verticalAlign={VerticalAlign.TOP}
      y={-42}
      size={[size[0] - 6, 60]}
    />
    {children}
  </node>
);

interface StartProps extends EntranceProps {
  /** What a start costs. */
  icon?: string;
  cost?: string;
  costName?: string;
  /** Its plate rests: the view moves the whole button. */
  still?: boolean;
}

/** Turns far below the button: now and then its beam of light passes over. */
const Gleam = ({ size }: { size: readonly [number, number] }) => (
  <node size={[size[0] - 22, size[1] - 36]} y={7}>
    <Mask />
    <node y={-700}>
      <AutoAmTool AmType={AutoAmType.Rotate} amTime={0.3} />
      <Picture image="img/kit/white" size={[34, 240]} y={700} angle={-18} opacity={110} />
      <Picture image="img/kit/white" size={[10, 240]} x={-36} y={700} angle={-18} opacity={110} />
    </node>
  </node>
);

/** What the page is for: large, glowing, with its price. */
export const StartButton = ({
  text = '',
  textName = 'label',
  icon = 'img/icon/c1',
  cost = '5',
  costName = 'cost',
  still = false,
  click,
  size = [330, 134],
  children,
  ...node
}: StartProps) => (
  <node size={size} {...node}>
    <Button clickEvents={handlers(click)} />
    <Sliced image="img/kit/glow" size={[size[0] + 100, size[1] + 100]}>
      <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.05, 0.95]} amTime={0.8} />
    </Sliced>
    <Sliced image="img/kit/btn_start" size={size}>
      <Gleam size={size} />
      {!still && <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.03, 1]} amTime={0.8} />}
      <Caption
        name={textName}
        text={text}
        fontSize={size[1] * 0.38}
        outline={6}
        y={size[1] * 0.18}
        size={[size[0] - 40, size[1] * 0.48]}
      />
      <Picture image={icon} size={[50, 50]} x={-28} y={size[1] * -0.2} />
      <Caption name={costName} text={cost} fontSize={36} x={24} y={size[1] * -0.2} size={[74, 44]} />
    </Sliced>
    {children}
  </node>
);

/** Lies over what is still locked, and says what unlocks it. */
export const LockCover = ({
  name = 'lock',
  text = '',
  textName = 'Label',
  size = [150, 150],
  children,
  ...node
}: EntranceProps) => {
  // A line of a list: its title stays readable.
  const isFlat = size[0] > 4 * size[1];
  const side = Math.min(64, size[1] * 0.6);
  return (
    <node name={name} size={size} {...node}>
      {/* What waits below it stays in sight. */}
      <Sliced image="img/kit/shade" size={size} opacity={185} />
      <Picture
        image="img/kit/lock"
        size={[side * 0.91, side]}
        x={isFlat ? side * 0.8 - size[0] / 2 : 0}
        y={isFlat ? 0 : 20}
      />
      <Caption
        name={textName}
        text={text}
        fontSize={24}
        x={isFlat ? side * 0.6 : 0}
        y={isFlat ? -size[1] / 5 : 34 - size[1] / 2}
        size={[size[0] - (isFlat ? side * 1.6 : 0) - 20, isFlat ? 40 : 56]}
      />
      {children}
    </node>
  );
};
