import { Layout, LayoutType, ResizeMode, Sprite, SpriteType, Widget } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { DARK_BACKDROP_COLOR, SCREEN_SIZE } from './boards';
import { Caption } from './Caption';
import { ScrollArea, type ScrollAreaProps, WrappingGrid } from './lists';
import { Picture, SlicedPicture } from './Picture';

/** Background of a lobby page, which covers the whole screen in the colour of the page. */
export const PageBackground = ({ color }: Pick<NodeFields, 'color'>) => (
  <node name="ground" size={SCREEN_SIZE} color={color}>
    <Widget left={0} right={0} top={0} bottom={0} />
    <Sprite spriteFrame="img/lobby/ground" type={SpriteType.TILED} />
  </node>
);

/** Distance by which a page's list continues behind the elements at the top of the page. */
const HEADER_OVERLAP = 40;
/** Distance by which a page's list continues behind the tabs at the bottom. */
const TAB_BAR_OVERLAP = 30;

/** The area between the counters at the top of the lobby and the tabs at the bottom. It avoids the phone's notch. */
export const LobbyPageBody = ({ name = 'bg', children }: { name?: string; children?: Children }) => (
  <node name={name} size={[750, 1074]}>
    <Widget top={110} bottom={150} horizontalCenter={0} />
    <ScreenMatch />
    {children}
    {/* A gradient into which the scrolling content fades before it disappears behind the tabs. */}
    <Picture image="img/kit/fade" color={DARK_BACKDROP_COLOR} size={[750, 60]} opacity={190}>
      <Widget bottom={-TAB_BAR_OVERLAP} />
    </Picture>
  </node>
);

/** The scrollable content of a lobby page. `top` is the distance between the upper edge of the page and the content. */
export const LobbyPageScrollArea = ({ top = 0, ...list }: ScrollAreaProps & { top?: number }) => (
  <ScrollArea
    padding={[HEADER_OVERLAP, TAB_BAR_OVERLAP + 24]}
    extraComponents={<Widget top={top - HEADER_OVERLAP} bottom={-TAB_BAR_OVERLAP} />}
    {...list}
  />
);

const AWNING_SIZE = [750, 460] as const;

/**
 * A striped awning that hangs down from the top of a page. The content scrolls behind it. It also covers the area
 * around a notch or the platform's own buttons.
 */
export const Awning = ({ image = 'img/lobby/awning', depth = 14 }: { image?: string; depth?: number }) => (
  <node size={AWNING_SIZE}>
    <Widget top={depth - AWNING_SIZE[1]} />
    <Sprite spriteFrame={image} type={SpriteType.TILED} />
  </node>
);

interface PageHeadingProps extends NodeFields {
  text: string;
  textNodeName?: string;
  children?: Children;
}

/** A heading that is almost as wide as the page. */
export const PageHeading = ({
  text,
  textNodeName = 'label',
  size = [700, 52],
  children,
  ...node
}: PageHeadingProps) => (
  <SlicedPicture image="img/kit/heading" size={size} {...node}>
    <Caption name={textNodeName} text={text} fontSize={30} y={3} size={[size[0] - 200, size[1] - 8]} />
    {children}
  </SlicedPicture>
);

interface PageSectionProps extends NodeFields {
  text: string;
  /** Name of the node that contains the cells. */
  cellsNodeName: string;
  gap?: number;
  /** Size of a cell, if it differs from the size of the node. */
  cell?: readonly [number, number];
  /** The cell that is copied for each entry. */
  children?: Children;
}

/** A section of a scrolling page, with a heading and any number of cells below it. */
export const PageSection = ({
  text,
  cellsNodeName,
  gap = 16,
  cell,
  size = [700, 300],
  children,
  ...node
}: PageSectionProps) => (
  <node size={size} {...node}>
    <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingY={gap} />
    <PageHeading text={text} size={[size[0], 52]} />
    <WrappingGrid name={cellsNodeName} gap={gap} cell={cell} size={[size[0], 200]}>
      {children}
    </WrappingGrid>
  </node>
);
