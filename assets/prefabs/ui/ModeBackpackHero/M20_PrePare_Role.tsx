import { Mask, Skeleton, Button as Tap, ToggleContainer, Widget } from '#engine';
import { M20_PrePare_Role } from '#game/module/ModeBackpackHero/heroes/M20_PrePare_Role';
import { roleItem as RoleItem } from '#game/module/ModeBackpackHero/heroes/roleItem';
import {
  Button,
  CARD,
  Caption,
  CardMenu,
  EquipCard,
  LOCKED,
  PageGround,
  PageList,
  PageRoom,
  Picture,
  SCREEN,
  Section,
  Sliced,
  Tab,
} from '#kit';

const GAP = 14;
/** There are few: their cards are larger than those of gear, three side by side. */
const SCALE = 1.35;
const CELL = [SCALE * CARD[0], SCALE * CARD[1]] as const;
const ROW = 3 * CELL[0] + 2 * GAP;

/** A hero's card; what a tap offers lies over it. */
const Hero = ({ name, shade }: { name: string; shade?: typeof LOCKED }) => (
  <EquipCard
    name={name}
    shade={shade}
    scale={SCALE}
    part={<RoleItem />}
    picture={
      <node name="skel" y={-31} scale={0.34}>
        <Skeleton />
      </node>
    }
  >
    <Tap clickEvents={[{ handler: 'showDropList', target: name }]} zoomScale={0.95} />
    <Picture name="rarityImg" size={[48, 32]} x={-54} y={50} />
    <Picture name="locknode" image="img/kit/lock" size={[38, 42]} x={54} y={48} />
    <CardMenu
      card={name}
      items={[
        { name: 'btninfo', text: '信息', handler: 'showInfo', kind: 'blue' },
        { name: 'btnuse', text: '使用', handler: 'select' },
      ]}
    />
  </EquipCard>
);

export default (
  <node name="M20_PrePare_Role" size={SCREEN}>
    <M20_PrePare_Role />
    <PageGround color="#8d5cc4" />
    <PageRoom>
      <node name="topnode" size={[750, 500]}>
        <Widget top={0} />
        <node name="tabs" y={228}>
          <ToggleContainer />
          <Tab
            name="heroesTab"
            text="角色"
            checked
            size={[170, 62]}
            x={-90}
            check={{ handler: 'toggleChangle', data: 'role' }}
          />
          <Tab text="炮台" size={[170, 62]} x={90} check={{ handler: 'toggleChangle', data: 'tower' }} />
        </node>
        <Sliced image="img/kit/panel_gold" size={[736, 416]} y={-14}>
          <Sliced image="img/kit/question" size={[696, 370]} y={2} />
          <node size={[680, 348]}>
            <Mask />
            <Picture image="img/kit/rays" size={[860, 860]} />
          </node>
        </Sliced>
        <Picture image="img/fight/shadow" size={[220, 60]} y={-136} />
        <node name="bones" y={-142} scale={1.08}>
          <Skeleton />
        </node>
        <Sliced image="img/kit/title_blue" size={[360, 84]} y={-196}>
          <Caption name="heroName" fontSize={34} outline={4} x={-26} y={5} size={[150, 48]} />
          <Caption text="LV." fontSize={24} x={62} y={3} />
          <Caption name="heroLevel" fontSize={32} x={100} y={5} size={[50, 44]} />
        </Sliced>
        <Button text="升级" size={[170, 84]} x={-270} y={-190} click={{ handler: 'showCurRoleInfo' }} />
        <Button
          kind="blue"
          text="支援"
          size={[170, 84]}
          x={270}
          y={-190}
          click={{ handler: 'showHelpRoleInfo' }}
        />
      </node>
      <PageList name="rolecontent" size={[720, 560]} column={14} top={512}>
        <Section
          name="unlocknode"
          text="已解锁"
          cellsName="unlockedHeroes"
          gap={GAP}
          cell={CELL}
          size={[ROW, 300]}
        >
          <Hero name="unlockedHero" />
        </Section>
        <Section
          name="locknode"
          text="待解锁"
          cellsName="lockedHeroes"
          gap={GAP}
          cell={CELL}
          size={[ROW, 300]}
        >
          <Hero name="lockedHero" shade={LOCKED} />
        </Section>
      </PageList>
    </PageRoom>
  </node>
);
