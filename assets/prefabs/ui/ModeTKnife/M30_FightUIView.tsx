import { Widget } from '#engine';
import { M30_FightUIView } from '#game/module/ModeThrowingKnife/view/M30_FightUIView';
import {
  Caption,
  Checkbox,
  DuelLifeBars,
  IconButton,
  LevelOverlay,
  MESSAGE_TOP_MARGIN_WITH_HEADER,
  Picture,
  SlicedPicture,
} from '#kit';

/** Creates a marker that shows the distance to a fighter outside the screen. */
const createDistanceMarker = (duelist: string) => (
  <SlicedPicture name={`${duelist}Marker`} image="img/kit/toast" size={[104, 124]} active={false}>
    <Picture name={`${duelist}Icon1`} size={[76, 76]} y={16} />
    <Caption name={`${duelist}Distance`} fontSize={28} y={-40} size={[96, 36]} />
  </SlicedPicture>
);

export default (
  <LevelOverlay
    name="M30_FightUIView"
    view={<M30_FightUIView />}
    goalText="用飞刀打倒对手"
    hintText="向后拉，松手投掷"
    messageTopMargin={MESSAGE_TOP_MARGIN_WITH_HEADER}
  >
    <DuelLifeBars />
    {createDistanceMarker('role')}
    {createDistanceMarker('enemy')}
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
      <Checkbox text="切换角色" check={{ handler: 'onClickToggle', data: '30000' }} />
    </node>
  </LevelOverlay>
);
