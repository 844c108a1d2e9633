import { Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { M30_FightUIView } from '#game/module/ModeThrowingKnife/view/M30_FightUIView';
import { Bar, Caption, CheckBox, IconButton, LevelOverlay, Picture, Sliced } from '#kit';

/** Somebody beyond the edge of the screen, and how far away he is. */
const marker = (who: string) => (
  <Sliced name={`${who}Marker`} image="img/kit/toast" size={[104, 124]} active={false}>
    <Picture name={`${who}Icon1`} size={[76, 76]} y={16} />
    <Caption name={`${who}Distance`} fontSize={28} y={-40} size={[96, 36]} />
  </Sliced>
);

export default (
  <LevelOverlay name="M30_FightUIView" view={<M30_FightUIView />} hint="向后拉，松手投掷" hintBottom={60}>
    <node name="lives" size={[520, 70]}>
      <Widget top={24} horizontalCenter={40} />
      <ScreenMatch />
      <Picture name="roleIcon0" size={[60, 60]} x={-230} />
      <Bar name="roleBar" hue="green" progress={1} size={[180, 32]} x={-105} />
      <Bar name="enemyBar" hue="red" progress={1} size={[180, 32]} x={105} />
      <Picture name="enemyIcon0" size={[60, 60]} x={230} />
    </node>
    {marker('role')}
    {marker('enemy')}
    <node name="buttons" size={[100, 100]} active={false}>
      <Widget right={24} bottom={24} />
      <IconButton image="img/kit/search" size={[90, 90]} click={{ handler: 'onBtn', data: 'Lock' }} />
      <IconButton
        name="knife"
        image="img/ModeBackpackHero/dagger"
        active={false}
        click={{ handler: 'onBtn', data: 'bulletIndex' }}
      />
    </node>
    <node name="roles" active={false}>
      <CheckBox text="切换角色" check={{ handler: 'onClickToggle', data: '30000' }} />
    </node>
  </LevelOverlay>
);
