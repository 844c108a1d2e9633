import { TouchBlocker, Widget } from '#engine';
import { LoadingView } from '#game/module/loading/LoadingView';
import { Caption, SCREEN_SIZE, SlicedPicture, Spinner } from '#kit';

export default (
  <node name="LoadingView" size={SCREEN_SIZE}>
    <LoadingView />
    <node name="busy" size={SCREEN_SIZE} active={false}>
      <TouchBlocker />
      <Widget left={0} right={0} top={0} bottom={0} />
      <SlicedPicture name="back" image="img/kit/toast" size={[240, 210]}>
        <Spinner y={22} />
        <Caption name="text" text="加载中..." fontSize={26} size={[210, 36]} y={-62} />
      </SlicedPicture>
    </node>
  </node>
);
