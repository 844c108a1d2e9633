import { Layout, LayoutType, ResizeMode } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { M20_BoxPartItem } from '#game/module/lobby/boxes/M20_BoxPartItem';
import { M20_ShopPartItem_box } from '#game/module/lobby/boxes/M20_ShopPartItem_box';
import { M20_ShopPartItem_adcoupon, M20_ShopPartItem_coin } from '#game/module/lobby/shop/currencySections';
import { M20_PartItem } from '#game/module/lobby/shop/M20_PartItem';
import { M20_PrePare_Shop } from '#game/module/lobby/shop/M20_PrePare_Shop';
import { M20_ShopPartItem_daily } from '#game/module/lobby/shop/M20_ShopPartItem_daily';
import {
  Awning,
  Button,
  Caption,
  ColoredProgressBar,
  GoodsIcon,
  IconButton,
  LobbyPageBody,
  LobbyPageScrollArea,
  PANEL_TEXT_COLOR,
  PageBackground,
  PageHeading,
  PanelText,
  Picture,
  RaisedPanel,
  RichCaption,
  Row,
  SCREEN_SIZE,
  SlicedPicture,
  WrappingGrid,
} from '#kit';

const OFFER_SIZE = [214, 252] as const;
const OFFER_GAP = 16;
const SECTION_WIDTH = 3 * OFFER_SIZE[0] + 2 * OFFER_GAP;
/** Size of a chest's card. Two cards fit side by side. Even on the smallest screen, the cards end above the tabs. */
const CHEST_CARD_SIZE = [(SECTION_WIDTH - OFFER_GAP) / 2, 284] as const;

interface ShopSectionProps {
  name: string;
  text: string;
  /** The component that fills the section. */
  component: Children;
  /** Additional elements between the heading and the offers. */
  subheader?: Children;
  children: Children;
}

const ShopSection = ({ name, text, component, subheader, children }: ShopSectionProps) => (
  <node name={name} size={[SECTION_WIDTH, 400]}>
    {component}
    <Layout type={LayoutType.VERTICAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingY={10} />
    <PageHeading text={text} textNodeName="title" size={[SECTION_WIDTH, 50]} />
    {subheader}
    <WrappingGrid name="list" gap={OFFER_GAP} size={[SECTION_WIDTH, 260]}>
      {children}
    </WrappingGrid>
  </node>
);

/** An offer in the shop, with the price on its button. */
const ShopOffer = ({ name }: { name: string }) => (
  <node name={name} size={OFFER_SIZE}>
    <M20_PartItem />
    <Picture name="bg" image="img/icon/shopbg" size={OFFER_SIZE} />
    <PanelText name="goodname" fontSize={24} y={101} size={[190, 32]} />
    <GoodsIcon name="goodnode" y={27} scale={1.05} />
    <RichCaption name="gooddesc" color={PANEL_TEXT_COLOR} fontSize={24} y={-46} />
    <Button name="contentClick" size={[192, 60]} y={-88} click={{ handler: 'costOnclick', target: name }}>
      <Row gap={4} y={3}>
        <Picture name="typeicon" size={[40, 40]} />
        <Caption name="goodcost" fontSize={26} />
      </Row>
    </Button>
    {/* The discount is next to the count, where it covers neither the picture nor the price. */}
    <SlicedPicture name="discountnode" image="img/kit/btn_red" size={[74, 38]} x={66} y={-41}>
      <Caption name="discount" fontSize={20} y={3} size={[62, 28]} />
    </SlicedPicture>
  </node>
);

/**
 * A chest that the player can get by watching an ad or paying with diamonds. Tapping its picture opens a bubble that
 * shows its contents.
 */
const Box = () => (
  <node name="box" size={CHEST_CARD_SIZE}>
    <M20_BoxPartItem />
    <RaisedPanel name="card" size={CHEST_CARD_SIZE} />
    <Picture image="img/kit/glow" size={[290, 230]} y={18} />
    <PanelText name="goodname" fontSize={28} y={117} size={[290, 36]} />
    <IconButton name="picture" size={[184, 166]} y={16} click={{ handler: 'showreward', target: 'box' }} />
    <SlicedPicture
      name="rewardnode"
      image="img/kit/toast"
      size={[300, 130]}
      y={16}
      scale={[1, 0]}
      opacity={0}
    >
      <Row name="contents" gap={0}>
        <node size={[92, 110]}>
          <Picture name="icon" size={[70, 70]} y={14} />
          <Caption name="num" fontSize={24} y={-36} size={[88, 30]} />
        </node>
      </Row>
    </SlicedPicture>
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
  <node name="M20_PrePare_Shop" size={SCREEN_SIZE}>
    <M20_PrePare_Shop />
    <PageBackground color="#2f8f86" />
    <LobbyPageBody>
      <LobbyPageScrollArea name="goods" size={[720, 1074]} columnGap={20} top={8}>
        <ShopSection
          name="daily"
          text="每日商店"
          component={<M20_ShopPartItem_daily />}
          subheader={
            <node name="middle" size={[SECTION_WIDTH, 56]}>
              <node name="tickRow" x={-190}>
                <Picture image="img/icon/a2001" size={[40, 40]} x={-100} />
                <Caption name="refreshTick" text="00:00:00" fontSize={30} size={[160, 40]} useDigitImages />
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
                  requiredAction="video"
                  viewScene="ShopAdRefresh"
                  click={{ handler: 'refresh', target: 'daily' }}
                />
              </node>
            </node>
          }
        >
          <ShopOffer name="dailyOffer" />
        </ShopSection>
        <ShopSection name="forMoney" text="免广告券" component={<M20_ShopPartItem_adcoupon />}>
          <ShopOffer name="couponOffer" />
        </ShopSection>
        <ShopSection
          name="boxes"
          text="宝箱"
          component={<M20_ShopPartItem_box />}
          subheader={
            <node name="middle" size={[SECTION_WIDTH, 46]}>
              <Caption name="lv" text="LV.1" fontSize={30} x={-280} size={[110, 44]} />
              <ColoredProgressBar name="boxbar" size={[440, 40]} x={0}>
                <Caption name="experience" fontSize={24} y={1} size={[400, 34]} />
              </ColoredProgressBar>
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
        <ShopSection name="coins" text="金币" component={<M20_ShopPartItem_coin />}>
          <ShopOffer name="coinOffer" />
        </ShopSection>
      </LobbyPageScrollArea>
      <Awning />
    </LobbyPageBody>
  </node>
);
