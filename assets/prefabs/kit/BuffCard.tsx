import { Button } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { BuffCardItem } from '#game/module/fight/buff/view/BuffCardItem';
import { Caption, PANEL_TEXT_COLOR } from './Caption';
import { Picture, SlicedPicture } from './Picture';
import { RarityGlow } from './RarityGlow';
import { RichCaption } from './RichCaption';

const CARD_SIZE = [232, 392] as const;
const BUTTON_SIZE = [180, 64] as const;

/** Sparkles on rare cards. `delay` is in seconds. */
const SPARKLES = [
  { x: -84, y: 92, scale: 0.8, delay: 0 },
  { x: 86, y: 116, scale: 1, delay: 0.5 },
  { x: -58, y: 172, scale: 0.6, delay: 0.9 },
];

/**
 * A card that the player can choose in a fight. Its colour shows the rarity, and its picture shows the weapon and the
 * effect. The player can tap anywhere on the card.
 */
export const BuffCard = ({
  name = 'BuffCardBar',
  children,
  ...node
}: NodeFields & { children?: Children }) => (
  <node name={name} size={[CARD_SIZE[0], CARD_SIZE[1] + BUTTON_SIZE[1]]} {...node}>
    <BuffCardItem />
    <Button clickEvents={[{ handler: 'onClick', target: name }]} zoomScale={0.95} />
    {/* The glow is narrow, so that it doesn't overlap the next card. */}
    <RarityGlow size={[CARD_SIZE[0] + 30, CARD_SIZE[1] + 80]} />
    <Picture name="bg" image="img/ModeBackpackHero/bg_buff_01" size={CARD_SIZE} />
    <Picture name="frame" image="img/ModeBackpackHero/bg_icon_01" size={[138, 138]} y={112} />
    <node name="glints">
      {SPARKLES.map(({ delay, ...placement }) => (
        <Picture image="img/buff/glint" {...placement}>
          <AutoAmTool AmType={AutoAmType.FadeBreathing} amTime={0.8} delayTime={delay} />
        </Picture>
      ))}
    </node>
    <Picture name="icon" size={[116, 116]} y={113}>
      <AutoAmTool AmType={AutoAmType.Breathing} toValue={[1.06, 1]} amTime={0.9} />
    </Picture>
    <SlicedPicture name="isNew" image="img/kit/btn_red" size={[120, 40]} y={52}>
      <Caption text="新武器" fontSize={22} y={2} size={[104, 32]} />
    </SlicedPicture>
    <Picture name="tag" image="img/ModeBackpackHero/role/c" size={[72, 48]} x={-80} y={178} />
    <Picture name="isExclusive" image="img/buff/exclusive" x={86} y={174} active={false} />
    <Caption name="skillname" fontSize={28} y={2} size={[196, 56]} />
    <node size={[192, 132]} y={-95}>
      <RichCaption name="desc" color={PANEL_TEXT_COLOR} maxWidth={192} />
    </node>
    <SlicedPicture name="cardBtn" image="img/kit/btn_green" size={BUTTON_SIZE} y={-200}>
      <SlicedPicture name="videoList0" image="img/kit/btn_yellow" size={BUTTON_SIZE}>
        <Picture image="img/ui/icon_ads" size={[44, 44]} x={-58} y={3} />
      </SlicedPicture>
      <Caption name="take" text="免费获得" fontSize={28} y={3} size={[150, 46]} />
    </SlicedPicture>
    <Caption name="numLabel" fontSize={24} x={95} y={50} useDigitImages />
    {children}
  </node>
);
