import { Layout, LayoutType, Mask, ResizeMode, ScrollView, Widget } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { GRID_TYPE } from '#game/component/gridview/GRID_TYPE';
import { GridView } from '#game/component/gridview/GridView';

interface ListProps extends NodeFields {
  gap?: number;
  children?: Children;
}

/** Places its children side by side. The width adapts to the children. */
export const Row = ({ gap = 10, children, ...node }: ListProps) => (
  <node {...node}>
    <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={gap} />
    {children}
  </node>
);

export const Column = ({ gap = 10, children, ...node }: ListProps) => (
  <node {...node}>
    <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingY={gap} />
    {children}
  </node>
);

/**
 * Places its children side by side and starts a new line when there is no more space. `cell` sets the size of all
 * cells. By default, each child keeps its own size.
 */
export const WrappingGrid = ({
  gap = 10,
  cell,
  children,
  ...node
}: ListProps & { cell?: readonly [number, number] }) => (
  <node {...node}>
    <Layout
      type={LayoutType.GRID}
      resizeMode={ResizeMode.FIT_CHILDREN}
      spacingX={gap}
      spacingY={gap}
      cellSize={cell}
    />
    {children}
  </node>
);

export interface ScrollAreaProps extends NodeFields {
  /** Whether the content scrolls horizontally instead of vertically. */
  isHorizontal?: boolean;
  /** Vertical space between the children. If it is set, the children are centred in a column. */
  columnGap?: number;
  /** Space above the first child and below the last child of a column. */
  padding?: readonly [number, number];
  /** Additional components for the node. */
  extraComponents?: Children;
  /** The content that scrolls. Its origin is in the upper left corner. */
  children?: Children;
}

/** A scrollable area. The children are in its node `content`, of which only a part is visible. */
export function ScrollArea({
  isHorizontal = false,
  columnGap,
  padding = [0, 0],
  extraComponents,
  children,
  size = [560, 600],
  ...node
}: ScrollAreaProps) {
  const [width, height] = size;
  const isColumn = columnGap !== undefined;
  return (
    <node size={size} {...node}>
      <ScrollView horizontal={isHorizontal} vertical={!isHorizontal} />
      {extraComponents}
      <node name="view" size={size} anchor={[0, 1]} x={-width / 2} y={height / 2}>
        <Widget left={0} right={0} top={0} bottom={0} />
        <Mask />
        <node name="content" size={size} anchor={[isColumn ? 0.5 : 0, 1]} x={isColumn ? width / 2 : 0}>
          {isColumn && (
            <Layout
              type={LayoutType.VERTICAL}
              resizeMode={ResizeMode.FIT_CHILDREN}
              spacingY={columnGap}
              paddingTop={padding[0]}
              paddingBottom={padding[1]}
            />
          )}
          {children}
        </node>
      </node>
    </node>
  );
}

interface ScrollGridProps extends ScrollAreaProps {
  name: string;
  /** Path of the cell prefab. Its root node needs a `GridViewCell` component. */
  cell: string;
  /** Number of cells in each line. */
  cellsPerLine?: number;
  gap?: readonly [number, number];
}

/** A scrollable list of any length. Its `GridView` receives the entries at runtime. */
export const ScrollGrid = ({
  cell,
  cellsPerLine = 1,
  gap = [0, 0],
  extraComponents,
  ...scroll
}: ScrollGridProps) => (
  <ScrollArea
    extraComponents={[
      <GridView
        scrollview={scroll.name}
        templete={cell}
        key_count={cellsPerLine}
        space={gap}
        grid_view_type={scroll.isHorizontal ? GRID_TYPE.GRID_HORIZONTAL : GRID_TYPE.GRID_VERTICAL}
      />,
      extraComponents,
    ]}
    {...scroll}
  />
);
