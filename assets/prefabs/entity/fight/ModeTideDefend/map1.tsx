import { LaneGround } from '#kit';

export default <LaneGround name="map1" groundImage="img/map/ground09" fenceY={335} />;
