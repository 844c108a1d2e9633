import { LaneGround } from '#kit';

export default <LaneGround name="map1" ground="img/map/ground09" fence={335} />;
