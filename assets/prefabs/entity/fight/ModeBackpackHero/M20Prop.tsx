import { Layout, LayoutType, ResizeMode, Skeleton } from '#engine';
import { Caption, Picture } from '#kit';

/** An item in the backpack. Its picture is set at runtime. */
export default (
  <node name="M20Prop" size={[110, 110]}>
    <Picture name="icon" />
    <node name="ske">
      <Skeleton />
    </node>
    {/*
     * The badge with the level is large enough to be readable, but small enough to stay in the corner of the item's
     * cell.
     */}
    <Picture name="lv" size={[48, 48]} anchor={[0.6, 0.6]} />
    <node name="gemStones" anchor={[0, 0]} size={[34, 34]}>
      <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={2} spacingY={2} />
      {[0, 1, 2, 3].map((slot) => (
        <Picture name={`slot${slot}`} size={[34, 34]} active={false} />
      ))}
    </node>
    <Caption name="name" fontSize={20} y={-42} size={[102, 26]} />
    <Caption name="num" fontSize={28} x={36} y={36} />
  </node>
);
