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
  Heading,
  Note,
  PageGround,
  PageRoom,
  Picture,
  SCREEN,
  Scroll,
  Section,
  Sliced,
} from '#kit';

const GAP = 14;
/** Four cards side by side. */
const ROW = 4 * CARD[0] + 3 * GAP;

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
      <Scroll name="bottom" size={[720, 548]} column={20} parts={<Widget top={526} bottom={0} />}>
        <Section text="已解锁" cellsName="unlockBox" gap={GAP} size={[ROW, 300]}>
          <Owned name="ownedCard" />
        </Section>
        <Section text="待解锁" cellsName="notUnlockBox" gap={GAP} size={[ROW, 300]}>
          <EquipCard name="lockedCard" part={<M20EquipitemBlock />}>
            <Tap clickEvents={[{ handler: 'showInfo', target: 'lockedCard' }]} zoomScale={0.95} />
            <Picture image="img/kit/lock" size={[38, 42]} y={-35} />
            <Note name="lockinfo" fontSize={20} y={-67} size={[132, 28]} />
          </EquipCard>
        </Section>
      </Scroll>
      <Sliced name="usingnode" image="img/kit/panel" size={[736, 526]}>
        <Widget top={-4} />
        <Heading text="上阵装备" textName="fittedTitle" size={[ROW, 50]} y={215}>
          <Caption name="fittedCount" text="8/8" fontSize={28} x={256} y={3} />
        </Heading>
        <node name="bgBox" size={[ROW, 2 * CARD[1] + GAP]} y={-26}>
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
          y={CARD[1] + GAP / 2 - 26}
        >
          <Owned name="fittedCard" />
        </Cells>
      </Sliced>
    </PageRoom>
  </node>
);
