import { Layout, LayoutType, Mask, ResizeMode, ScrollView, Widget } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { GRID_TYPE } from '#game/component/gridview/GRID_TYPE';
import { GridView } from '#game/component/gridview/GridView';

interface ListProps extends NodeFields {
  gap?: number;
  children?: Children;
}

/** Lays its children out in a line and grows with them. */
export const Row = ({ gap = 10, children, ...node }: ListProps) => (
  <node {...node}>
    <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.CONTAINER} spacingX={gap} />
    {children}
  </node>
);

export const Column = ({ gap = 10, children, ...node }: ListProps) => (
  <node {...node}>
    <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.CONTAINER} spacingY={gap} />
    {children}
  </node>
);

/** As many side by side as its width holds, and the next ones below them; each takes its own room, or that of `cell`. */
export const Cells = ({
  gap = 10,
  cell,
  children,
  ...node
}: ListProps & { cell?: readonly [number, number] }) => (
  <node {...node}>
    <Layout
      type={LayoutType.GRID}
      resizeMode={ResizeMode.CONTAINER}
      spacingX={gap}
      spacingY={gap}
      cellSize={cell}
    />
    {children}
  </node>
);

export interface ScrollProps extends NodeFields {
  /** Left and right instead of up and down. */
  sideways?: boolean;
  /** Room between the parts of what scrolls: they stand in a column then, each in the middle. */
  column?: number;
  /** Room above the first part of a column, and below the last. */
  ends?: readonly [number, number];
  /** Further components of the list's own node. */
  parts?: Children;
  /** What scrolls; its origin is its upper left corner. */
  children?: Children;
}

/** A window on a `content` that is longer than it. */
export function Scroll({
  sideways = false,
  column,
  ends = [0, 0],
  parts,
  children,
  size = [560, 600],
  ...node
}: ScrollProps) {
  const [width, height] = size;
  const isColumn = column !== undefined;
  return (
    <node size={size} {...node}>
      <ScrollView horizontal={sideways} vertical={!sideways} />
      {parts}
      <node name="view" size={size} anchor={[0, 1]} x={-width / 2} y={height / 2}>
        <Widget left={0} right={0} top={0} bottom={0} />
        <Mask />
        <node name="content" size={size} anchor={[isColumn ? 0.5 : 0, 1]} x={isColumn ? width / 2 : 0}>
          {isColumn && (
            <Layout
              type={LayoutType.VERTICAL}
              resizeMode={ResizeMode.CONTAINER}
              spacingY={column}
              paddingTop={ends[0]}
              paddingBottom={ends[1]}
            />
          )}
          {children}
        </node>
      </node>
    </node>
  );
}

interface GridProps extends ScrollProps {
  name: string;
  /** Path of the cell's prefab, whose root carries a `GridViewCell`. */
  cell: string;
  /** Cells side by side, across the way it scrolls. */
  across?: number;
  gap?: readonly [number, number];
}

/** A scrolling list of any length: give its `GridView` the entries. */
export const Grid = ({ cell, across = 1, gap = [0, 0], parts, ...scroll }: GridProps) => (
  <Scroll
    parts={[
      <GridView
        scrollview={scroll.name}
        templete={cell}
        key_count={across}
        space={gap}
        grid_view_type={scroll.sideways ? GRID_TYPE.GRID_HORIZONTAL : GRID_TYPE.GRID_VERTICAL}
      />,
      parts,
    ]}
    {...scroll}
  />
);
