import type { GuideRow } from '#game/config/GuideCfg';

const rows: GuideRow[] = [{ id: 1, chapter: 9999, section: 1, desc: ['解锁暂存暴打小僵尸!'] }];
export default rows;
