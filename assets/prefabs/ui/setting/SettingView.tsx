/*
 * Lays out the settings popup: three rows for music, effects and vibration, then the exit and
 * replay buttons, with the restore button and player ID below the panel. The file uses two kinds
 * of button. The kit's Button draws a complete button, while the engine's Button, imported as
 * ButtonComponent, only makes the existing playerId node respond to taps.
 */
import { Button as ButtonComponent, Label, LabelOutline, Layout, LayoutType, ResizeMode } from '#engine';
import type { Children } from '#engine/prefab/jsx-runtime';
import { PlayerIdLabel } from '#game/module/setting/PlayerIdLabel';
import { SettingView } from '#game/module/setting/SettingView';
import { Button, Caption, CloseButton, Panel, Picture, Popup, RaisedPanel, Switch, VolumeSlider } from '#kit';

/**
 * Two of these buttons and the 30 spacing add up to 546 (258 + 30 + 258), the same width as the
 * setting rows above them.
 */
const BUTTON_SIZE = [258, 104] as const;

interface SettingRowProps {
  icon: string;
  y: number;
  children: Children;
}

/**
 * Puts the icon at the left and leaves the control to the caller. Rows are 108 high and placed 120
 * apart, which leaves gaps of 12.
 */
const SettingRow = ({ icon, y, children }: SettingRowProps) => (
  <RaisedPanel size={[546, 108]} y={y}>
    <Picture image={icon} x={-205} y={3} />
    {children}
  </RaisedPanel>
);

/**
 * The panel's lower edge is at y = -310, so the nodes at -360 and -440 must stay outside the panel
 * element to appear below it.
 */
export default (
  <Popup name="SettingView" view={<SettingView />}>
    <Panel title="设置" size={[640, 620]}>
      <SettingRow icon="img/kit/music" y={180}>
        <VolumeSlider name="music" x={60} y={3} />
      </SettingRow>
      <SettingRow icon="img/kit/sound" y={60}>
        <VolumeSlider name="effects" x={60} y={3} />
      </SettingRow>
      <SettingRow icon="img/kit/vibrate" y={-60}>
        <Switch name="shake" x={60} y={3} check={{ handler: 'onShake' }} />
      </SettingRow>
      <node size={[546, 104]} y={-200}>
        <Layout type={LayoutType.HORIZONTAL} resizeMode={ResizeMode.FIT_CHILDREN} spacingX={30} />
        <Button
          name="btnhome"
          kind="blue"
          text="退出"
          size={BUTTON_SIZE}
          click={{ handler: 'onClickHome' }}
        />
        <Button name="Replay" kind="blue" size={BUTTON_SIZE} click={{ handler: 'onClickReplay' }}>
          <Caption text="再次挑战" fontSize={32} y={22} size={[220, 44]} />
          <Picture image="img/icon/c1" size={[40, 40]} x={-26} y={-20} />
          <Caption name="cost" text="-2" fontSize={28} x={18} y={-20} />
        </Button>
      </node>
      <CloseButton x={296} y={280} />
    </Panel>
    <Button
      name="IOSRecoveryBuy"
      kind="green"
      text="恢复购买"
      y={-440}
      click={{ handler: 'onClickRestore' }}
    />
    <node name="nodeArr0" y={-360}>
      <node name="playerId" size={[300, 50]}>
        <Label string="ID:" fontSize={28} bold />
        <LabelOutline width={3} />
        <PlayerIdLabel />
        <ButtonComponent clickEvents={[{ handler: 'onTap', target: 'playerId' }]} />
      </node>
    </node>
  </Popup>
);
