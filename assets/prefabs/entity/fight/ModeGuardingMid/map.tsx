import { LaneGround } from '#kit';

export default <LaneGround name="map" groundImagePath="img/map/ground04" fenceY={205} />;
