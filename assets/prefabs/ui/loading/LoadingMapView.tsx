import { BlockInput } from '#engine';
import { LoadingMapView } from '#game/module/loading/LoadingMapView';
import { Caption, SCREEN, Sliced, Spinner, TitlePicture } from '#kit';

/** It looks like the start scene, so that the first fight comes out of that. */
export default (
  <node name="LoadingMapView" size={SCREEN}>
    <LoadingMapView />
    <TitlePicture name="curtain">
      <BlockInput />
    </TitlePicture>
    <node name="bg" size={SCREEN}>
      <node name="sign" y={436}>
        <Sliced image="img/kit/title" size={[430, 92]} scale={1.3} />
        <Caption name="desc" fontSize={48} outline={5} size={[520, 72]} y={12} />
      </node>
      <Spinner y={-480} />
    </node>
  </node>
);
