import { LaneGround } from '#kit';

export default <LaneGround name="map" groundImage="img/map/ground04" fenceY={205} />;
