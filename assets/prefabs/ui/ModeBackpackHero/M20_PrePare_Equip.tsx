import { Button as Tap, Widget } from '#engine';
import { M20_PrePare_Equip } from '#game/module/lobby/equipment/M20_PrePare_Equip';
import { M20EquipitemBlock } from '#game/module/lobby/equipment/M20EquipitemBlock';
import { M20EquipitemList } from '#game/module/lobby/equipment/M20EquipitemList';
import {
  Caption,
  CardMenu,
  EQUIPMENT_CARD_SIZE,
  EquipmentCard,
  LOCKED_CARD_TINT,
  LobbyPageBody,
  LobbyPageScrollArea,
  PageBackground,
  PageSection,
  PanelText,
  Picture,
  SCREEN_SIZE,
  SlicedPicture,
  TitleBar,
  WrappingGrid,
} from '#kit';

const CARD_GAP = 12;
/** Width of four cards side by side. */
const CARD_ROW_WIDTH = 4 * EQUIPMENT_CARD_SIZE[0] + 3 * CARD_GAP;
/** Height of the panel with the equipped cards, which consists of two rows below a ribbon. */
const EQUIPPED_CARDS_PANEL_HEIGHT = 2 * EQUIPMENT_CARD_SIZE[1] + CARD_GAP + 92;
/**
 * Y coordinate of the centre of the equipped cards. It is below the middle of the panel, because a ribbon covers the
 * upper part.
 */
const EQUIPPED_CARDS_Y = -17;

/** A card that the player owns. Tapping it opens a menu that covers the card. */
const OwnedEquipmentCard = ({ name }: { name: string }) => (
  <EquipmentCard name={name} component={<M20EquipitemList />}>
    <Tap clickEvents={[{ handler: 'onClick', target: name }]} zoomScale={0.95} />
    <CardMenu
      clickHandlerNodeName={name}
      items={[
        { name: 'btninfo', text: '信息', handler: 'showInfo', kind: 'blue' },
        { name: 'btnuse', text: '使用', handler: 'select' },
        { name: 'btndel', text: '移除', handler: 'delete', kind: 'red' },
      ]}
    />
  </EquipmentCard>
);

export default (
  <node name="M20_PrePare_Equip" size={SCREEN_SIZE}>
    <M20_PrePare_Equip />
    <PageBackground color="#5a63b8" />
    <LobbyPageBody>
      <LobbyPageScrollArea
        name="bottom"
        size={[720, 548]}
        columnGap={14}
        top={EQUIPPED_CARDS_PANEL_HEIGHT + 12}
      >
        <PageSection text="已解锁" cellsNodeName="unlockBox" gap={CARD_GAP} size={[CARD_ROW_WIDTH, 300]}>
          <OwnedEquipmentCard name="ownedCard" />
        </PageSection>
        <PageSection text="待解锁" cellsNodeName="notUnlockBox" gap={CARD_GAP} size={[CARD_ROW_WIDTH, 300]}>
          <EquipmentCard
            name="lockedCard"
            component={<M20EquipitemBlock />}
            backgroundTint={LOCKED_CARD_TINT}
          >
            <Tap clickEvents={[{ handler: 'showInfo', target: 'lockedCard' }]} zoomScale={0.95} />
            <SlicedPicture image="img/kit/price" size={[150, 62]} y={-65} />
            <Caption name="lockinfo" fontSize={20} outlineWidth={2} y={-65} size={[148, 56]} />
            <Picture image="img/kit/lock" size={[38, 42]} x={52} y={-20} />
          </EquipmentCard>
        </PageSection>
      </LobbyPageScrollArea>
      <SlicedPicture name="usingnode" image="img/kit/panel_gold" size={[736, EQUIPPED_CARDS_PANEL_HEIGHT]}>
        <Widget top={0} />
        <TitleBar
          text="上阵装备"
          titleNodeName="fittedTitle"
          size={[420, 88]}
          y={EQUIPPED_CARDS_PANEL_HEIGHT / 2 - 4}
        />
        <PanelText
          name="fittedCount"
          text="8/8"
          fontSize={28}
          x={294}
          y={EQUIPPED_CARDS_PANEL_HEIGHT / 2 - 36}
        />
        <node
          name="bgBox"
          size={[CARD_ROW_WIDTH, 2 * EQUIPMENT_CARD_SIZE[1] + CARD_GAP]}
          y={EQUIPPED_CARDS_Y}
        >
          {Array.from({ length: 8 }, (_, i) => (
            <SlicedPicture
              image="img/kit/inner"
              size={EQUIPMENT_CARD_SIZE}
              x={(EQUIPMENT_CARD_SIZE[0] + CARD_GAP) * ((i % 4) - 1.5)}
              y={(EQUIPMENT_CARD_SIZE[1] + CARD_GAP) * (i < 4 ? 0.5 : -0.5)}
            />
          ))}
        </node>
        <WrappingGrid
          name="equipBox"
          gap={CARD_GAP}
          size={[CARD_ROW_WIDTH, 2 * EQUIPMENT_CARD_SIZE[1] + CARD_GAP]}
          anchor={[0.5, 1]}
          y={EQUIPMENT_CARD_SIZE[1] + CARD_GAP / 2 + EQUIPPED_CARDS_Y}
        >
          <OwnedEquipmentCard name="fittedCard" />
        </WrappingGrid>
      </SlicedPicture>
    </LobbyPageBody>
  </node>
);
