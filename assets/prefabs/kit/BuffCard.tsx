import { Button } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import { BROWN, Caption } from './Caption';
import { Picture, Sliced } from './Picture';
import { RareLight } from './RareLight';
import { Rich } from './Rich';

const CARD = [232, 392] as const;
const PILL = [180, 64] as const;

/** Where the light of rare cards twinkles, and when. */
const GLINTS = [
  { x: -84, y: 92, scale: 0.8, delay: 0 },
  { x: 86, y: 116, scale: 1, delay: 0.5 },
  { x: -58, y: 172, scale: 0.6, delay: 0.9 },
];

/** What the player picks in a fight: rarity by its colour, weapon and effect by its picture. All of it can be tapped. */
export const BuffCard = ({
  name = 'BuffCardBar',
  children,
  ...node
}: NodeFields & { children?: Children }) => (
  <node name={name} size={[CARD[0], CARD[1] + PILL[1]]} {...node}>
    <BuffCardItem />
    <Button clickEvents={[{ handler: 'onClick', target: name }]} zoomScale={0.95} />
    {/* Narrow: beside it there may be another card. */}
    <RareLight size={[CARD[0] + 30, CARD[1] + 80]} />
    <Picture name="bg" image="img/ModeBackpackHero/bg_buff_01" size={CARD} />
    <Picture name="frame" image="img/ModeBackpackHero/bg_icon_01" size={[138, 138]} y={112} />
    <node name="glints">
      {GLINTS.map(({ delay, ...place }) => (
        <Picture image="img/buff/glint" {...place}>
          <AutoAmTool AmType={AutoAmType.FadeBreathing} amTime={0.8} delayTime={delay} />
        </Picture>
      ))}
    </node>
    <Picture name="icon" size={[116, 116]} y={113}>
      <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.06, 1]} amTime={0.9} />
    </Picture>
    <Sliced name="isNew" image="img/kit/btn_red" size={[120, 40]} y={52}>
      <Caption text="新武器" fontSize={22} y={2} size={[104, 32]} />
    </Sliced>
    <Picture name="tag" image="img/ModeBackpackHero/role/c" size={[72, 48]} x={-80} y={178} />
    <Picture name="isExclusive" image="img/buff/exclusive" x={86} y={174} active={false} />
    <Caption name="skillname" fontSize={28} y={2} size={[196, 56]} />
    <node size={[192, 132]} y={-95}>
      <Rich name="desc" color={BROWN} maxWidth={192} />
    </node>
    <Sliced name="cardBtn" image="img/kit/btn_green" size={PILL} y={-200}>
      <Sliced name="videoList0" image="img/kit/btn_yellow" size={PILL}>
        <Picture image="img/ui/icon_ads" size={[44, 44]} x={-58} y={3} />
      </Sliced>
      <Caption name="take" text="免费获得" fontSize={28} y={3} size={[150, 46]} />
    </Sliced>
    <Caption name="numLabel" fontSize={24} x={95} y={50} digits />
    {children}
  </node>
);
