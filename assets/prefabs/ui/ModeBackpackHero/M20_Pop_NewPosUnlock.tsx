import { GameSeting } from '#game/GameSeting';
import { M20_Pop_NewPosUnlock } from '#game/module/lobby/notices/M20_Pop_NewPosUnlock';
import { Caption, DARK_BACKDROP_OPACITY, Picture, Popup, RotatingRays, TitleBar } from '#kit';

export default (
  <Popup
    name="M20_Pop_NewPosUnlock"
    view={<M20_Pop_NewPosUnlock UItype={GameSeting.TweenType.Not} />}
    backdropOpacity={DARK_BACKDROP_OPACITY}
  >
    <RotatingRays y={40} />
    <TitleBar text="解锁新功能" size={[480, 104]} y={300} />
    <Picture image="img/kit/tab_equip" size={[230, 230]} y={40} />
    <Caption text="已解锁" fontSize={30} color="#8cf05a" y={-184} />
    <Caption text="点击空白继续" fontSize={28} y={-460} />
  </Popup>
);
