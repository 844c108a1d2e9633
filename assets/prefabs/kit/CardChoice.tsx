import { Layout, LayoutType, ResizeMode } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { BuffCard } from './BuffCard';
import { TitleBar } from './boards';
import { Button } from './buttons';
import { Caption } from './Caption';
import { Picture, type PictureProps, SlicedPicture } from './Picture';
import { RichCaption } from './RichCaption';

interface BuffCardChoiceProps {
  title?: string;
  /** Additional buttons below the cards. */
  children?: Children;
}

const BUTTON_SIZE = [290, 88] as const;

/**
 * A dark band behind the cards that the player can choose from. It is wider than any screen. The paused fight remains
 * visible above and below the band.
 */
export const CardChoiceBackground = ({ height, ...picture }: PictureProps & { height: number }) => (
  <SlicedPicture image="img/kit/table" size={[2250, height]} {...picture} />
);

/**
 * Lights behind the cards. Place this node at the upper edge of the cards' parent. A `FightBuffView` adds rays behind
 * rare cards.
 */
export const CardBacklight = (node: NodeFields) => (
  <node size={[0, 0]} {...node}>
    <Picture image="img/fx/glow_white" color="#7d84ff" size={[1000, 640]} y={-230} opacity={150} />
    <node name="lights">
      <Picture image="img/fx/rays_white" size={[700, 700]} opacity={190} active={false}>
        <AutoAmTool AmType={AutoAmType.Rotate} amTime={3} />
      </Picture>
    </node>
  </node>
);

/**
 * The complete content of a pop-up in which the player chooses a buff card. The pop-up's view has to be a
 * `FightBuffView`. The height adapts to the cards.
 */
export const BuffCardChoice = ({ title = '选择强化属性', children }: BuffCardChoiceProps) => (
  <CardChoiceBackground name="choice" height={900}>
    <Layout
      type={LayoutType.VERTICAL}
      resizeMode={ResizeMode.FIT_CHILDREN}
      paddingTop={-10}
      paddingBottom={94}
      spacingY={4}
    />
    <TitleBar name="titleBg" text={title} titleNodeName="labelArr0" size={[520, 100]} />
    <Caption text="选择1个宝物" fontSize={28} />
    <CardBacklight />
    <node name="skillRoot" size={[720, 436]}>
      <BuffCard />
    </node>
    <node size={[720, 130]}>
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={30} />
      <Button
        name="nodeArr0"
        kind="blue"
        text="刷新"
        requiredAction="video"
        viewScene="BagAdRefreshBuff"
        questionBeforeAd="是否观看广告刷新属性"
        size={BUTTON_SIZE}
        click={{ handler: 'adResetAllBuff' }}
      >
        <RichCaption name="richTextArr0" fontSize={26} y={-62} />
        <RichCaption
          name="richTextArr2"
          text="高概率刷出<color=#0fffff>稀有</color>或以上属性"
          fontSize={22}
          y={-94}
        />
      </Button>
      <Button
        name="nodeArr1"
        text="全部获得"
        requiredAction="video"
        viewScene="BagAdGetAllBuff"
        questionBeforeAd="是否观看广告获得所有属性"
        size={BUTTON_SIZE}
        click={{ handler: 'adGetAllSkill' }}
      >
        <RichCaption name="richTextArr1" fontSize={26} y={-62} />
      </Button>
      {children}
    </node>
  </CardChoiceBackground>
);
