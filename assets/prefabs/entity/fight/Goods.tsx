import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { GameSeting } from '#game/GameSeting';
import { Goods } from '#game/module/fight/entity/Goods';
import { Picture } from '#kit';

/** A pickup, with a pulsing glow that attracts the player's attention. */
export default (
  <node name="Goods" group="Goods" size={[104, 104]}>
    <Goods />
    <Picture name="light" image="img/fight/halo" size={[190, 190]}>
      <AutoAmTool
        AmType={AutoAmType.Breathing}
        toValue={[1.15, 0.9]}
        amTime={0.6}
        type={GameSeting.TweenType.Game}
      />
    </Picture>
    <Picture name="bg" size={[130, 130]} active={false} />
    <Picture name="icon" size={[104, 104]} />
  </node>
);
