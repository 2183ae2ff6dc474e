/**
 * Every text key, by group. A group is one file for each language: en/<group>.json and zh/<group>.json, flat objects from
 * key to text, in the order of this list. The traditional Chinese texts are converted from the simplified ones.
 *
 * Numbers are written as ranges: "1-3 7" is 1, 2, 3 and 7; "101-102_1-2" is 101_1, 101_2, 102_1 and 102_2.
 */
export interface Family {
  /** A key is the stem with a number behind it, or the stem alone. */
  stem: string;
  /**
   * Left out, the family is one key, the stem itself. An empty string is something else: it yields
   * no key at all. A stem that exists both alone and with numbers needs two entries, as SQ_NAME_
   * has in the roster group. Leading zeros count: "01-05" makes Rank_Grade_01, not Rank_Grade_1.
   */
  numbers?: string;
  /** The values that a text takes (%{1} and so on) and the numbers of the texts that take them. */
  values?: Record<string, string>;
  /** Texts that are shown as rich text. On the others a tag would be read out. */
  markup?: string;
  /** Texts that are meant to be empty. */
  empty?: string;
}

/** How many values each of a hero's ten skill descriptions takes. */
const skillValueCounts: Record<number, string> = {
  101: '1233132022',
  102: '2010211110',
  103: '1422132111',
  104: '3211221133',
  105: '2113201222',
  106: '2322221111',
  107: '2213121222',
  108: '2212221113',
  109: '3113130103',
  110: '2212231131',
  111: '0119222220',
  112: '3222121212',
  113: '3313231234',
  114: '3412222111',
  115: '4320223024',
  116: '2313231534',
  201: '2211121011',
  202: '3313121121',
  203: '0711231122',
  204: '4214211111',
  205: '0410222101',
  206: '3010121230',
  207: '2322222332',
  208: '1122211123',
  209: '2422222113',
  210: '2213221332',
  211: '7617201128',
  301: '1327221222',
  302: '2312212022',
  303: '2213202111',
  304: '3325201220',
  305: '2213220222',
  306: '3324212121',
  307: '4312221111',
  308: '2212121213',
  309: '2213232321',
  310: '2312215232',
  311: '4313221242',
  401: '1323221133',
  402: '4123211122',
  403: '2120120021',
  404: '4312222312',
  405: '2412212221',
  406: '4412131111',
  407: '1415131121',
  408: '2533112230',
  409: '2223212223',
  410: '2333211485',
  601: '0000',
};

/**
 * These two texts skip a value, which a plain count cannot say: 116_9 takes the first and third,
 * 409_10 the second and third. Their digit in the table above is 3, the highest number they use,
 * and the loop passes over it.
 */
const skillValues: Record<string, string> = { '1 3': '116_9', '2-3': '409_10' };
// Turns the digit strings round, from counts by skill to skills by count, which is the shape that
// a family's values have.
for (const [hero, counts] of Object.entries(skillValueCounts)) {
  // One character is one skill, so a count cannot exceed 9. The string may be shorter than ten:
  // 601 has four digits for its four texts.
  [...counts].forEach((count, i) => {
    // Skills are numbered from 1 and the index from 0. The second digit of 103 is 4, so 103_2
    // takes four values.
    const text = `${hero}_${i + 1}`;
    // A text with no values needs no entry, since rulesOf starts each key with an empty list. The
    // two exceptions must be left out here: "1-3" is added to the object after their own entries,
    // and rulesOf lets the later entry win, so they would end up with 1, 2 and 3.
    if (count === '0' || text === '116_9' || text === '409_10') return;
    // Texts with the same count gather in one list with spaces between them. The first gets a
    // space in front, which expandNumbers drops. From hero 101, whose digits begin 1233, come
    // 101_1 under "1-1", 101_2 under "1-2", and 101_3 and 101_4 under "1-3".
    skillValues[`1-${count}`] = `${skillValues[`1-${count}`] ?? ''} ${text}`;
  });
}

