import { ToggleContainer, Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { GAME_MODES, getModesByMenuPlacement } from '#game/config/modes';
import { GameSeting } from '#game/GameSeting';
import { KnifeLadder } from '#game/module/moreGames/KnifeLadder';
import { KnifeOpponentItem } from '#game/module/moreGames/KnifeOpponentItem';
import { MoreGamesView } from '#game/module/moreGames/MoreGamesView';
import {
  Button,
  Caption,
  CloseButton,
  Column,
  PageBackground,
  PanelText,
  Picture,
  RaisedPanel,
  RichCaption,
  SCREEN_SIZE,
  ScrollArea,
  ScrollGrid,
  SlicedPicture,
  Tab,
  TitleBar,
} from '#kit';

const PAGE_SIZE = [530, 1040] as const;
const MODE_LIST_SIZE = [186, 976] as const;
const LEVEL_CARD_SIZE = [440, 180] as const;

const createArrowColumn = (picture: string, name: string, x: number) => (
  <node name={name} size={[80, 240]} x={x} opacity={0}>
    {[80, 0, -80].map((y) => (
      <Picture image={picture} size={[64, 64]} y={y} />
    ))}
  </node>
);

export default (
  <node name="MoreGamesView" size={SCREEN_SIZE}>
    <MoreGamesView UItype={GameSeting.TweenType.Not} />
    <PageBackground color="#8a4fc0" />
    <node name="page" size={[750, 1180]}>
      <Widget top={20} bottom={20} />
      <ScreenMatch />
      <node name="top" size={[750, 110]}>
        <Widget top={0} />
        <TitleBar text="玩法合集" size={[380, 92]} x={-80} />
        <SlicedPicture name="DiffSelect" image="img/kit/well" size={[230, 70]} x={240} active={false}>
          <RichCaption name="diffText" fontSize={24} y={3} />
        </SlicedPicture>
        <CloseButton x={-330} />
      </node>
      <SlicedPicture image="img/kit/well" size={MODE_LIST_SIZE} x={-276}>
        <Widget top={124} />
        <ScrollArea name="modes" size={[MODE_LIST_SIZE[0], MODE_LIST_SIZE[1] - 12]} columnGap={0}>
          {/*
           * Space for the selected tab, which is raised above the others. With more space, the tabs wouldn't fit, and the
           * list would scroll if a thumb slips during a tap.
           */}
          <node size={[1, 16]} />
          <Column gap={20}>
            <ToggleContainer />
            {getModesByMenuPlacement('tab').map((mode, i) => (
              <Tab
                name={`tabs${i}`}
                text={GAME_MODES[mode]!.name!}
                icon={GAME_MODES[mode]!.icon!}
                size={[164, 116]}
                selected={i === 1}
                check={{ handler: 'onTab', data: String(mode) }}
              />
            ))}
          </Column>
          <node size={[1, 16]} />
        </ScrollArea>
      </SlicedPicture>
      <Button
        kind="blue"
        text="更多玩法"
        fontSize={28}
        size={[186, 72]}
        x={-276}
        click={{ handler: 'openFurther' }}
      >
        <Widget top={1108} />
      </Button>
      <ScrollGrid
        name="grid"
        cell="ui/setting/MoreGamesMiniItem"
        cellsPerLine={2}
        gap={[10, 14]}
        size={PAGE_SIZE}
        x={102}
        extraComponents={<Widget top={130} bottom={0} />}
      />
      <node name="knife" size={PAGE_SIZE} x={102} active={false}>
        <Widget top={130} bottom={0} />
        <KnifeLadder />
        <ScrollArea name="scroll" size={PAGE_SIZE} extraComponents={<Widget top={0} bottom={0} />}>
          <RaisedPanel name="rung" size={LEVEL_CARD_SIZE} x={PAGE_SIZE[0] / 2}>
            <KnifeOpponentItem />
            <Picture name="icon" size={[120, 120]} x={-140} y={3} />
            <PanelText name="title" fontSize={32} x={60} y={28} size={[230, 44]} />
            <PanelText name="level" fontSize={26} x={60} y={-26} size={[230, 36]} />
            <Picture name="beaten" image="img/kit/passed" x={172} scale={0.8} active={false} />
          </RaisedPanel>
        </ScrollArea>
        <RaisedPanel name="player" size={[500, 290]}>
          <Widget bottom={20} />
          <Picture
            name="badge"
            image="img/ModeTKnife/icon_sjxyx"
            size={[110, 110]}
            x={170}
            y={60}
            active={false}
          />
          <Picture image="img/ModeTKnife/icon_zhujue" size={[130, 130]} x={-176} y={66} />
          <PanelText name="playerLevel" fontSize={34} x={10} y={60} size={[220, 46]} />
          <Caption name="lockTips" fontSize={24} y={-4} size={[470, 34]} />
          <Button
            name="btn_start"
            text="开始游戏"
            size={[280, 92]}
            y={-82}
            click={{ handler: 'onClickOpenGame', target: 'knife' }}
          />
          <Button
            name="btn_video"
            kind="green"
            requiredAction="video"
            viewScene="ModeUnlock"
            size={[280, 92]}
            y={-82}
            active={false}
            click={{ handler: 'onVideoUnlock', target: 'knife' }}
          >
            <RichCaption name="num" fontSize={32} x={26} y={4} />
          </Button>
        </RaisedPanel>
        {createArrowColumn('img/ModeBackpackHero/icon_shengji', 'up', -220)}
        {createArrowColumn('img/ModeBackpackHero/icon_xiajiang', 'down', 220)}
      </node>
    </node>
  </node>
);
