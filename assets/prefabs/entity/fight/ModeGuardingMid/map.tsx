import { LaneGround } from '#kit';

export default <LaneGround name="map" ground="img/map/ground04" fence={205} />;
