import { GameSeting } from '#game/GameSeting';
import { M20_Pop_AdSsGame } from '#game/module/lobby/notices/M20_Pop_AdSsGame';
import { Caption, Picture, Popup } from '#kit';

export default (
  <Popup name="M20_Pop_AdSsGame" view={<M20_Pop_AdSsGame UItype={GameSeting.TweenType.Not} />}>
    <Picture name="picture" size={[640, 1000]} />
    <Caption text="点击空白继续" fontSize={28} y={-560} />
  </Popup>
);
