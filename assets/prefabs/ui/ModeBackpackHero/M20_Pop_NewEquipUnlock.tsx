import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_NewEquipUnlock } from '#game/module/lobby/notices/M20_Pop_NewEquipUnlock';
import { Caption, DARK_BACKDROP_OPACITY, Picture, Popup, RarityGlow, RotatingRays, TitleBar } from '#kit';

export default (
  <Popup
    name="M20_Pop_NewEquipUnlock"
    view={<M20_Pop_NewEquipUnlock UItype={GameSeting.TweenType.Not} />}
    backdropOpacity={DARK_BACKDROP_OPACITY}
  >
    <RotatingRays y={40} />
    <TitleBar text="解锁新装备" size={[480, 104]} y={300} />
    <node name="prize" y={40}>
      <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.05, 1]} amTime={0.9} />
      <RarityGlow size={[390, 390]} color="#fffbe0" active />
      <Picture name="frame" image="img/ModeBackpackHero/bg_icon_01" size={[280, 280]} />
      <Picture name="icon" size={[230, 230]} y={6} />
    </node>
    <Caption name="equipName" fontSize={52} outlineWidth={6} y={-156} />
    <Caption text="已解锁" fontSize={34} outlineWidth={5} color="#a6ff6e" y={-216} />
    <Caption text="点击空白继续" fontSize={28} y={-460} />
  </Popup>
);
