import { TouchBlocker } from '#engine';
import { M33_TestBox } from '#game/module/ModeChains/view/M33_TestBox';
import { Button, CloseButton, Picture, TextField } from '#kit';

const PATH_EDITOR_BUTTONS = [
  ['增加点', 'AddPoint'],
  ['删除点', 'SubPoint'],
  ['加一条龙', 'AddNewChains'],
  ['生成', 'Reset'],
  ['导出', 'Export'],
];

/** A dragon path editor for testers. It is as large as the area that the fight displays. */
export default (
  <node name="M33_TestBox" size={[1070, 1900]}>
    <M33_TestBox />
    <node name="bg" zIndex={1}>
      <node name="bottonUI" y={-780} scale={1.3}>
        <TextField name="EidtBox" placeholder="输入指定路径" size={[700, 80]} x={-45} />
        <CloseButton x={360} click={{ handler: 'onBtn', data: 'Close' }} />
        {PATH_EDITOR_BUTTONS.map(([text, data], i) => (
          <Button
            text={text}
            size={[148, 72]}
            fontSize={26}
            x={156 * (i - 2)}
            y={86}
            click={{ handler: 'onBtn', data }}
          />
        ))}
      </node>
    </node>
    <Picture name="handle" image="img/ModeBackpackHero/role/bg_level" size={[56, 56]} active={false}>
      <TouchBlocker />
    </Picture>
  </node>
);
