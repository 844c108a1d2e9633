/*
 * Builds a test panel for changing game values, with three empty button grids at the top and three
 * tabbed pages below. Two pages are scrolling lists of items, and the third has number fields,
 * stat multipliers and a button that clears data. Most buttons go through one onBtn handler, which
 * tells them apart by a data string, so those strings must match what the handler expects.
 */
import { Button as Tap } from '#engine';
import type { NodeFields } from '#engine/prefab/sourceFields';
import { TestView } from '#game/module/test/TestView';
import {
  Button,
  Caption,
  CloseButton,
  PageTabs,
  Panel,
  PanelText,
  Popup,
  ScrollGrid,
  SlicedPicture,
  TextField,
  WrappingGrid,
} from '#kit';

/**
 * The order follows the node names pages0, pages1 and pages2. The third tab is the one selected at
 * first.
 */
const PAGE_TITLES = ['宝石', '装备', '关卡资源'];
/**
 * All pages have the same size and position, so they lie on top of each other.
 */
const PAGE_SIZE = [680, 560] as const;
const SMALL_BUTTON_SIZE = [110, 60] as const;

/** Text fields for numbers, each with a button that applies the number. */
const NUMBER_INPUTS = [
  { name: 'coins', text: '金币', data: 'getCoinN' },
  { name: 'SkillID', text: '技能', data: 'setSkill' },
  { name: 'BuffID', text: 'Buff', data: 'setBuff' },
  { name: 'RoundID', text: '波数', data: 'setRound' },
  { name: 'LevelID', text: '关卡', data: 'setLevel' },
];
/**
 * Each name is the stem of several others: hp gives the node hp_value and the data strings
 * hp_minus, hp_plus and hp_save. The value is a multiplier and starts at 1.
 */
const MONSTER_STAT_INPUTS = [
  { name: 'hp', text: '生命' },
  { name: 'atk', text: '攻击' },
];

/**
 * The remaining fields are spread last, so a caller can set the position and name, and would also
 * override the size if it passed one.
 */
const TestButton = ({ text, data, ...node }: NodeFields & { text: string; data: string }) => (
  <Button text={text} fontSize={24} size={SMALL_BUTTON_SIZE} click={{ handler: 'onBtn', data }} {...node} />
);

/**
 * Number fields fill two columns: index 3 goes to x = 170, y = 160, and index 4 to x = -170, y =
 * 80. A sixth would still fit beside the fifth, but a seventh would land at y = 0 and overlap the
 * first multiplier row at -10.
 */
export default (
  <Popup name="TestView" view={<TestView />}>
    <Panel size={[740, 1240]}>
      <node size={[300, 60]} y={580}>
        <Tap clickEvents={[{ handler: 'onTitleClick' }]} />
        <PanelText text="修改器" fontSize={36} />
      </node>
      <Button
        kind="blue"
        text="背景不动"
        fontSize={22}
        size={[140, 56]}
        x={-270}
        y={580}
        click={{ handler: 'onNoBgMoving' }}
      />
      <SlicedPicture name="btn" image="img/kit/btn_blue" size={[166, 62]} active={false}>
        <Caption name="label" fontSize={22} y={3} size={[150, 40]} />
      </SlicedPicture>
      <WrappingGrid name="layout_999" gap={8} size={[700, 130]} anchor={[0.5, 1]} y={540} />
      <WrappingGrid name="layout_0" gap={8} size={[700, 200]} anchor={[0.5, 1]} y={396} />
      <WrappingGrid name="layout_mode" gap={8} size={[700, 70]} anchor={[0.5, 1]} y={180} />
      <PageTabs tabTitles={PAGE_TITLES} handler="onClickToggle" selectedIndex={2} y={70} />
      {[0, 1].map((i) => (
        <node name={`pages${i}`} size={PAGE_SIZE} y={-260}>
          <ScrollGrid name={`lists${i}`} cell="ui/test/TestItem" gap={[0, 8]} size={PAGE_SIZE} />
        </node>
      ))}
      <node name="pages2" size={PAGE_SIZE} y={-260}>
        {NUMBER_INPUTS.map(({ name, text, data }, i) => (
          <node size={[330, 70]} x={i % 2 ? 170 : -170} y={240 - 80 * Math.floor(i / 2)}>
            <PanelText text={text} fontSize={24} x={-130} />
            <TextField name={name} placeholder="0" size={[130, 60]} x={-25} />
            <TestButton text="确 认" data={data} x={105} />
          </node>
        ))}
        {MONSTER_STAT_INPUTS.map(({ name, text }, i) => (
          <node size={[660, 70]} y={-10 - 80 * i}>
            <PanelText text={text} fontSize={24} x={-290} />
            <TestButton name={`${name}_minus`} text="-" data={`${name}_minus`} x={-180} />
            <PanelText name={`${name}_value`} text="1" fontSize={28} x={-80} />
            <PanelText text="倍" fontSize={24} x={-40} />
            <TestButton text="+" data={`${name}_plus`} x={50} />
            <TestButton text="确 认" data={`${name}_save`} x={240} />
          </node>
        ))}
        <Button
          kind="red"
          text="清除数据"
          size={[220, 72]}
          y={-210}
          click={{ handler: 'onBtn', data: 'cleanData' }}
        />
      </node>
      <CloseButton x={350} y={556} />
    </Panel>
  </Popup>
);
