import { HelpLayout, HelpView } from '../../common/HelpView';
import { prefab } from '../../engine';

const paragraphs = [
  '本游戏是一款英雄收集类角色扮演游戏，适合年满 12 周岁及以上的用户使用，建议未成年人在家长监护下使用。',
  '本游戏基于虚构的故事和幻想世界，不会与现实生活相混淆。画面明快，战斗自动进行，玩家通过收集和培养英雄、搭配阵容来推进冒险。',
  '本游戏中有用户实名认证系统。未通过实名认证的用户不可进入游戏；未成年用户仅可在周五、周六、周日和法定节假日每日 20 时至 21 时使用本游戏。',
  '游戏中的昵称和聊天设有文字过滤，请文明交流。发布违规内容的账号将被禁言或封停。',
  '本游戏部分内容需要付费。未满 8 周岁的用户不能付费；8 周岁以上未满 16 周岁的用户，单次充值不得超过 50 元，每月累计不得超过 200 元；16 周岁以上未满 18 周岁的用户，单次充值不得超过 100 元，每月累计不得超过 400 元。',
];

/** For whom the game is made. */
export class AgeView extends HelpView {
  protected text(): string {
    return paragraphs.map((paragraph, i) => `${i + 1}、${paragraph}`).join('\n\n');
  }
}

export default prefab(AgeView, <HelpLayout title="CBL_SZ_INFO_28" height={700} />);
