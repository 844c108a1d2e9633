import { CoverScreen } from '#game/component/UI/CoverScreen';
import { Picture } from '#kit';

export default (
  <Picture name="map" image="img/map/ground01" size={[750, 1700]} anchor={[0.5, 0]}>
    <CoverScreen />
  </Picture>
);
