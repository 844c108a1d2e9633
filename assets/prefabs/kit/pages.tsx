import { Layout, LayoutType, ResizeMode, Sprite, SpriteType, Widget } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { SCREEN } from './boards';
import { Caption } from './Caption';
import { Cells } from './lists';
import { Sliced } from './Picture';

/** Covers the screen behind a page of the lobby, in a colour of the page's own. */
export const PageGround = ({ color }: Pick<NodeFields, 'color'>) => (
  <node name="ground" size={SCREEN} color={color}>
    <Widget left={0} right={0} top={0} bottom={0} />
    <Sprite spriteFrame="img/lobby/ground" type={SpriteType.TILED} />
  </node>
);

/** Between the lobby's counters and its tabs, clear of a notch. */
export const PageRoom = ({ name = 'bg', children }: { name?: string; children?: Children }) => (
  <node name={name} size={[750, 1074]}>
    <Widget top={110} bottom={150} horizontalCenter={0} />
    <ScreenMatch />
    {children}
  </node>
);

/** A heading across a page. */
export const Heading = ({
  text,
  textName = 'label',
  size = [700, 52],
  children,
  ...node
}: NodeFields & { text: string; textName?: string; children?: Children }) => (
  <Sliced image="img/kit/heading" size={size} {...node}>
    <Caption name={textName} text={text} fontSize={30} y={3} size={[size[0] - 200, size[1] - 8]} />
    {children}
  </Sliced>
);

interface SectionProps extends NodeFields {
  text: string;
  /** Name of the node that holds the cells. */
  cellsName: string;
  gap?: number;
  /** One cell, to be copied. */
  children?: Children;
}

/** A part of a page that scrolls: its heading, and below it as many cells as there are. */
export const Section = ({
  text,
  cellsName,
  gap = 16,
  size = [700, 300],
  children,
  ...node
}: SectionProps) => (
  <node size={size} {...node}>
    <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.CONTAINER} spacingY={gap} />
    <Heading text={text} size={[size[0], 52]} />
    <Cells name={cellsName} gap={gap} size={[size[0], 200]}>
      {children}
    </Cells>
  </node>
);
