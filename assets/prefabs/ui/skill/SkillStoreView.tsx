/*
 * Builds the skill list popup, a scrolling grid that refers to its cell prefab by path. Three
 * cells of 176 with two gaps of 12 take 552 of the 560 width.
 */
import { SkillStoreView } from '#game/module/fight/skill/view/SkillStoreView';
import { CloseButton, Panel, Popup, ScrollGrid } from '#kit';

export default (
  <Popup name="SkillStoreView" view={<SkillStoreView />}>
    <Panel title="技能" size={[620, 860]}>
      <ScrollGrid
        name="skillScroll"
        cell="ui/skill/SkillUIDescItem"
        cellsPerLine={3}
        gap={[12, 12]}
        size={[560, 740]}
        y={-26}
      />
      <CloseButton x={290} y={420} />
    </Panel>
  </Popup>
);
