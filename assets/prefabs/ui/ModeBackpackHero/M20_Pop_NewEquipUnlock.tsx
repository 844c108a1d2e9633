import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_NewEquipUnlock } from '#game/module/ModeBackpackHero/notices/M20_Pop_NewEquipUnlock';
import { Caption, Picture, Popup, TitleBar } from '#kit';

export default (
  <Popup name="M20_Pop_NewEquipUnlock" view={<M20_Pop_NewEquipUnlock UItype={GameSeting.TweenType.Not} />}>
    <Picture image="img/kit/rays" size={[1300, 1300]} y={40}>
      <AutoAmTool AmType={AutoAmType.Rotate} amTime={2} />
    </Picture>
    <TitleBar text="解锁新装备" size={[480, 104]} y={300} />
    <node name="prize" y={40}>
      <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.05, 1]} amTime={0.9} />
      <Picture name="frame" image="img/ModeBackpackHero/bg_icon_01" size={[230, 230]} />
      <Picture name="icon" size={[190, 190]} y={6} />
    </node>
    <Caption name="equipName" fontSize={44} outline={5} y={-130} />
    <Caption text="已解锁" fontSize={30} color="#8cf05a" y={-184} />
    <Caption text="点击空白继续" fontSize={28} y={-460} />
  </Popup>
);
