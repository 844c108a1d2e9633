import { Layout, LayoutType, ResizeMode } from '#engine';
import { RichCaption, SlicedPicture } from '#kit';

/** A speech bubble above an item in the backpack. */
export default (
  <node name="TipsItem">
    <SlicedPicture name="New Sprite" image="img/kit/toast" size={[240, 60]}>
      <Layout
        type={LayoutType.HORIZONTAL}
        resizeMode={ResizeMode.FIT_CHILDREN}
        paddingLeft={28}
        paddingRight={28}
        paddingTop={12}
        paddingBottom={12}
      />
      <RichCaption name="New Label" fontSize={24} maxWidth={360} />
    </SlicedPicture>
  </node>
);
