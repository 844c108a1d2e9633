import { Widget } from '#engine';
import { BottomBarView } from '#game/module/bottombar/BottomBarView';
import { SCREEN } from '#kit';

export default (
  <node name="BottomBarView" size={SCREEN}>
    <BottomBarView />
    <node name="pageView" size={SCREEN}>
      <Widget top={0} bottom={0} />
    </node>
  </node>
);
