import { Layout, LayoutType, ResizeMode, Sprite, SpriteType, Widget } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { DUSK, SCREEN } from './boards';
import { Caption } from './Caption';
import { Cells, Scroll, type ScrollProps } from './lists';
import { Picture, Sliced } from './Picture';

/** Covers the screen behind a page of the lobby, in a colour of the page's own. */
export const PageGround = ({ color }: Pick<NodeFields, 'color'>) => (
  <node name="ground" size={SCREEN} color={color}>
    <Widget left={0} right={0} top={0} bottom={0} />
    <Sprite spriteFrame="img/lobby/ground" type={SpriteType.TILED} />
  </node>
);

/** How far a page's list goes on below what covers its ends. */
const BELOW_HEAD = 40;
const BELOW_TABS = 30;

/** Between the lobby's counters and its tabs, clear of a notch. */
export const PageRoom = ({ name = 'bg', children }: { name?: string; children?: Children }) => (
  <node name={name} size={[750, 1074]}>
    <Widget top={110} bottom={150} horizontalCenter={0} />
    <ScreenMatch />
    {children}
    {/* What scrolls fades into it on its way below the tabs. */}
    <Picture image="img/kit/fade" color={DUSK} size={[750, 60]} opacity={190}>
      <Widget bottom={-BELOW_TABS} />
    </Picture>
  </node>
);

/** What scrolls on a page, below an awning or a board; its first line stands so far below the page's upper edge. */
export const PageList = ({ top = 0, ...list }: ScrollProps & { top?: number }) => (
  <Scroll
    ends={[BELOW_HEAD, BELOW_TABS + 24]}
    parts={<Widget top={top - BELOW_HEAD} bottom={-BELOW_TABS} />}
    {...list}
  />
);

const AWNING = [750, 460] as const;

/** Hangs into a page from above, also behind a notch or a host's button: what scrolls goes on below it. */
export const Awning = ({ image = 'img/lobby/awning', depth = 14 }: { image?: string; depth?: number }) => (
  <node size={AWNING}>
    <Widget top={depth - AWNING[1]} />
    <Sprite spriteFrame={image} type={SpriteType.TILED} />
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
  /** Room of a cell, where it isn't as large as the node. */
  cell?: readonly [number, number];
  /** One cell, to be copied. */
  children?: Children;
}

/** A part of a page that scrolls: its heading, and below it as many cells as there are. */
export const Section = ({
  text,
  cellsName,
  gap = 16,
  cell,
  size = [700, 300],
  children,
  ...node
}: SectionProps) => (
  <node size={size} {...node}>
    <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.CONTAINER} spacingY={gap} />
    <Heading text={text} size={[size[0], 52]} />
    <Cells name={cellsName} gap={gap} cell={cell} size={[size[0], 200]}>
      {children}
    </Cells>
  </node>
);
