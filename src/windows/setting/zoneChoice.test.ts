/*
 * Pins the tabs and server lists for 25 servers at 20 per tab, with the player known on server 3.
 */
import { expect, test } from 'vitest';
import { getToggleList, getZoneList, RECOMMENDED } from './zoneChoice';

const answer = { zoneIdx: 25, zoneInfo: [{ zoneId: 3, uid: 7 }] };

test('servers are offered newest first, in ranges that the newest one need not fill', () => {
  expect(getToggleList(answer, 20, 1).map(({ start, end, isCheck }) => [start, end, isCheck])).toEqual([
    [21, 40, true],
    [1, 20, false],
  ]);
  expect(getZoneList(answer, 20, 1).map(({ zoneId, isNew }) => [zoneId, isNew])).toEqual([
    [25, true],
    ...[24, 23, 22, 21].map((zone) => [zone, false]),
  ]);
  // This range runs from 20 down to 1, so the third entry from the end is server 3.
  expect(getZoneList(answer, 20, 0).at(-3)).toEqual({ zoneId: 3, uid: 7, isNew: false });
  expect(getZoneList(answer, 20, RECOMMENDED)).toEqual([
    { zoneId: 25, isNew: true },
    { zoneId: 3, uid: 7 },
  ]);
});