/**
 * The order of families, and of the ranges within one, is the order in which rulesOf returns the
 * keys; that is why GUILD_115 stands behind GUILD_197. Numbers under values must also occur in the
 * family's numbers, or rulesOf throws, whereas a stray number under markup or empty has no effect.
 * Stems are case-sensitive: lk_rogue_main_tips_ and LK_ROGUE_MAIN_TIPS_ are separate families with
 * separate keys.
 */
export const catalogue: Record<string, Family[]> = {
  common: [
    {
      stem: 'UI_STANDARD_',
      numbers: '1-50 54-92',
      values: { 1: '14 32 66 72 76 82 85', '1-2': '21 23 49', '1-3': '69' },
    },
    { stem: 'TIPS_', numbers: '1-14' },
    { stem: 'ERROR_', numbers: '1-2' },
    { stem: 'client_err_tip', numbers: '1-2' },
    { stem: 'COMMON_GUIDING' },
    { stem: 'COMMON_LOADING' },
    { stem: 'COMMON_LOADING_VIDEO' },
    { stem: 'ZBKSSJ_', numbers: '1' },
  ],
  start: [
    { stem: 'UPDATE_ANALYSIS' },
    { stem: 'UPDATE_DESC' },
    { stem: 'UPDATE_DOWNLOADING', values: { '1-2': 'all' } },
    { stem: 'UPDATE_LOAD_FAILED' },
    { stem: 'UPDATE_TITLE' },
    { stem: 'LOADING_', numbers: '2-6' },
    { stem: 'LOADING_SET_', numbers: '1-4' },
    { stem: 'pay', numbers: '1-2' },
    { stem: 'logout' },
    { stem: 'setting_account' },
    { stem: 'SETTING_EXIT', numbers: '1-2' },
  ],
  battle: [
    { stem: 'HERO_ATTRIBUTE_', numbers: '1-51' },
    { stem: 'HERO_ATTRIBUTE_MS_', numbers: '4-9 11-17 19-29 31 43-46 50-51' },
    { stem: 'HERO_BUFF_', numbers: '1-34' },
    { stem: 'HERO_DEBUFF_', numbers: '1-35' },
    { stem: 'SKILL_TIPS_', numbers: '1-8' },
  ],
  story: [
    { stem: 'JQYD_', numbers: '1-14' },
    { stem: 'hw_comic_guide_', numbers: '1-14' },
  ],
  hub: [
    { stem: 'UI_MAIN_', numbers: '1-14', values: { 1: '10 14', '1-2': '9' } },
    { stem: 'UI_MAP_', numbers: '1-10' },
    { stem: 'UI_CHAPTER_', numbers: '1-10' },
    { stem: 'ZXRW_INFO_', numbers: '1-7', empty: '2' },
    { stem: 'XL_HOOK_', numbers: '1-10', values: { 1: '3 9-10' }, markup: '8' },
    { stem: 'NOVICE_', numbers: '1-27', values: { 1: '3-4 7-13 15-23 25-26', '1-2': '2 5-6 14 24 27', '1-3': '1' } },
  ],
  tutorial: [
    { stem: 'GUIDE_ROLE_', numbers: '1' },
    { stem: 'GUIDE_TALK_', numbers: '1-30', markup: '1 3 8-10 12-15 17-18 20-21 24-30' },
    { stem: 'GUIDE_TIP_', numbers: '1-30' },
    { stem: 'PLOT_TALK_', numbers: '1-14' },
  ],
  heroes: [
    {
      stem: 'UI_HERO_',
      numbers: '1-43',
      values: { 1: '2 10 14-15 24', '1-2': '20 31', '1-3': '21 26-27' },
      markup: '16-17 21 24 31',
    },
    { stem: 'HERO_LABEL_', numbers: '1-7' },
    { stem: 'YXTH_', numbers: '1-7', markup: '2' },
    { stem: 'UI_EQUIP_', numbers: '1-16 21-45', values: { 1: '21-45' } },
  ],
  glyphs: [
    { stem: 'DW_NAME_', numbers: '1-25' },
    { stem: 'DW_INFO_', numbers: '1-39', values: { 1: '10 24 36', '1-2': '7-9' } },
    { stem: 'DW_XL_INFO_', numbers: '1-5' },
    { stem: 'DW_CZ_GJ_', numbers: '1-10' },
    { stem: 'DW_CZ_NL_', numbers: '1-8' },
    { stem: 'DW_CZ_SC_', numbers: '1-10' },
    { stem: 'DW_CZ_XG_', numbers: '1-11' },
    { stem: 'DW_MS_GJ_', numbers: '1-10' },
    { stem: 'DW_MS_NL_', numbers: '1-8' },
    { stem: 'DW_MS_SC_', numbers: '1-10' },
    { stem: 'DW_MS_XG_', numbers: '1-11' },
  ],
  recruit: [
    {
      stem: 'UI_SUMMON_',
      numbers: '1-59',
      values: { 1: '6 8 27 53', '1-2': '26 44', '1-6': '16-17', '1-7': '33' },
      markup: '8 16-17 20 26-28 33',
    },
    { stem: 'XYD_', numbers: '1-12', values: { 1: '2', '1-2': '3' }, markup: '10' },
  ],
  artifacts: [
    { stem: 'SQ_FRAG_NAME', values: { 1: 'all' } },
    { stem: 'artifactPray' },
    { stem: 'SG_NAME_', numbers: '1-14' },
    { stem: 'SG_AT_NAME_', numbers: '1-48' },
    { stem: 'SG_AT_MS_', numbers: '1-46' },
    { stem: 'SG_ITEM_', numbers: '1-8' },
    { stem: 'SG_ITEM_INFO_', numbers: '1-10', values: { 1: '5-6 9' } },
    { stem: 'SG_UI_INFO_', numbers: '1-15', values: { '1-2': '9', '1-3': '3 14' }, markup: '3 9 14' },
    { stem: 'SG_ZM_INFO_', numbers: '1-21', values: { 1: '12', '1-6': '9', '1-25': '8' }, markup: '8-9' },
  ],
  arena: [
    {
      stem: 'JJC_INFO_',
      numbers: '1-51',
      values: { 1: '2 14-15 20-21 38-41 43', '1-2': '49', '1-4': '25' },
      markup: '21 43 49',
      empty: '18',
    },
    { stem: 'RANK_INFO_', numbers: '01-23' },
    { stem: 'Rank_Grade_', numbers: '01-05' },
    { stem: 'Rank_Name' },
  ],
  modes: [
    {
      stem: 'UI_FUNCTION_',
      numbers: '1-75 78-105 107-153',
      values: {
        1: '2-4 13-15 17 23 27 34 36 42 44 51 54 57 60 63 109-111 113 117 121 125 129 133 137',
        '1-2': '50 53 56 59 62 65 73 112 114-116 118-120 122-124 126-128 130-132 134-136 141',
        '1-3': '67 69 71 75 142-144',
      },
      markup: '23 50 53 56 59 62 65 67 69 71 73 75 113-136 141-144',
    },
  ],
  sanctum: [
    { stem: 'MMSS_INFO_', numbers: '1-31', values: { 1: '3 15 26 31' }, markup: '3' },
    { stem: 'MMSS_MAP_', numbers: '1-3' },
    { stem: 'MMSS_SCOIN_', numbers: '1-2' },
    { stem: 'MMCS_BUFF_MC_', numbers: '101-108 201-207 301-306' },
    {
      stem: 'MMSS_BUFF_MS_',
      numbers: '101-108 201-207 301-306',
      values: { 1: '101-105 107-108 204-205 301 306', '1-2': '203 303-304', '1-3': '201 207 305', '1-4': '202 302' },
      markup: '101-105 107-108 201-207 301-306',
      empty: '106',
    },
    { stem: 'MMSS_CJ_MS_', numbers: '101-115 201-214 301-314', values: { 1: 'all' } },
  ],
  items: [{ stem: 'ITEM_INFO_', numbers: '1-157', values: { 1: '24 26 28' } }],
  roster: [
    { stem: 'HERO_NAME_', numbers: '101-116 201-211 301-311 401-410 601-605 10001-10010' },
    { stem: 'HERO_DESCRIBE_', numbers: '1-3', values: { 1: 'all' } },
    { stem: 'SQ_NAME_' },
    { stem: 'SQ_NAME_', numbers: '101-116 201-211 301-311 401-410' },
    {
      stem: 'SKILL_MC_',
      numbers:
        '101-102_1-6 103_1-8 104_1-7 105_1-8 106-108_1-6 109_1-7 110_1-6 111_1-7 112_1-8 113_1-7 114_1-6 115_1-7 116_1-8 201_1-7 202-205_1-6 206-209_1-7 210_1-6 211_1-7 301_1-7 302-304_1-6 305_1-7 306-307_1-6 308-310_1-7 311_1-6 401-402_1-7 403-404_1-6 405_1-7 406-407_1-6 408-409_1-7 410_1-6 601_1-4 888 999',
    },
    {
      stem: 'SKILL_XS_',
      numbers:
        '101-103_1-3 104-105_1-2 106-107_1-3 108-109_1-2 110_1 111_1-3 112_1-2 113_1-4 114_1-3 115_1-4 116_1-3 201-203_1-2 204-206_1-3 207_1-2 208_1-3 209_1-5 210-211_1-4 301_1-4 302-303_1-3 304_1-2 305_1-3 306-307_1-2 308_1 309-310_1-3 311_1-2 401_1-2 402_1-4 403-408_1-2 409-410_1-3',
    },
    {
      stem: 'SKILL_MS_',
      numbers: '101-116_1-10 201-211_1-10 301-311_1-10 401-410_1-10 601_1-4',
      values: skillValues,
      markup: '101-116_1-10 201-211_1-10 301-311_1-10 401-410_1-10 601_2',
    },
  ],
  platform: [
    { stem: 'hw_vorn_house', numbers: '1-48', values: { 1: '34 36' } },
    { stem: 'CLUB_UI_', numbers: '1-9 10-13' },
    { stem: 'CLUB_TASK_', numbers: '1-3', values: { 1: '3' } },
    { stem: 'ZFB_ZS_', numbers: '1-6' },
    { stem: 'HOST_TIP_', numbers: '1-23' },
  ],
  guild: [
    {
      stem: 'GUILD_',
      numbers: '1-84 86-114 116-117 119-138 140-143 145-179 181-197 115 198',
      values: {
        1: '5 10 38-41 60 68 73 97-100 107 114 120 142-143 149-150 162 165 169',
        '1-2': '101-102 164 179 184',
        '1-3': '154 160-161 167-168 170',
      },
      markup: '47 97-102 149-150 154 161-162 164-170 184 186',
    },
    { stem: 'BEAST_', numbers: '602-605_1-4' },
    { stem: 'hw_guild_', numbers: '1' },
    { stem: 'hw_skill_', numbers: '1' },
  ],
  tournament: [
    { stem: 'ZCDB_ATTACK_BUTTON_', numbers: '1' },
    { stem: 'ZCDB_ATTACK_INTO_', numbers: '1-4' },
    { stem: 'ZCDB_BATTLE_BUTTON_', numbers: '1-4' },
    { stem: 'ZCDB_BATTLE_INFO_', numbers: '1-9', values: { 1: '1 3-4 9' } },
    { stem: 'ZCDB_BATTLE_TIPS_', numbers: '1-5' },
    { stem: 'ZCDB_CONTRIBUTION_INFO_', numbers: '1-2', values: { 1: '2' } },
    { stem: 'ZCDB_ENTER_INFO_', numbers: '1-14', values: { 1: '1-2 4-5 8 10 12 14' } },
    { stem: 'ZCDB_INFO' },
    { stem: 'ZCDB_LOG_INFO_', numbers: '1-6', values: { '1-4': '1 5-6' }, markup: '1 5-6' },
    { stem: 'ZCDB_MAP_INFO_', numbers: '1-9', values: { 1: '6' } },
    { stem: 'ZCDB_NAME' },
    { stem: 'ZCDB_REWARD_INFO_', numbers: '1-4', values: { 1: '3' } },
    { stem: 'ZCDB_WAIT_BUTTON_', numbers: '1-2' },
    { stem: 'ZCDB_WAIT_INFO_', numbers: '1-22', values: { 1: '9', '1-3': '2 19' }, markup: '2 19' },
    { stem: 'ZCDB_WAIT_TIPS_', numbers: '1-3' },
    { stem: 'ZCDB_WE_INFO_', numbers: '1-5' },
  ],
  social: [
    { stem: 'CBL_SZ_INFO_', numbers: '1-28', values: { 1: '3 21 23 25-26' }, empty: '16' },
    { stem: 'UI_CHAT_', numbers: '1-13' },
    { stem: 'UI_FRIEND_', numbers: '1-21', values: { '1-2': '2' } },
    { stem: 'UI_SETTING_', numbers: '1-3 5-10' },
    { stem: 'SETTING_LANG' },
    { stem: 'hw_setting_', numbers: '1' },
    { stem: 'hw_open_server', numbers: '1-3' },
    { stem: 'TASK_INFO_', numbers: '1-8' },
    { stem: 'TASK_DESC_', numbers: '1-12 16-22', values: { 1: 'all' }, markup: '1-5 7-12 16-21' },
    { stem: 'REPORT_', numbers: '1-5' },
    { stem: 'AGREE_INFO_', numbers: '1-5', markup: '2' },
    { stem: 'AGE_INFO_', numbers: '1' },
  ],
  shops: [
    { stem: 'SC_GZ_INFO_', numbers: '1-7', values: { 1: '3 7' } },
    { stem: 'SC_GZ_MS_', numbers: '1-19', values: { 1: '1-12 16-17' }, markup: 'all' },
    { stem: 'SC_INFO_', numbers: '1' },
    { stem: 'SC_TH_INFO_', numbers: '1-5', values: { 1: '4-5' } },
    { stem: 'SC_TH_MS_', numbers: '1-7' },
    { stem: 'SC_XSLB_', numbers: '1-6', markup: '1-2 5-6' },
    { stem: 'SC_XZSD_INFO_', numbers: '1' },
    { stem: 'SC_ZL_INFO_', numbers: '1-20', markup: '6' },
    { stem: 'SC_ZS_INFO_', numbers: '1-12', values: { 1: '4-5' } },
    { stem: 'SC_ZSSD_INFO_', numbers: '1-8', values: { 1: '7' } },
    { stem: 'HW_SC_GZ_INFO_', numbers: '1' },
    { stem: 'HW_SC_TH_INFO_', numbers: '1' },
    { stem: 'HW_SC_ZL_INFO_', numbers: '1' },
    { stem: 'HW_SC_ZS_INFO_', numbers: '1' },
    { stem: 'HW_SC_ZSSD_INFO_', numbers: '1' },
    { stem: 'XZSD_', numbers: '1-11', values: { 1: '7-8 11' }, markup: '11', empty: '6' },
    { stem: 'ZHD_INFO_', numbers: '1-12', values: { 1: '5' } },
    { stem: 'ZHD_MRJX_BOX_', numbers: '1-3' },
    { stem: 'ZHD_MRJX_INFO_', numbers: '1-3' },
    { stem: 'CWK_INFO_', numbers: '1-11', values: { 1: '7 11' }, markup: '2 7' },
    { stem: 'KGG_INFO_', numbers: '1-3', values: { 1: '3' }, markup: '3' },
    { stem: 'SHOP_FUFEI', numbers: '48' },
  ],
  honour: [
    {
      stem: 'LEADER_RANK_',
      numbers: '1-62',
      values: { 1: '20 32-39 49 51 55 57-59', '1-2': '26 53' },
      markup: '32-39 53 57-59',
    },
    {
      stem: 'TJ_',
      numbers: '50001-50010 51001-51009 52001-52007 53001-53008 54001-54007 55001-55009 56001-56008 57001-57009',
    },
    { stem: 'TJ_INFO_', numbers: '1-3' },
  ],
  statue: [
    { stem: 'DX__INFO_', numbers: '1-25', values: { 1: '4 9-10' }, markup: '9-10' },
    { stem: 'DX_SX_MS_', numbers: '101-112', values: { 1: 'all' } },
    { stem: 'DX_XH_INFO_', numbers: '1-53', values: { 1: '32 42' } },
    { stem: 'DX_ZF_MS_', numbers: '101-124', values: { 1: 'all' } },
  ],
  fishing: [
    {
      stem: 'DIAOYU_',
      numbers: '1-47 49-177',
      values: { 1: '54-57 59-60 85 100 109 113-122 129 132 162-163 174', '1-2': '52 58 61-64 88-91 161 164 169-172' },
      markup: '63-64 128 161-164',
    },
    { stem: 'DIAOYU_TIP_', numbers: '1-5' },
    { stem: 'DIAOYU_ZSDD_', numbers: '1-110' },
    { stem: 'DY_QYK_', numbers: '1-24', values: { 1: '23' } },
    { stem: 'TJP_', numbers: '140' },
  ],
  collection: [
    { stem: 'XXY_', numbers: '21001-21035' },
    { stem: 'XXY_M_', numbers: '21001-21035' },
    { stem: 'ZXY_', numbers: '22001-22035' },
    { stem: 'ZXY_M_', numbers: '22001-22035' },
    { stem: 'DXY_', numbers: '23001-23025' },
    { stem: 'DXY_M_', numbers: '23001-23025' },
    { stem: 'SW_', numbers: '24001-24035' },
    { stem: 'SW_M_', numbers: '24001-24035' },
    { stem: 'ZW_', numbers: '25001-25037' },
    { stem: 'ZW_M_', numbers: '25001-25037' },
  ],
  calendar: [
    { stem: 'RECUR_ACTIVITIES_DES_', numbers: '1-2 101-106', values: { 1: 'all' } },
    { stem: 'RECUR_ACTIVITIES_NAME_', numbers: '1-2 101-106' },
    { stem: 'RECUR_ACTIVITIES_RANK_', numbers: '1-4' },
    { stem: 'RECUR_ACTIVITIES_TXT_', numbers: '1-7', values: { 1: '4' } },
    { stem: 'RECUR_ACTIVITIES_WEEK_', numbers: '1-7' },
    { stem: 'thousands_', numbers: '1-17', values: { '1-2': '4' }, markup: '4' },
    { stem: 'XSHD_', numbers: '1-42', values: { 1: '15 30', '1-2': '1 28' }, markup: '7-13 33-37' },
    { stem: 'XSHD_TASK_MS_', numbers: '1-9', values: { 1: '2-7 9', '1-2': '8', '1-3': '1' } },
    { stem: 'JCFL_', numbers: '1-12', values: { 1: '4 11' }, markup: '3 10 12' },
  ],
  festivals: [
    {
      stem: 'activity_dan_info_',
      numbers: '1-13 15-54',
      values: { 1: '11 16 20 43-44', '1-2': '51-52' },
      markup: '49',
    },
    { stem: 'activity_dan_item_', numbers: '1-2' },
    { stem: 'activity_dan_name' },
    { stem: 'CRSD_INFO_', numbers: '1-48', values: { 1: '9-10 15 27 48' }, markup: '21', empty: '2' },
    { stem: 'CRSD_ITEM_INFO_', numbers: '1-18' },
    { stem: 'SPRING_DAY' },
    { stem: 'XS_ZM_', numbers: '1-4' },
  ],
  linkage: [
    { stem: 'LK_HDRK_', numbers: '1-6' },
    { stem: 'LK_LDRK_', numbers: '1-6', values: { 1: '2 4-5', '1-3': '6' } },
    { stem: 'LK_ITEM_INFO_', numbers: '1-8' },
    { stem: 'LK_PT_', numbers: '1-40', values: { 1: '9 15 18 23 39-40' }, markup: '23' },
    { stem: 'LK_TXMS_INFO_', numbers: '1-35 36', values: { 1: '2 9 12-13', '1-2': '8' }, markup: '8' },
    { stem: 'LK_TXTASK_INFO_', numbers: '1-15', values: { 1: 'all' } },
    { stem: 'LK_YXTZ_', numbers: '1-41', values: { 1: '39-41' } },
    { stem: 'LK_ZH_', numbers: '1-15' },
    { stem: 'lk_timeName_', numbers: '1-6' },
  ],
  dig: [
    { stem: 'lk_rogue_blessing_button_', numbers: '1' },
    { stem: 'lk_rogue_blessing_tips_', numbers: '1' },
    { stem: 'lk_rogue_buff_info_', numbers: '1' },
    { stem: 'lk_rogue_buff_tips_', numbers: '1' },
    { stem: 'lk_rogue_buff_title' },
    { stem: 'lk_rogue_difficultyName_', numbers: '1-3' },
    { stem: 'lk_rogue_entry_info_', numbers: '1', values: { 1: 'all' } },
    { stem: 'lk_rogue_entry_tips_', numbers: '1-2' },
    { stem: 'lk_rogue_exit_button_', numbers: '1-2' },
    { stem: 'lk_rogue_exit_info_', numbers: '1', values: { 1: 'all' }, markup: 'all' },
    { stem: 'lk_rogue_info' },
    { stem: 'lk_rogue_main_button_', numbers: '1-3' },
    { stem: 'lk_rogue_main_info_', numbers: '1-8', values: { 1: '2-6' } },
    { stem: 'lk_rogue_main_tips_', numbers: '1-3', values: { 1: '2', '1-3': '3' }, markup: '2-3' },
    { stem: 'lk_rogue_map_info_', numbers: '1-5', values: { 1: '1-2' } },
    { stem: 'lk_rogue_map_tips_', numbers: '1-3' },
    { stem: 'lk_rogue_ranking_info_', numbers: '1-6', values: { 1: '3' } },
    { stem: 'lk_rogue_ranking_tab_', numbers: '1-2' },
    { stem: 'lk_rogue_ranking_title' },
    { stem: 'lk_rogue_settlement_info_', numbers: '1-4' },
    { stem: 'lk_rogue_skill_name_', numbers: '101-117 1001-1004' },
    { stem: 'lk_rogue_strengthen_button_', numbers: '1-2' },
    { stem: 'lk_rogue_strengthen_info_', numbers: '1-2' },
    { stem: 'lk_rogue_strengthen_tips_', numbers: '1-2' },
    { stem: 'lk_rogue_strengthen_title' },
    {
      stem: 'lk_rogue_skill_des_',
      numbers:
        '101-117 1001-1004 101_5 102_5 103_5 104_5 105_5 106_5 107_5 108_5 109_5 110_5 111_5 112_5 113_5 114_5 115_5 116_5 117_5',
      values: {
        1: '101-117',
        '1-2': '1001-1004 104_5 105_5 106_5 108_5 111_5 113_5 115_5 117_5',
        '1-3': '101_5 102_5 103_5 107_5 109_5 110_5 112_5 114_5 116_5',
      },
      markup: 'all',
    },
    { stem: 'LK_ROGUE_MAIN_TIPS_', numbers: '4' },
    { stem: 'LK_ROGUE_SETTLEMENT_INFO_', numbers: '5-7' },
  ],
};

