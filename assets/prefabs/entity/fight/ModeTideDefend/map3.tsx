import { LaneGround } from '#kit';

export default <LaneGround name="map3" groundImage="img/map/ground08" fenceY={335} />;
