import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { ConverterFactory, type ConverterFunction, Locale } from 'opencc-js/cn2t';
import type { Plugin } from 'vite';

const folder = fileURLToPath(new URL('.', import.meta.url));

/** Words for which players in Taiwan have another one. */
const words = Object.entries({
  充值: '儲值',
  保存: '儲存',
  信息: '資訊',
  創建: '建立',
  加載: '載入',
  屏幕: '螢幕',
  搜索: '搜尋',
  數據: '資料',
  文件: '檔案',
  服務器: '伺服器',
  概率: '機率',
  消息: '訊息',
  激活: '啟用',
  添加: '新增',
  登錄: '登入',
  社區: '社群',
  網絡: '網路',
  聯繫客服: '聯絡客服',
  視頻: '影片',
  設置: '設定',
  賬號: '帳號',
  鏈接: '連結',
  默認: '預設',
  衝上岸: '沖上岸',
  人衝退: '人沖退',
  帶自己系: '帶自己繫',
  粘住: '黏住',
  淤青: '瘀青',
  '}天后': '}天後',
  '回覆↑': '恢復↑',
  '回覆↓': '恢復↓',
  片海里: '片海裡',
  與鍾: '與鐘',
  科佈: '科布',
  遊過哪: '游過哪',
  地方遊動: '地方游動',
  倒著遊: '倒著游',
  懶得遊: '懶得游',
  玩傢俬聊: '玩家私聊',
  併為: '並為',
  永恒: '永恆',
  好消息: '好消息',
  巖: '岩',
  絃: '弦',
  募周: '募週',
  技周: '技週',
  場周獎: '場週獎',
  全周: '全週',
  點贊: '按讚',
  轉賬: '轉帳',
  首充: '首儲',
  // Taiwanese words
  用戶: '使用者',
  最近在線: '最近上線',
  不支持: '不支援',
  郵箱: '信箱',
  帖子: '貼文',
  錄屏: '螢幕錄影',
  桌面快捷方式: '桌面捷徑',
  刷屏: '洗版',
  金槍魚: '鮪魚',
  奶酪: '起司',
  反饋: '回報',
});

let converter: ConverterFunction | undefined;

export function toTraditional(text: string): string {
  converter ??= ConverterFactory(Locale.from.cn!, Locale.to.tw!, [words]);
  return converter(text);
}

function filesOf(language: string): string[] {
  const written = join(folder, language === 'tw' ? 'zh' : language);
  return readdirSync(written)
    .sort()
    .map((name) => join(written, name));
}

/** The English texts have a few words of code before them, which tell the compiler what each text says. */
function readTexts(file: string): Record<string, string> {
  const text = readFileSync(file, 'utf8');
  return JSON.parse(text.slice(text.indexOf('{')));
}

/** All texts of a language: its groups in one table. The traditional Chinese ones are made from the simplified. */
export function readTable(language: string): Record<string, string> {
  const table: Record<string, string> = Object.assign({}, ...filesOf(language).map(readTexts));
  if (language !== 'tw') return table;
  return Object.fromEntries(Object.entries(table).map(([key, text]) => [key, toTraditional(text)]));
}

/** Puts the texts themselves into the modules of tables/, which in Node.js read them from their files. */
export function phraseTables(): Plugin {
  return {
    name: 'phrase-tables',
    // The table that the game starts with would end up among its code otherwise.
    config: () => ({
      build: {
        rolldownOptions: { output: { codeSplitting: { groups: [{ name: 'zh', test: /\/i18n\/tables\/zh\.ts$/ }] } } },
      },
    }),
    load(id) {
      const language = /\/i18n\/tables\/(\w+)\.ts$/.exec(id)?.[1];
      if (!language) return;
      for (const file of filesOf(language)) this.addWatchFile(file);
      return `export default JSON.parse(${JSON.stringify(JSON.stringify(readTable(language)))});`;
    },
  };
}
