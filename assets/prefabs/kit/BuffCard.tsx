import { Button } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import { BROWN, Caption } from './Caption';
import { Picture, Sliced } from './Picture';
import { Rich } from './Rich';

const CARD = [232, 380] as const;
const PILL = [180, 64] as const;

/** What the player picks in a fight: rarity by its colour, weapon and effect by its picture. All of it can be tapped. */
export const BuffCard = ({
  name = 'BuffCardBar',
  children,
  ...node
}: NodeFields & { children?: Children }) => (
  <node name={name} size={[CARD[0], CARD[1] + PILL[1] / 2]} {...node}>
    <BuffCardItem />
    <Button clickEvents={[{ handler: 'onClick', target: name }]} zoomScale={0.95} />
    <Picture name="bg" image="img/ModeBackpackHero/bg_buff_01" size={CARD} />
    <Picture name="frame" image="img/ModeBackpackHero/bg_icon_01" size={[128, 128]} y={106} />
    <Picture name="icon" size={[112, 112]} y={106}>
      <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.06, 1]} amTime={0.9} />
    </Picture>
    <Picture name="tag" image="img/ModeBackpackHero/role/c" size={[72, 48]} x={-80} y={172} />
    <Picture name="isExclusive" image="img/buff/exclusive" x={86} y={168} active={false} />
    <Caption name="skillname" fontSize={28} y={3} size={[192, 40]} />
    <node size={[192, 136]} y={-91}>
      <Rich name="desc" color={BROWN} maxWidth={192} />
    </node>
    <Sliced name="cardBtn" image="img/kit/btn_green" size={PILL} y={-194}>
      <Sliced name="videoList0" image="img/kit/btn_yellow" size={PILL}>
        <Picture image="img/ui/icon_ads" size={[44, 44]} x={-58} y={3} />
      </Sliced>
      <Caption name="take" text="免费获得" fontSize={28} y={3} size={[150, 46]} />
    </Sliced>
    <Caption name="numLabel" fontSize={20} x={100} y={40} opacity={150} />
    {children}
  </node>
);
