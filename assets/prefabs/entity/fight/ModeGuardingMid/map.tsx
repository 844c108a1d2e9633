import { LaneGround } from '#kit';

export default <LaneGround name="map" ground="img/map/ground04" />;
