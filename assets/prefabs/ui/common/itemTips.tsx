import { Layout, LayoutType, ResizeMode } from '#engine';
import { Caption, Picture } from '#kit';

/** Shows how many pickups the hero has just collected, at the place where they were. */
export default (
  <node name="itemTips">
    <node name="bg" size={[0, 48]}>
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={6} />
      <Picture name="icon" size={[44, 44]} />
      <Caption name="label" text="+1" fontSize={32} />
    </node>
  </node>
);
