/*
 * Provides the battle's empty layers for map, entities, bullets, effects and interface, which are
 * filled by name at run time. Only the entity layer starts with content: the hero's pedestal,
 * whose zIndex of -1 keeps it behind the other entities.
 */
import { M20_FightScene } from '#game/module/ModeBackpackHero/view/M20_FightScene';
import { Picture, SCREEN_SIZE } from '#kit';

/**
 * Both pedestals share this size and position, so swapping which one is active doesn't move
 * anything.
 */
const HERO_PEDESTAL_SIZE = [220, 88] as const;

/** The scene of the backpack battle. The origin of its coordinates is at the lower edge of the screen. */
export default (
  <node name="M20_FightScene" size={SCREEN_SIZE}>
    <M20_FightScene />
    <node name="gameNode">
      <node name="mapNode" />
      <node name="botEffectNode" />
      <node name="entityNode">
        <node name="BackpackHeroHomeBG" zIndex={-1}>
          <Picture name="platform_2" image="img/lv/platform" size={HERO_PEDESTAL_SIZE} y={146} />
          <Picture
            name="platform_1"
            image="img/lv/platform"
            size={HERO_PEDESTAL_SIZE}
            y={146}
            active={false}
          />
        </node>
      </node>
      <node name="bulletNode" />
      <node name="topEffectNode" />
      <node name="LifeBarUI" />
      <node name="topUINode" />
      <node name="behitUI" />
    </node>
    <node name="gameUiNode" />
  </node>
);
