import { LaneGround } from '#kit';

export default <LaneGround name="map1" groundImagePath="img/map/ground09" fenceY={335} />;
