import { GameSkeleton } from '#game/component/GameSkeleton';
import { BackpackHeroHome } from '#game/module/ModeBackpackHero/game/BackpackHeroHome';
import { Caption, Fill, Picture, Sliced } from '#kit';

const BAR = [300, 34] as const;

/** He stands above the strip of his equipment. Monsters stop as far above his place as he is high. */
export default (
  <node name="BackpackHeroHome" group="Role" size={[120, 340]}>
    <BackpackHeroHome />
    <node name="role" size={[100, 130]} y={150} scale={0.6}>
      <GameSkeleton />
    </node>
    <node name="life" y={112}>
      <Sliced image="img/kit/bar_back" size={BAR} />
      <Fill name="hpSprite" image="img/kit/bar_green" size={[BAR[0] - 10, BAR[1] - 10]} />
      <Caption name="hpLabel" text="100" fontSize={26} digits />
      <Fill name="armorSprite" image="img/kit/bar_blue" size={[BAR[0] - 10, 10]} y={24} />
      <Picture name="armorNodeArr0" image="img/icon/a2006" size={[40, 40]} x={-172} y={24}>
        <Caption name="armorLabel" text="0" fontSize={24} digits x={-44} />
      </Picture>
    </node>
  </node>
);
