/*
 * Serves the user agreement and the privacy policy as plain text, each in English and Chinese. A
 * request path is taken apart into a document name and a language, the name selects a pair of
 * texts, and the language selects one of the two. A path that doesn't fit gives undefined instead
 * of an error.
 */
import { inLanguage, type Wording } from '../refuse';

/** Stand-ins for the legal texts that a publisher keeps on his own pages. */
const texts: Record<string, Wording> = {
  agree: [
    `User Agreement

1. The operator provides this game. By logging in you confirm that you have read this agreement and accept it.
2. Your account is for you alone. Keep it safe; don't sell or lend it, and don't let a program play for you.
3. Heroes, items and currencies are part of the game. You can use them as long as you keep to this agreement; they can't be exchanged for money.
4. Please be kind to each other. Accounts that advertise, insult others or reveal their data will be muted or suspended.
5. We update and maintain the game from time to time and announce it beforehand.
6. If you have questions about this agreement, contact customer support in the settings.`,
    `用户协议

1. 本游戏由运营方提供。您登录游戏，即表示您已阅读并同意本协议。
2. 账号仅供您本人使用，请妥善保管。请勿出售、出借账号，或以程序代替您进行游戏。
3. 游戏中的英雄、道具和货币是游戏内容的一部分，您在遵守本协议的前提下可以使用它们，不可兑换现金。
4. 请文明交流。发布广告、辱骂他人或泄露他人信息的账号，将被禁言或封停。
5. 我们会不时更新和维护游戏，并提前通过公告告知您。
6. 如对本协议有疑问，请通过设置中的客服与我们联系。`,
  ],
  privacy: [
    `Privacy Policy

1. What we collect: your account ID, name and avatar, the model and system version of your device, and your game records.
2. What for: logging you in and keeping your progress, finding faults, customer support, and keeping the game fair.
3. We don't sell your personal information. Unless the law requires it, nobody else receives it without your consent.
4. We keep it while you play. When you close your account, it is deleted or made anonymous.
5. You can ask customer support at any time to show, correct or delete your information.
6. If you are a minor, please read this policy together with a parent or guardian.`,
    `隐私政策

1. 我们收集的信息：账号标识、昵称和头像、设备型号与系统版本、游戏记录。
2. 使用目的：登录和存档、排查故障、客户服务，以及保障游戏公平。
3. 我们不会出售您的个人信息。除法律要求外，未经您同意不会向第三方提供。
4. 信息在您使用游戏期间保存；账号注销后将被删除或匿名化。
5. 您可以随时通过客服查询、更正或删除您的信息。
6. 未成年人请在监护人陪同下阅读本政策。`,
  ],
};

/** Every folder of them holds the same two. */
export function legalTextAt(path: string): string | undefined {
  // The pattern covers the whole path with its query, so a further parameter or a language such as
  // zh-CN, with its hyphen, doesn't match. No match leaves the name empty; a missing language
  // means Chinese.
  const [, name = '', language = 'zh'] = /^\/legal\/\w+\/(\w+)\.txt(?:\?lang=(\w+))?$/.exec(path) ?? [];
  // Only own keys count. A plain lookup would also find inherited members, for a name such as
  // constructor.
  return Object.hasOwn(texts, name) ? inLanguage(texts[name]!, language) : undefined;
}
