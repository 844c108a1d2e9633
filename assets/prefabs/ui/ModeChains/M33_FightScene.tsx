import { Sprite, SpriteType } from '#engine';
import { MovingBGSprite } from '#game/component/MovingBG/MovingBGSprite';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import { M33_FightScene } from '#game/module/ModeChains/view/M33_FightScene';
import { SteerHint } from '#game/module/ModeChains/view/SteerHint';
import { Picture, SCREEN_SIZE } from '#kit';

/** Initial size of the backgrounds. They are later scaled to cover the screen. */
const GROUND_SIZE = [750, 1700] as const;

export default (
  <node name="M33_FightScene" size={SCREEN_SIZE}>
    <M33_FightScene />
    <node name="gameNode">
      <node name="mapNode">
        <Picture name="bg" size={GROUND_SIZE} active={false} />
        <node name="MovingBG" size={GROUND_SIZE} active={false}>
          <MovingBGSprite />
        </node>
        <node name="fence" size={[1500, 120]} y={-380}>
          <Sprite spriteFrame="img/lv/fence" type={SpriteType.TILED} />
        </node>
      </node>
      {/* This red warning light is below the dragons and the numbers, so that it doesn't tint them. */}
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
