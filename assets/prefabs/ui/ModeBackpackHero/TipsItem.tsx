import { Layout, LayoutType, ResizeMode } from '#engine';
import { Rich, Sliced } from '#kit';

/** A bubble over a thing in the pack. */
export default (
  <node name="TipsItem">
    <Sliced name="New Sprite" image="img/kit/toast" size={[240, 60]}>
      <Layout
        type={LayoutType.HORIZONTAL}
        resizeMode={ResizeMode.CONTAINER}
        paddingLeft={28}
        paddingRight={28}
        paddingTop={12}
        paddingBottom={12}
      />
      <Rich name="New Label" fontSize={24} maxWidth={360} />
    </Sliced>
  </node>
);
