/*
 * Builds the gift code popup: a titled panel with a ticket picture over a glow, one claim button
 * that names the onClaim handler, and a close button.
 */
import { RecommendCodeView } from '#game/module/activity/RecommendCodeView';
import { Button, CloseButton, Panel, PanelText, Picture, Popup } from '#kit';

export default (
  <Popup name="RecommendCodeView" view={<RecommendCodeView />}>
    <Panel title="屠龙者礼包" size={[600, 560]}>
      <Picture image="img/kit/glow" size={[360, 360]} y={76} />
      <Picture image="img/lobby/icon_adcard" size={[180, 180]} y={80} />
      <PanelText text="可获得1~10张免广告券" fontSize={28} y={-80} size={[500, 40]} />
      <Button name="btn_get" text="领取" y={-186} click={{ handler: 'onClaim' }} />
      <CloseButton x={280} y={262} />
    </Panel>
  </Popup>
);
