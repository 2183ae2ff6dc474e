/*
 * Runs the shared i18n object with its own tables and with built engine nodes. A test changes the
 * language through init and awaits it, since the old texts stay until the new table has arrived.
 * Labels and pictures on the stage are then redrawn by that same call. The last group checks how
 * numbers become keys, which needs no table except for the names of draws.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type Blueprint, build, Label, type Node, RichText, Sprite, stage } from '../../engine';
import { i18n, t } from './i18n';
import { drawRecordText, textKeys } from './keys';
import { LocalizedLabel, setText } from './LocalizedLabel';
import { LocalizedSprite } from './LocalizedSprite';
import type { RowText, TextKey } from './TextKey';

// The i18n object is shared, so this undoes the language a test has left; vitest waits for the
// returned promise.
beforeEach(() => i18n.init('zh'));

describe('lookup', () => {
  it('fills the placeholders that the text has and leaves everything else as written', async () => {
    await i18n.init('en');
    expect(i18n.t('SKILL_TIPS_8')).toBe('Artifact Bonus');
    expect(i18n.t('UI_STANDARD_69', { 1: 'Hell ', 2: 3, 3: 5 })).toBe('Unlock after clearing Hell Stage 3-5');
    expect(i18n.t('UI_STANDARD_69', ['', 3])).toBe('Unlock after clearing Stage 3-%{3}');
    expect(i18n.t('UI_EQUIP_21')).toBe('ATK +%{1}%');
    // "$&" means the match to a plain text replacement.
    expect(t('UI_EQUIP_21', '$&')).toBe('ATK +$&%');
    expect(i18n.t('MMSS_BUFF_MS_203', [5, 7])).toContain('>5%</c> ATK for <color=#428515>7s</c>');
  });

  // An ending follows the nearest number before it, so 3 and 12 each rule their own noun. A value
  // with two letters in a row counts as a name: the 1 in "Wolf(s) 1" leaves "3 stars" plural, and
  // the name keeps its "(s)" because endings are settled before values go in.
  it.each<[key: TextKey, values: (string | number)[], text: string]>([
    ['XSHD_TASK_MS_8', [1, 1], 'Own 1 hero with at least 1 star'],
    ['XSHD_TASK_MS_8', [3, 12], 'Own 3 heroes with at least 12 stars'],
    ['LK_TXTASK_INFO_12', [2], 'Make 2 Shrine Wishes'],
    ['NOVICE_27', [1, 3], 'Ascend 1 hero to 3 stars'],
    ['NOVICE_5', ['Wolf(s) 1', 3], 'Ascend Wolf(s) 1 to 3 stars'],
    ['NOVICE_5', ['Wolf(s) 3', 1], 'Ascend Wolf(s) 3 to 1 star'],
    ['SC_TH_INFO_5', [1], '1 Purchase Only'],
    ['SC_TH_INFO_5', [11], '11 Purchases Only'],
    ['UI_FUNCTION_3', [1], 'Remaining floor: 1'],
    ['lk_rogue_skill_des_1001', [1, 20], 'In the next <color=#428515>1</c> battle ranged heroes'],
  ])('says %s with %j in the right number', async (key, values, text) => {
    await i18n.init('en');
    expect(i18n.t(key, values)).toContain(text);
  });

  it('starts in simplified Chinese and keeps one language at a time', async () => {
    expect(i18n.t('UI_STANDARD_1')).toBe('确定');
    await i18n.init('tw');
    expect(i18n.t('UI_STANDARD_81')).toBe('網路異常，請重新載入');
    // A key whose stored text is empty shows nothing, unlike a key that has no text at all.
    expect([i18n.t('CBL_SZ_INFO_16'), i18n.t('')]).toEqual(['', '']);
    expect(i18n.t('UI_STANDARD_53' as RowText)).toBe('tw.UI_STANDARD_53');
  });

  // The tables are in a Map, so "constructor" finds no inherited property and falls back to
  // English like the others.
  it.each(['id', 'kr', 'constructor'])('shows English to a language without texts (%s)', async (code) => {
    await i18n.init(code);
    expect([i18n.i18nLanguage, i18n.t('UI_STANDARD_1')]).toEqual([code, 'Confirm']);
  });

  it('keeps the language that was asked for last', async () => {
    const changes = [i18n.init('en'), i18n.init('zh')];
    // Neither table has been applied yet, so the old text still shows. When the English one
    // arrives, the wanted language is already "zh" and init drops it.
    expect(i18n.t('UI_STANDARD_1')).toBe('确定');
    await Promise.all(changes);
    expect([i18n.i18nLanguage, i18n.t('UI_STANDARD_1')]).toEqual(['zh', '确定']);
  });
});

describe('texts on the screen', () => {
  const shown: Node[] = [];
  const show = (blueprint: Blueprint) => {
    const { node } = build(blueprint, null);
    stage.root.addChild(node);
    shown.push(node);
    return node;
  };
  afterEach(() => {
    // Taking the nodes out of the list keeps the next test from destroying them again.
    for (const node of shown.splice(0)) node.destroy();
  });

  it('follow a change of language with their values, unless something else was written', async () => {
    const fixed = show(<Label with={<LocalizedLabel textKey="UI_STANDARD_2" />} />).getComponent(Label)!;
    const filled = show(<RichText />).getComponent(RichText)!;
    const own = show(<Label with={<LocalizedLabel textKey="UI_STANDARD_2" />} />).getComponent(Label)!;
    setText(filled, 'UI_HERO_2', 7);
    own.text = 'Tobin';
    expect([fixed.text, filled.text]).toEqual(['取消', '7级']);
    await i18n.init('en');
    expect([fixed.text, filled.text, own.text]).toEqual(['Cancel', 'Level 7', 'Tobin']);
  });

  it('are forgotten with their node', () => {
    const node = show(<Label with={<LocalizedLabel textKey="UI_STANDARD_2" />} />);
    expect(i18n.labels).toContain(node.getComponent(LocalizedLabel));
    node.destroy();
    stage.step(0.02);
    // The set is shared, so zero also means that no label of an earlier test is left.
    expect(i18n.labels.size).toBe(0);
  });

  it('come with pictures of the same language', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const sprite = show(<Sprite with={<LocalizedSprite textKey="logo" />} />).getComponent(Sprite)!;
    expect(sprite.picture).toBe('images/i18n/zh/logo');
    await i18n.init('en');
    expect(sprite.picture).toBe('images/i18n/en/logo');
  });
});

describe('keys found by a number', () => {
  // The same run of keys can start at 0 or 1: artifact quality 4 is 21 + 4 = 25, but rune quality
  // 3 is 21 + 2 = 23. Difficulty has six keys, so 7 gives the empty key.
  it.each([
    [textKeys.artifactQuality(0), 'DW_NAME_21'],
    [textKeys.artifactQuality(4), 'DW_NAME_25'],
    [textKeys.runeQuality(3), 'DW_NAME_23'],
    [textKeys.gvgRound(1), 'ZCDB_MAP_INFO_2'],
    [textKeys.difficulty(1), 'ZXRW_INFO_2'],
    [textKeys.difficulty(7), ''],
    [textKeys.statueGroup(5), 'DX__INFO_19'],
  ])('%s', (key, expected) => {
    expect(key).toBe(expected);
  });

  it('names draws', async () => {
    await i18n.init('en');
    // "artifact3" takes the shrine at index 2, and its name gets a blank before the word for a
    // wish.
    expect([drawRecordText('artifact3'), drawRecordText('limitExch')]).toEqual([
      'Radiance Wish',
      'Redeem Limited Points',
    ]);
  });
});
