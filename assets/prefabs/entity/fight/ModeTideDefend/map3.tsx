import { LaneGround } from '#kit';

export default <LaneGround name="map3" groundImagePath="img/map/ground08" fenceY={335} />;
