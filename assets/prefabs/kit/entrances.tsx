import { Button, Mask, VerticalAlign } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { Caption } from './Caption';
import { type ClickHandlers, handlers } from './clicks';
import { Picture, SlicedPicture } from './Picture';

interface EntranceButtonProps extends NodeFields {
  text?: string;
  textNodeName?: string;
  click?: ClickHandlers;
  children?: Children;
}

/** A button at the side of the screen that opens another page. It consists of an icon and up to two lines of text. */
export const SideButton = ({
  icon,
  text = '',
  textNodeName = 'label',
  click,
  size = [110, 140],
  children,
  ...node
}: EntranceButtonProps & { icon: string }) => (
  <node size={size} {...node}>
    <Button clickEvents={handlers(click)} />
    <Picture image={icon} size={[66, 66]} y={24} />
    <Caption
      name={textNodeName}
      text={text}
      fontSize={22}
      verticalAlign={VerticalAlign.TOP}
      y={-42}
      size={[size[0] - 6, 60]}
    />
    {children}
  </node>
);

interface StartButtonProps extends EntranceButtonProps {
  /** Icon of the currency that the player pays for starting. */
  icon?: string;
  cost?: string;
  costNodeName?: string;
  /** Whether the view animates the whole button. Otherwise, only the button's coloured background pulses. */
  withoutPulse?: boolean;
}

/** A beam of light that regularly passes over the button. It rotates around a point far below the button. */
const ButtonShine = ({ size }: { size: readonly [number, number] }) => (
  <node size={[size[0] - 22, size[1] - 36]} y={7}>
    <Mask />
    <node y={-700}>
      <AutoAmTool AmType={AutoAmType.Rotate} amTime={0.3} />
      <Picture image="img/kit/white" size={[34, 240]} y={700} angle={-18} opacity={110} />
      <Picture image="img/kit/white" size={[10, 240]} x={-36} y={700} angle={-18} opacity={110} />
    </node>
  </node>
);

/** The main button of a page. It is large and glowing, and displays the price of starting. */
export const StartButton = ({
  text = '',
  textNodeName = 'label',
  icon = 'img/icon/c1',
  cost = '5',
  costNodeName = 'cost',
  withoutPulse = false,
  click,
  size = [330, 134],
  children,
  ...node
}: StartButtonProps) => (
  <node size={size} {...node}>
    <Button clickEvents={handlers(click)} />
    <SlicedPicture image="img/kit/glow" size={[size[0] + 100, size[1] + 100]}>
      <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.05, 0.95]} amTime={0.8} />
    </SlicedPicture>
    <SlicedPicture image="img/kit/btn_start" size={size}>
      <ButtonShine size={size} />
      {!withoutPulse && <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.03, 1]} amTime={0.8} />}
      <Caption
        name={textNodeName}
        text={text}
        fontSize={size[1] * 0.38}
        outlineWidth={6}
        y={size[1] * 0.18}
        size={[size[0] - 40, size[1] * 0.48]}
      />
      <Picture image={icon} size={[50, 50]} x={-28} y={size[1] * -0.2} />
      <Caption name={costNodeName} text={cost} fontSize={36} x={24} y={size[1] * -0.2} size={[74, 44]} />
    </SlicedPicture>
    {children}
  </node>
);

/** A cover for something that is locked, with a text that says how to unlock it. */
export const LockOverlay = ({
  name = 'lock',
  text = '',
  textNodeName = 'Label',
  size = [150, 150],
  children,
  ...node
}: EntranceButtonProps) => {
  // List rows use a flat cover. Its padlock is on the left, so that the row's title remains readable.
  const isFlat = size[0] > 4 * size[1];
  const side = Math.min(64, size[1] * 0.6);
  return (
    <node name={name} size={size} {...node}>
      {/* The shade is transparent, so that the locked element remains visible. */}
      <SlicedPicture image="img/kit/shade" size={size} opacity={185} />
      <Picture
        image="img/kit/lock"
        size={[side * 0.91, side]}
        x={isFlat ? side * 0.8 - size[0] / 2 : 0}
        y={isFlat ? 0 : 20}
      />
      <Caption
        name={textNodeName}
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
