import { Button, Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { RBadge } from '#game/module/badge/RBadge';
import { RBadgePoint } from '#game/module/badge/RBadgePoint';
import { GoodsUIItem } from '#game/module/item/GoodsUIItem';
import { EnergyStamp } from '#game/module/lobby/energy/EnergyStamp';
import { M20_PrePare_MenuView } from '#game/module/lobby/M20_PrePare_MenuView';
import { StorageID } from '#game/StorageID';
import { CurrencyCounter, Picture, RedDot, SCREEN_SIZE, Tab, Tabs } from '#kit';

const CURRENCY_COUNTERS = [
  {
    id: 1,
    icon: 'img/icon/c1',
    plus: { handler: 'openView', data: 'ui/ModeBackpackHero/M20_Pop_GetEnergy', target: 'energy' },
  },
  { id: 2, icon: 'img/icon/c2', plus: { handler: 'onBtn', data: 'getCoin' } },
  { id: 11, icon: 'img/icon/c11', plus: { handler: 'onBtn', data: 'getDiamond' } },
  { id: 17, icon: 'img/lobby/icon_adcard' },
];

const LOBBY_TABS = [
  { key: 'Shop', text: '商店', icon: 'img/kit/tab_shop' },
  { key: 'Role', text: '角色', icon: 'img/kit/tab_role', locked: true },
  { key: 'Fight', text: '战斗', icon: 'img/kit/tab_fight', selected: true },
  { key: 'Equip', text: '装备', icon: 'img/kit/tab_equip' },
  { key: 'Activity', text: '挑战', icon: 'img/kit/tab_activity' },
] as const;

const DEBUG_COMMANDS = ['TTTTTTTTTTs', 'gm_add_resources', 'gm_clean_data'];

export default (
  <node name="M20_PrePare_MenuView" size={SCREEN_SIZE}>
    <M20_PrePare_MenuView toggleContainer="tabs" />
    <node name="viewnode" size={SCREEN_SIZE}>
      <Widget left={0} right={0} top={0} bottom={0} />
    </node>
    {/* A short fade between two pages. Its colour is about as bright as the pages. */}
    <Picture
      name="tweenbg"
      image="img/kit/white"
      color="#6f58c9"
      size={SCREEN_SIZE}
      opacity={0}
      active={false}
    >
      <Widget left={0} right={0} top={0} bottom={0} />
    </Picture>

    <node name="top" size={[750, 90]}>
      <Widget top={6} horizontalCenter={0} />
      <ScreenMatch />
      {CURRENCY_COUNTERS.map(({ id, icon, plus }, i) => (
        <CurrencyCounter
          name={id === 1 ? 'energy' : `counter${id}`}
          icon={icon}
          size={[158, 46]}
          x={187 * (i - 1.5) + 8}
          y={14}
          onPlusButtonClick={plus}
          timerNodeName={id === 1 ? 'label' : undefined}
        >
          <GoodsUIItem Ename={String(id)} KnapsackName={StorageID.VIruRiza} />
          {id === 1 && <EnergyStamp />}
        </CurrencyCounter>
      ))}
      <node name="testers" size={[750, 40]} y={-60}>
        {DEBUG_COMMANDS.map((data, i) => (
          <node size={[60, 40]} x={300 * (i - 1)}>
            <Button clickEvents={[{ handler: 'onBtn', data }]} />
          </node>
        ))}
      </node>
    </node>

    <Tabs parts={<Widget left={0} right={0} bottom={0} />}>
      {LOBBY_TABS.map(({ key, ...tab }, i) => (
        <Tab size={[150, 130]} check={{ handler: 'menuCheck', data: key }} {...tab}>
          <RedDot name={`menunodes${i}`} x={50} y={44} opacity={0}>
            <RBadgePoint myKey={RBadge.Key[key]} />
          </RedDot>
        </Tab>
      ))}
    </Tabs>
  </node>
);
