import { LaneGround } from '#kit';

export default <LaneGround name="map3" ground="img/map/ground08" fence={335} />;
