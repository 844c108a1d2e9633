import { Widget } from '#engine';
import { BottomBarView } from '#game/module/bottombar/BottomBarView';
import { SCREEN_SIZE } from '#kit';

export default (
  <node name="BottomBarView" size={SCREEN_SIZE}>
    <BottomBarView />
    <node name="pageView" size={SCREEN_SIZE}>
      <Widget top={0} bottom={0} />
    </node>
  </node>
);