/** "1-3 07 101_1-2" as single numbers: 1, 2, 3, 07, 101_1, 101_2. */
export function expandNumbers(ranges: string): string[] {
  // Dropping empty pieces does two jobs. It lets a list begin with a space, as those in
  // skillValues do, and it makes an empty string mean no numbers. Without it, an empty piece would
  // be read as the number 0, and a family without markup would have "0" in its set. Order is kept,
  // and repeated numbers stay repeated.
  return ranges.split(' ').filter(Boolean).flatMap(expandRange);
}

/**
 * Handles one piece without spaces. Each part between underscores is a range of its own, and the
 * parts are combined so that the leftmost changes slowest: "602-605_1-4" gives sixteen results,
 * from 602_1 to 605_4.
 */
function expandRange(range: string): string[] {
  return range.split('_').reduce<string[]>((fronts, part) => {
    // A part without a hyphen is a range from itself to itself, so "888" takes the same path as
    // "1-14".
    const [first, last = first] = part.split('-') as [string, string?];
    // Both ends belong to the range, hence the 1 added: "101-116" has 16 numbers. A range written
    // backwards has no positive length and gives nothing. Each number is padded to the width of
    // the first one, so "01-23" begins 01, 02, while in "9-10" the longer 10 stays as it is.
    const numbers = Array.from({ length: Number(last) - Number(first) + 1 }, (_, i) =>
      String(Number(first) + i).padStart(first.length, '0'),
    );
    // With no fronts yet, this is the first part and its numbers stand by themselves. After that,
    // each front is joined to each new number: for "110_1-6" the front 110 becomes 110_1 to 110_6.
    return fronts.length ? fronts.flatMap((front) => numbers.map((number) => `${front}_${number}`)) : numbers;
  }, []);
}

