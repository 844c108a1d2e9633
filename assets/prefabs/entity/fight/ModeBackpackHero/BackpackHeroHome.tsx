import { GameSkeleton } from '#game/component/GameSkeleton';
import { BackpackHeroHome } from '#game/module/ModeBackpackHero/game/BackpackHeroHome';
import { Caption, Fill, Picture } from '#kit';

const BAR = [300, 34] as const;

/** He stands above the strip of his equipment. Monsters stop as far above his place as he is high. */
export default (
  <node name="BackpackHeroHome" group="Role" size={[120, 340]}>
    <BackpackHeroHome />
    <node name="role" size={[100, 130]} y={150} scale={0.6}>
      <GameSkeleton />
    </node>
    <node name="life" y={112}>
      {/* Behind the armour's own bar: without armour neither is seen. */}
      <Picture name="armorNodeArr0" image="img/icon/a2006" size={[40, 40]} x={-172} y={24}>
        <Picture image="img/kit/life_back" size={[BAR[0], 20]} x={172} />
        <Caption name="armorLabel" text="0" fontSize={24} digits x={-44} />
      </Picture>
      <Fill name="armorSprite" image="img/kit/life_fill" size={[BAR[0] - 12, 10]} y={24} color="#5cc4ff" />
      <Picture image="img/kit/life_back" size={BAR} />
      <Fill name="hpSprite" image="img/kit/life_fill" size={[BAR[0] - 12, BAR[1] - 12]} color="#5fd84a" />
      <Caption name="hpLabel" text="100" fontSize={26} digits />
    </node>
  </node>
);
