import { PauseView } from '#game/module/fight/ui/PauseView';
import { HAZE, Picture, Popup } from '#kit';

export default (
  <Popup name="PauseView" view={<PauseView />} shade={HAZE}>
    <Picture image="img/kit/pause" size={[200, 200]} />
  </Popup>
);
