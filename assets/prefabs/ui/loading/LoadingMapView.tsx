import { TouchBlocker } from '#engine';
import { LoadingMapView } from '#game/module/loading/LoadingMapView';
import { Caption, SCREEN_SIZE, SlicedPicture, Spinner, TitleScreenBackground } from '#kit';

/**
 * The loading screen before a fight. It looks like the title screen, so that the transition from the title screen to
 * the first fight is smooth.
 */
export default (
  <node name="LoadingMapView" size={SCREEN_SIZE}>
    <LoadingMapView />
    {/* The transition fades in the first child more slowly, but the curtain has to be closed when the map changes. */}
    <node name="backdrop" />
    <node name="bg" size={SCREEN_SIZE}>
      <TitleScreenBackground name="curtain">
        <TouchBlocker />
      </TitleScreenBackground>
      <node name="sign" y={436}>
        <SlicedPicture image="img/kit/title" size={[430, 92]} scale={1.3} />
        <Caption name="desc" fontSize={48} outlineWidth={5} size={[520, 72]} y={12} />
      </node>
      <Spinner y={-480} />
    </node>
  </node>
);
