import { Layout, LayoutType, ResizeMode } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { M20_BoxPartItem } from '#game/module/ModeBackpackHero/boxes/M20_BoxPartItem';
import { M20_ShopPartItem_box } from '#game/module/ModeBackpackHero/boxes/M20_ShopPartItem_box';
import { M20_PartItem } from '#game/module/ModeBackpackHero/shop/M20_PartItem';
import { M20_PrePare_Shop } from '#game/module/ModeBackpackHero/shop/M20_PrePare_Shop';
import { M20_ShopPartItem_daily } from '#game/module/ModeBackpackHero/shop/M20_ShopPartItem_daily';
import {
  M20_ShopPartItem_adcoupon,
  M20_ShopPartItem_coin,
} from '#game/module/ModeBackpackHero/shop/plainSections';
import {
  Awning,
  Bar,
  BROWN,
  Button,
  Caption,
  Card,
  Cells,
  GoodsCell,
  Heading,
  IconButton,
  Note,
  PageGround,
  PageList,
  PageRoom,
  Picture,
  Rich,
  Row,
  SCREEN,
  Sliced,
} from '#kit';

const CELL = [214, 252] as const;
const GAP = 16;
const WIDTH = 3 * CELL[0] + 2 * GAP;
/** Two side by side; on the smallest screen they end above the tabs. */
const BOX = [(WIDTH - GAP) / 2, 284] as const;

interface SectionProps {
  name: string;
  text: string;
  /** The component that fills it. */
  part: Children;
  /** Between the heading and the offers. */
  middle?: Children;
  children: Children;
}

const ShopSection = ({ name, text, part, middle, children }: SectionProps) => (
  <node name={name} size={[WIDTH, 400]}>
    {part}
    <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.CONTAINER} spacingY={10} />
    <Heading text={text} textName="title" size={[WIDTH, 50]} />
    {middle}
    <Cells name="list" gap={GAP} size={[WIDTH, 260]}>
      {children}
    </Cells>
  </node>
);

/** Something for sale, with its price on the button. */
const Offer = ({ name }: { name: string }) => (
  <node name={name} size={CELL}>
    <M20_PartItem />
    <Picture name="bg" image="img/icon/shopbg" size={CELL} />
    <Note name="goodname" fontSize={24} y={101} size={[190, 32]} />
    <GoodsCell name="goodnode" y={27} scale={1.05} />
    <Rich name="gooddesc" color={BROWN} fontSize={24} y={-46} />
    <Button name="contentClick" size={[192, 60]} y={-88} click={{ handler: 'costOnclick', target: name }}>
      <Row gap={4} y={3}>
        <Picture name="typeicon" size={[40, 40]} />
        <Caption name="goodcost" fontSize={26} />
      </Row>
    </Button>
    {/* Beside the count: it covers neither goods nor price. */}
    <Sliced name="discountnode" image="img/kit/btn_red" size={[74, 38]} x={66} y={-41}>
      <Caption name="discount" fontSize={20} y={3} size={[62, 28]} />
    </Sliced>
  </node>
);

/** A box for a video or for diamonds; a tap on it opens a bubble that says what it holds. */
const Box = () => (
  <node name="box" size={BOX}>
    <M20_BoxPartItem />
    <Card name="card" size={BOX} />
    <Picture image="img/kit/glow" size={[290, 230]} y={18} />
    <Note name="goodname" fontSize={28} y={117} size={[290, 36]} />
    <IconButton name="picture" size={[184, 166]} y={16} click={{ handler: 'showreward', target: 'box' }} />
    <Sliced name="rewardnode" image="img/kit/toast" size={[300, 130]} y={16} scale={[1, 0]} opacity={0}>
      <Row name="contents" gap={0}>
        <node size={[92, 110]}>
          <Picture name="icon" size={[70, 70]} y={14} />
          <Caption name="num" fontSize={24} y={-36} size={[88, 30]} />
        </node>
      </Row>
    </Sliced>
    <Button
      name="btnad"
      kind="green"
      size={[162, 64]}
      x={-74}
      y={-100}
      click={{ handler: 'adGet', target: 'box' }}
    >
      <Row gap={4} y={3}>
        <Picture image="img/ui/icon_ads" size={[36, 36]} />
        <Caption name="videosLeft" fontSize={24} />
      </Row>
    </Button>
    <Button name="btnzsj" size={[138, 64]} x={82} y={-100} click={{ handler: 'costOnclick', target: 'box' }}>
      <Row gap={6} y={3}>
        <Picture name="priceIcon" size={[42, 42]} />
        <Caption name="coinUnlockCount" fontSize={30} />
      </Row>
    </Button>
  </node>
);

export default (
  <node name="M20_PrePare_Shop" size={SCREEN}>
    <M20_PrePare_Shop />
    <PageGround color="#2f8f86" />
    <PageRoom>
      <PageList name="goods" size={[720, 1074]} column={20} top={8}>
        <ShopSection
          name="daily"
          text="每日商店"
          part={<M20_ShopPartItem_daily />}
          middle={
            <node name="middle" size={[WIDTH, 56]}>
              <node name="tickRow" x={-190}>
                <Picture image="img/icon/a2001" size={[40, 40]} x={-100} />
                <Caption name="refreshTick" text="00:00:00" fontSize={30} size={[160, 40]} digits />
              </node>
              <node name="refreshRow" x={140}>
                <Caption name="refreshCount" fontSize={22} x={-76} size={[190, 34]} />
                <Button
                  name="btnrefrsh"
                  kind="blue"
                  text="刷新"
                  fontSize={28}
                  size={[170, 60]}
                  x={112}
                  after="video"
                  viewScene="ShopAdRefresh"
                  click={{ handler: 'refresh', target: 'daily' }}
                />
              </node>
            </node>
          }
        >
          <Offer name="dailyOffer" />
        </ShopSection>
        <ShopSection name="forMoney" text="免广告券" part={<M20_ShopPartItem_adcoupon />}>
          <Offer name="couponOffer" />
        </ShopSection>
        <ShopSection
          name="boxes"
          text="宝箱"
          part={<M20_ShopPartItem_box />}
          middle={
            <node name="middle" size={[WIDTH, 46]}>
              <Caption name="lv" text="LV.1" fontSize={30} x={-280} size={[110, 44]} />
              <Bar name="boxbar" size={[440, 40]} x={0}>
                <Caption name="experience" fontSize={24} y={1} size={[400, 34]} />
              </Bar>
              <IconButton
                name="btninfo"
                image="img/kit/info"
                x={280}
                click={{ handler: 'showContents', target: 'boxes' }}
              />
            </node>
          }
        >
          <Box />
        </ShopSection>
        <ShopSection name="coins" text="金币" part={<M20_ShopPartItem_coin />}>
          <Offer name="coinOffer" />
        </ShopSection>
      </PageList>
      <Awning />
    </PageRoom>
  </node>
);
