import { Sprite, SpriteType } from '#engine';
import { MovingBGSprite } from '#game/component/MovingBG/MovingBGSprite';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import { M33_FightScene } from '#game/module/ModeChains/view/M33_FightScene';
import { SteerHint } from '#game/module/ModeChains/view/SteerHint';
import { Picture, SCREEN } from '#kit';

/** Its size follows the field. */
const GROUND = [750, 1700] as const;

export default (
  <node name="M33_FightScene" size={SCREEN}>
    <M33_FightScene />
    <node name="gameNode">
      <node name="mapNode">
        <Picture name="bg" size={GROUND} active={false} />
        <node name="MovingBG" size={GROUND} active={false}>
          <MovingBGSprite />
        </node>
        <node name="fence" size={[1500, 120]} y={-380}>
          <Sprite spriteFrame="img/lv/fence" type={SpriteType.TILED} />
        </node>
      </node>
      {/* On the ground, where it tints no dragon and no number. */}
      <Picture image="img/lv/danger" size={[1500, 520]} anchor={[0.5, 0]} opacity={0}>
        <DangerLight />
      </Picture>
      <node name="botEffectNode" />
      <node name="entityNode" />
      <node name="chainsNode" />
      <node name="bulletNode" />
      <node name="line" size={[16, 1400]} anchor={[0.5, 0]} opacity={0} active={false}>
        <Sprite spriteFrame="img/kit/aim" type={SpriteType.TILED} />
      </node>
      <Picture name="steerHint" active={false}>
        <SteerHint />
      </Picture>
      <node name="topEffectNode" />
      <node name="topUINode" />
      <node name="LifeBarUI" />
      <node name="behitUI" />
    </node>
    <node name="gameUiNode" />
  </node>
);
