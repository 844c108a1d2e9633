import { LaneGround } from '#kit';

export default <LaneGround name="map2" groundImagePath="img/map/ground07" fenceY={335} />;
