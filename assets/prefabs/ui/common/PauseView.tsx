import { PauseView } from '#game/module/fight/ui/PauseView';
import { LIGHT_BACKDROP_OPACITY, Picture, Popup } from '#kit';

export default (
  <Popup name="PauseView" view={<PauseView />} backdropOpacity={LIGHT_BACKDROP_OPACITY}>
    <Picture image="img/kit/pause" size={[200, 200]} />
  </Popup>
);
