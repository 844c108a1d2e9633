import { GameSkeleton } from '#game/component/GameSkeleton';
import { BackpackHeroHome } from '#game/module/ModeBackpackHero/game/BackpackHeroHome';
import { BarFill, Caption, Picture } from '#kit';

const LIFE_BAR_SIZE = [300, 34] as const;

/**
 * The hero whom the player defends in the backpack battle. The height of the node is also the distance at which
 * monsters stop.
 */
export default (
  <node name="BackpackHeroHome" group="Role" size={[120, 340]}>
    <BackpackHeroHome />
    <node name="role" size={[100, 130]} y={150} scale={0.6}>
      <GameSkeleton />
    </node>
    <node name="life" y={112}>
      {/* Icon and background of the armour bar. Code hides them if there is no armour. */}
      <Picture name="armorNodeArr0" image="img/icon/a2006" size={[40, 40]} x={-172} y={24}>
        <Picture image="img/kit/life_back" size={[LIFE_BAR_SIZE[0], 20]} x={172} />
        <Caption name="armorLabel" text="0" fontSize={24} useDigitImages x={-44} />
      </Picture>
      <BarFill
        name="armorSprite"
        image="img/kit/life_fill"
        size={[LIFE_BAR_SIZE[0] - 12, 10]}
        y={24}
        color="#5cc4ff"
      />
      <Picture image="img/kit/life_back" size={LIFE_BAR_SIZE} />
      <BarFill
        name="hpSprite"
        image="img/kit/life_fill"
        size={[LIFE_BAR_SIZE[0] - 12, LIFE_BAR_SIZE[1] - 12]}
        color="#5fd84a"
      />
      <Caption name="hpLabel" text="100" fontSize={26} useDigitImages />
    </node>
  </node>
);
