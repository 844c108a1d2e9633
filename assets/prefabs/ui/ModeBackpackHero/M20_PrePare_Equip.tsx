import { Button as Tap, Widget } from '#engine';
import { M20_PrePare_Equip } from '#game/module/ModeBackpackHero/equipment/M20_PrePare_Equip';
import { M20EquipitemBlock } from '#game/module/ModeBackpackHero/equipment/M20EquipitemBlock';
import { M20EquipitemList } from '#game/module/ModeBackpackHero/equipment/M20EquipitemList';
import {
  CARD,
  Caption,
  CardMenu,
  Cells,
  EquipCard,
  LOCKED,
  Note,
  PageGround,
  PageList,
  PageRoom,
  Picture,
  SCREEN,
  Section,
  Sliced,
  TitleBar,
} from '#kit';

const GAP = 12;
/** Four cards side by side. */
const ROW = 4 * CARD[0] + 3 * GAP;
/** The board of those that fight: two rows below its ribbon. */
const BOARD = 2 * CARD[1] + GAP + 92;
/** Where their middle is: the ribbon hangs into the board. */
const FITTED_Y = -17;

/** A card of one's own; what a tap offers lies over it. */
const Owned = ({ name }: { name: string }) => (
  <EquipCard name={name} part={<M20EquipitemList />}>
    <Tap clickEvents={[{ handler: 'onClick', target: name }]} zoomScale={0.95} />
    <CardMenu
      card={name}
      items={[
        { name: 'btninfo', text: '信息', handler: 'showInfo', kind: 'blue' },
        { name: 'btnuse', text: '使用', handler: 'select' },
        { name: 'btndel', text: '移除', handler: 'delete', kind: 'red' },
      ]}
    />
  </EquipCard>
);

export default (
  <node name="M20_PrePare_Equip" size={SCREEN}>
    <M20_PrePare_Equip />
    <PageGround color="#5a63b8" />
    <PageRoom>
      <PageList name="bottom" size={[720, 548]} column={14} top={BOARD + 12}>
        <Section text="已解锁" cellsName="unlockBox" gap={GAP} size={[ROW, 300]}>
          <Owned name="ownedCard" />
        </Section>
        <Section text="待解锁" cellsName="notUnlockBox" gap={GAP} size={[ROW, 300]}>
          <EquipCard name="lockedCard" part={<M20EquipitemBlock />} shade={LOCKED}>
            <Tap clickEvents={[{ handler: 'showInfo', target: 'lockedCard' }]} zoomScale={0.95} />
            <Sliced image="img/kit/price" size={[150, 62]} y={-65} />
            <Caption name="lockinfo" fontSize={20} outline={2} y={-65} size={[148, 56]} />
            <Picture image="img/kit/lock" size={[38, 42]} x={52} y={-20} />
          </EquipCard>
        </Section>
      </PageList>
      <Sliced name="usingnode" image="img/kit/panel_gold" size={[736, BOARD]}>
        <Widget top={0} />
        <TitleBar text="上阵装备" titleName="fittedTitle" size={[420, 88]} y={BOARD / 2 - 4} />
        <Note name="fittedCount" text="8/8" fontSize={28} x={294} y={BOARD / 2 - 36} />
        <node name="bgBox" size={[ROW, 2 * CARD[1] + GAP]} y={FITTED_Y}>
          {Array.from({ length: 8 }, (_, i) => (
            <Sliced
              image="img/kit/inner"
              size={CARD}
              x={(CARD[0] + GAP) * ((i % 4) - 1.5)}
              y={(CARD[1] + GAP) * (i < 4 ? 0.5 : -0.5)}
            />
          ))}
        </node>
        <Cells
          name="equipBox"
          gap={GAP}
          size={[ROW, 2 * CARD[1] + GAP]}
          anchor={[0.5, 1]}
          y={CARD[1] + GAP / 2 + FITTED_Y}
        >
          <Owned name="fittedCard" />
        </Cells>
      </Sliced>
    </PageRoom>
  </node>
);
