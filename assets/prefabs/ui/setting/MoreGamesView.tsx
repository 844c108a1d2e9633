import { ToggleContainer, Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { MODES, modesInHub } from '#game/config/modes';
import { GameSeting } from '#game/GameSeting';
import { KnifeLadder } from '#game/module/moreGames/KnifeLadder';
import { KnifeRung } from '#game/module/moreGames/KnifeRung';
import { MoreGamesView } from '#game/module/moreGames/MoreGamesView';
import {
  Button,
  Caption,
  Card,
  CloseButton,
  Column,
  Grid,
  Note,
  PageGround,
  Picture,
  Rich,
  SCREEN,
  Scroll,
  Sliced,
  Tab,
  TitleBar,
} from '#kit';

const PAGE = [530, 1040] as const;
const MODES_SIZE = [186, 976] as const;
const RUNG = [440, 180] as const;

const arrows = (picture: string, name: string, x: number) => (
  <node name={name} size={[80, 240]} x={x} opacity={0}>
    {[80, 0, -80].map((y) => (
      <Picture image={picture} size={[64, 64]} y={y} />
    ))}
  </node>
);

export default (
  <node name="MoreGamesView" size={SCREEN}>
    <MoreGamesView UItype={GameSeting.TweenType.Not} />
    <PageGround color="#8a4fc0" />
    <node name="page" size={[750, 1180]}>
      <Widget top={20} bottom={20} />
      <ScreenMatch />
      <node name="top" size={[750, 110]}>
        <Widget top={0} />
        <TitleBar text="玩法合集" size={[380, 92]} x={-80} />
        <Sliced name="DiffSelect" image="img/kit/well" size={[230, 70]} x={240} active={false}>
          <Rich name="diffText" fontSize={24} y={3} />
        </Sliced>
        <CloseButton x={-330} />
      </node>
      <Sliced image="img/kit/well" size={MODES_SIZE} x={-276}>
        <Widget top={124} />
        <Scroll name="modes" size={[MODES_SIZE[0], MODES_SIZE[1] - 12]} column={0}>
          {/* The chosen tab rises above its place. */}
          <node size={[1, 20]} />
          <Column gap={20}>
            <ToggleContainer />
            {modesInHub('tab').map((mode, i) => (
              <Tab
                name={`tabs${i}`}
                text={MODES[mode]!.name!}
                icon={MODES[mode]!.icon!}
                size={[164, 116]}
                checked={i === 1}
                check={{ handler: 'onTab', data: String(mode) }}
              />
            ))}
          </Column>
          <node size={[1, 20]} />
        </Scroll>
      </Sliced>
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
      <Grid
        name="grid"
        cell="ui/setting/MoreGamesMiniItem"
        across={2}
        gap={[10, 14]}
        size={PAGE}
        x={102}
        parts={<Widget top={130} bottom={0} />}
      />
      <node name="knife" size={PAGE} x={102} active={false}>
        <Widget top={130} bottom={0} />
        <KnifeLadder />
        <Scroll name="scroll" size={PAGE} parts={<Widget top={0} bottom={0} />}>
          <Card name="rung" size={RUNG} x={PAGE[0] / 2}>
            <KnifeRung />
            <Picture name="icon" size={[120, 120]} x={-140} y={3} />
            <Note name="title" fontSize={32} x={60} y={28} size={[230, 44]} />
            <Note name="level" fontSize={26} x={60} y={-26} size={[230, 36]} />
            <Picture name="beaten" image="img/kit/passed" x={172} scale={0.8} active={false} />
          </Card>
        </Scroll>
        <Card name="player" size={[500, 290]}>
          <Widget bottom={20} />
          <Picture
            name="badge"
            image="img/ModeTKnife/icon_sjxyx"
            size={[110, 110]}
            x={170}
            y={60}
            active={false}
          />
          <Picture image="img/ModeTKnife/icon_zhujue" size={[130, 130]} x={-170} y={50} />
          <Note name="playerLevel" fontSize={34} x={10} y={60} size={[220, 46]} />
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
            after="video"
            viewScene="ModeUnlock"
            size={[280, 92]}
            y={-82}
            active={false}
            click={{ handler: 'onVideoUnlock', target: 'knife' }}
          >
            <Rich name="num" fontSize={32} x={26} y={4} />
          </Button>
        </Card>
        {arrows('img/ModeBackpackHero/icon_shengji', 'up', -220)}
        {arrows('img/ModeBackpackHero/icon_xiajiang', 'down', 220)}
      </node>
    </node>
  </node>
);