/**
 * What one text has to satisfy, put together from the lists of its family. Each key of a group has
 * such a rule, even when it takes no values and is neither rich nor empty.
 */
export interface TextRule {
  /**
   * The numbers of the placeholders themselves, not how many there are: SKILL_MS_116_9 has 1 and 3
   * here, so the length alone would not tell which are used. An empty list means that the text
   * takes none.
   */
  values: number[];
  /**
   * True where tags are allowed because the text is shown as rich text.
   */
  markup: boolean;
  /**
   * True where a blank text is intended and not a gap in the translation.
   */
  empty: boolean;
}

/** What the texts of a group must hold, by key. */
export function rulesOf(group: string): Map<string, TextRule> {
  // A map remembers the order in which keys are added, so the result can also serve as the order
  // of the group's texts. A key that appears in two families would keep its first position but
  // take the rule of the second.
  const rules = new Map<string, TextRule>();
  // The defaults let a family name just what is special about it. The group has to be one of the
  // catalogue's names, since an unknown one throws here instead of giving an empty map.
  for (const { stem, numbers, values = {}, markup = '', empty = '' } of catalogue[group]!) {
    // The single empty string stands for the stem alone: "logout" with nothing behind it is the
    // whole key. The test is for undefined, so an empty string in numbers does not count as left
    // out.
    const all = numbers === undefined ? [''] : expandNumbers(numbers);
    // "all" means all numbers of this same family. For a family without numbers that is the empty
    // string, which no range can express, so UPDATE_DOWNLOADING has to say "all" to give its one
    // text two values. Matching is by string, not by amount: for keys numbered "01-05", a list has
    // to say 01 and not 1.
    const numbersOf = (list: string) => new Set(list === 'all' ? all : expandNumbers(list));
    // Worked out once per family, ahead of the loop over its numbers. A list left out becomes an
    // empty set, so has answers false for each number.
    const [marked, blank] = [numbersOf(markup), numbersOf(empty)];
    // All keys of the family get their rule before any values are handed out, because the loop
    // further down looks the rules up and relies on finding them.
    for (const number of all) {
      // Each rule gets a new array of its own. The empty one stays in place for texts that no
      // entry of values names.
      rules.set(stem + number, { values: [], markup: marked.has(number), empty: blank.has(number) });
    }
    // Here the key is the list of placeholders and the value the list of texts that take them, so
    // "1-2": "21 23 49" reads as texts 21, 23 and 49 taking values 1 and 2.
    for (const [taken, texts] of Object.entries(values)) {
      // The list is replaced, not extended, so a text named in two entries keeps the later one.
      // For lk_rogue_skill_des_, text 101 ends with 1 alone and 101_5 with 1, 2 and 3, as they are
      // different keys. A number that the family does not have finds no rule and throws, which
      // brings a slip in the catalogue to light at once.
      for (const number of numbersOf(texts)) rules.get(stem + number)!.values = expandNumbers(taken).map(Number);
    }
  }
  // Built anew on each call, so a caller that changes the map or a rule in it does not alter the
  // catalogue or the result of another call.
  return rules;
}
