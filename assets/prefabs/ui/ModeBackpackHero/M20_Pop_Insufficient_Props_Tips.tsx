import { Align } from '#engine';
import { GameSeting } from '#game/GameSeting';
import { M20_Pop_Insufficient_Props_Tips } from '#game/module/lobby/notices/M20_Pop_Insufficient_Props_Tips';
import {
  Button,
  CloseButton,
  Column,
  MessagePanel,
  PanelText,
  Picture,
  Popup,
  RaisedPanel,
  TitleBar,
} from '#kit';

const COIN_SOURCES = [
  { key: 'shop', text: '商城获取金币', textName: 'shopText', icon: 'img/kit/tab_shop' },
  { key: 'sweep', text: '章节扫荡', textName: 'label', icon: 'img/kit/sweep' },
  { key: 'coin_challenge', text: '屠龙前传', textName: 'label', icon: 'img/kit/tab_activity' },
  { key: 'challenge', text: '神龙之战', textName: 'label', icon: 'img/kit/tab_activity' },
];

export default (
  <Popup
    name="M20_Pop_Insufficient_Props_Tips"
    view={<M20_Pop_Insufficient_Props_Tips UItype={GameSeting.TweenType.Not} />}
  >
    <MessagePanel size={[640, 720]}>
      <TitleBar text="碎片不足" size={[500, 92]}>
        <CloseButton x={300} y={-30} />
      </TitleBar>
      <RaisedPanel size={[560, 150]}>
        <Picture name="frame" image="img/ModeBackpackHero/bg_icon_01" size={[110, 110]} x={-206} y={3}>
          <Picture name="icon" size={[88, 88]} y={3} />
          <Picture
            name="fragmentMark"
            image="img/kit/fragment"
            size={[34, 34]}
            x={-36}
            y={36}
            active={false}
          />
        </Picture>
        <PanelText name="itemName" fontSize={32} align={Align.LEFT} x={56} y={34} size={[380, 40]} />
        <PanelText name="desc" fontSize={24} align={Align.LEFT} x={56} y={-22} size={[380, 70]} />
      </RaisedPanel>
      <Column name="ways" gap={14}>
        {COIN_SOURCES.map(({ key, text, textName, icon }) => (
          <RaisedPanel name={key} size={[560, 110]}>
            <Picture image={icon} size={[76, 76]} x={-220} y={3} />
            <PanelText
              name={textName}
              text={text}
              fontSize={30}
              align={Align.LEFT}
              x={-32}
              y={3}
              size={[260, 44]}
            />
            <Button
              kind="green"
              text="前往"
              size={[140, 72]}
              x={196}
              y={3}
              click={{ handler: 'onBtn', data: key }}
            />
          </RaisedPanel>
        ))}
      </Column>
    </MessagePanel>
  </Popup>
);
