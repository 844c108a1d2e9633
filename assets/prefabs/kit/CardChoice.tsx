import { Layout, LayoutType, ResizeMode } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { AutoAmTool, AutoAmType } from '#game/component/UI/AutoAmTool';
import { BuffCard } from './BuffCard';
import { TitleBar } from './boards';
import { Button } from './buttons';
import { Caption } from './Caption';
import { Picture, type PictureProps, Sliced } from './Picture';
import { Rich } from './Rich';

interface CardChoiceProps {
  title?: string;
  /** Further buttons. */
  children?: Children;
}

const BUTTON = [290, 88] as const;

/** As wide as any screen, and lit: what lies on it is the one thing to look at, while the fight waits above and below. */
export const CardTable = ({ height, ...picture }: PictureProps & { height: number }) => (
  <Sliced image="img/kit/table" size={[2250, height]} {...picture} />
);

/** Lies below the cards, at the upper edge of their holder: a `FightBuffView` lets rays burst out behind the rare ones. */
export const CardLights = (node: NodeFields) => (
  <node size={[0, 0]} {...node}>
    <Picture image="img/fx/glow_white" color="#7d84ff" size={[1000, 640]} y={-230} opacity={150} />
    <node name="lights">
      <Picture image="img/fx/rays_white" size={[700, 700]} opacity={190} active={false}>
        <AutoAmTool AmType={AutoAmType.Rotate} amTime={3} />
      </Picture>
    </node>
  </node>
);

/** Everything of a choice of buff cards, for the pop-up of a `FightBuffView`: as high as the cards that were drawn. */
export const CardChoice = ({ title = '选择强化属性', children }: CardChoiceProps) => (
  <CardTable name="choice" height={900}>
    <Layout
      type={LayoutType.VERTICAL}
      resizeMode={ResizeMode.CONTAINER}
      paddingTop={-10}
      paddingBottom={94}
      spacingY={4}
    />
    <TitleBar name="titleBg" text={title} titleName="labelArr0" size={[520, 100]} />
    <Caption text="选择1个宝物" fontSize={28} />
    <CardLights />
    <node name="skillRoot" size={[720, 436]}>
      <BuffCard />
    </node>
    <node size={[720, 130]}>
      <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.CONTAINER} spacingX={30} />
      <Button
        name="nodeArr0"
        kind="blue"
        text="刷新"
        after="video"
        viewScene="BagAdRefreshBuff"
        ask="是否观看广告刷新属性"
        size={BUTTON}
        click={{ handler: 'adResetAllBuff' }}
      >
        <Rich name="richTextArr0" fontSize={26} y={-62} />
        <Rich
          name="richTextArr2"
          text="高概率刷出<color=#0fffff>稀有</color>或以上属性"
          fontSize={22}
          y={-94}
        />
      </Button>
      <Button
        name="nodeArr1"
        text="全部获得"
        after="video"
        viewScene="BagAdGetAllBuff"
        ask="是否观看广告获得所有属性"
        size={BUTTON}
        click={{ handler: 'adGetAllSkill' }}
      >
        <Rich name="richTextArr1" fontSize={26} y={-62} />
      </Button>
      {children}
    </node>
  </CardTable>
);
