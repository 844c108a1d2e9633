import { Widget } from '#engine';
import { LoadingMapView } from '#game/module/loading/LoadingMapView';
import { Caption, Picture, SCREEN } from '#kit';

export default (
  <node name="LoadingMapView" size={SCREEN}>
    <LoadingMapView />
    <Picture name="curtain" image="img/kit/white" color="#20304f" size={SCREEN}>
      <Widget left={0} right={0} top={0} bottom={0} />
    </Picture>
    <node name="bg" size={SCREEN}>
      <Caption name="desc" fontSize={34} />
    </node>
  </node>
);
