import { LaneGround } from '#kit';

export default <LaneGround name="map1" ground="img/map/ground03" fence={205} />;
