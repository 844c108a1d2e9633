import { MTideDefendRmod } from '#game/module/ModeTideDefend/game/MTideDefendRmod';
import { Fighter } from '#kit';

export default (
  <Fighter name="roleMod" group="Role" skeletonScale={1.4}>
    <MTideDefendRmod />
  </Fighter>
);
