import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_NewFunctionUnlock } from '#game/module/lobby/notices/M20_Pop_NewFunctionUnlock';
import { Caption, DARK_BACKDROP_OPACITY, Picture, Popup, RotatingRays, TitleBar } from '#kit';

export default (
  <Popup
    name="M20_Pop_NewFunctionUnlock"
    view={<M20_Pop_NewFunctionUnlock UItype={GameSeting.TweenType.Not} />}
    backdropOpacity={DARK_BACKDROP_OPACITY}
  >
    <RotatingRays y={40} />
    <TitleBar text="解锁新功能" size={[480, 104]} y={300} />
    <Picture image="img/kit/tab_role" size={[230, 230]} y={40}>
      <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.05, 1]} amTime={0.9} />
    </Picture>
    <Caption text="角色功能" fontSize={44} outlineWidth={5} y={-130} />
    <Caption text="已解锁" fontSize={30} color="#8cf05a" y={-184} />
    <Caption text="点击空白继续" fontSize={28} y={-460} />
  </Popup>
);
