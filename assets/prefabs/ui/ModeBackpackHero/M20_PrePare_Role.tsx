import { Mask, Skeleton, Button as Tap, ToggleContainer, Widget } from '#engine';
import { M20_PrePare_Role } from '#game/module/lobby/heroes/M20_PrePare_Role';
import { roleItem as RoleItem } from '#game/module/lobby/heroes/roleItem';
import {
  Button,
  Caption,
  CardMenu,
  EQUIPMENT_CARD_SIZE,
  EquipmentCard,
  LOCKED_CARD_TINT,
  LobbyPageBody,
  LobbyPageScrollArea,
  PageBackground,
  PageSection,
  Picture,
  SCREEN_SIZE,
  SlicedPicture,
  Tab,
} from '#kit';

const CARD_GAP = 14;
/**
 * Scale of the hero cards. They are larger than equipment cards, because there are only a few heroes. Three cards fit
 * side by side.
 */
const HERO_CARD_SCALE = 1.35;
const HERO_CARD_SIZE = [
  HERO_CARD_SCALE * EQUIPMENT_CARD_SIZE[0],
  HERO_CARD_SCALE * EQUIPMENT_CARD_SIZE[1],
] as const;
const CARD_ROW_WIDTH = 3 * HERO_CARD_SIZE[0] + 2 * CARD_GAP;

/** A hero's card. Tapping it opens a menu that covers the card. */
const HeroCard = ({ name, shade }: { name: string; shade?: typeof LOCKED_CARD_TINT }) => (
  <EquipmentCard
    name={name}
    backgroundTint={shade}
    scale={HERO_CARD_SCALE}
    component={<RoleItem />}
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
      clickHandlerNodeName={name}
      items={[
        { name: 'btninfo', text: '信息', handler: 'showInfo', kind: 'blue' },
        { name: 'btnuse', text: '使用', handler: 'select' },
      ]}
    />
  </EquipmentCard>
);

export default (
  <node name="M20_PrePare_Role" size={SCREEN_SIZE}>
    <M20_PrePare_Role />
    <PageBackground color="#8d5cc4" />
    <LobbyPageBody>
      <node name="topnode" size={[750, 500]}>
        <Widget top={0} />
        <node name="tabs" y={228}>
          <ToggleContainer />
          <Tab
            name="heroesTab"
            text="角色"
            selected
            size={[170, 62]}
            x={-90}
            check={{ handler: 'toggleChangle', data: 'role' }}
          />
          <Tab text="炮台" size={[170, 62]} x={90} check={{ handler: 'toggleChangle', data: 'tower' }} />
        </node>
        <SlicedPicture image="img/kit/panel_gold" size={[736, 416]} y={-14}>
          <SlicedPicture image="img/kit/question" size={[696, 370]} y={2} />
          <node size={[680, 348]}>
            <Mask />
            <Picture image="img/kit/rays" size={[860, 860]} />
          </node>
        </SlicedPicture>
        <Picture image="img/fight/shadow" size={[220, 60]} y={-136} />
        <node name="bones" y={-142} scale={1.08}>
          <Skeleton />
        </node>
        <SlicedPicture image="img/kit/title_blue" size={[360, 84]} y={-196}>
          <Caption name="heroName" fontSize={34} outlineWidth={4} x={-26} y={5} size={[150, 48]} />
          <Caption text="LV." fontSize={24} x={62} y={3} />
          <Caption name="heroLevel" fontSize={32} x={100} y={5} size={[50, 44]} />
        </SlicedPicture>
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
      <LobbyPageScrollArea name="rolecontent" size={[720, 560]} columnGap={14} top={512}>
        <PageSection
          name="unlocknode"
          text="已解锁"
          cellsNodeName="unlockedHeroes"
          gap={CARD_GAP}
          cell={HERO_CARD_SIZE}
          size={[CARD_ROW_WIDTH, 300]}
        >
          <HeroCard name="unlockedHero" />
        </PageSection>
        <PageSection
          name="locknode"
          text="待解锁"
          cellsNodeName="lockedHeroes"
          gap={CARD_GAP}
          cell={HERO_CARD_SIZE}
          size={[CARD_ROW_WIDTH, 300]}
        >
          <HeroCard name="lockedHero" shade={LOCKED_CARD_TINT} />
        </PageSection>
      </LobbyPageScrollArea>
    </LobbyPageBody>
  </node>
);
