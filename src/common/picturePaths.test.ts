/*
 * Checks which picture a head leads to: a plain id gives a local one, a web address is kept only
 * over https and from a listed host or its subdomain.
 */
import { expect, it } from 'vitest';
import { settings } from '../base/settings';
import { paths } from './picturePaths';

it.each([
  ['', 'images/commonHead/head0'],
  [203, 'images/commonHead/head203'],
  ['../x', 'images/commonHead/head0'],
  ['https://heads.example/a.png', 'https://heads.example/a.png'],
  ['https://eu.heads.example/a.png', 'https://eu.heads.example/a.png'],
  ['http://heads.example/a.png', 'images/commonHead/head101'],
  ['https://badheads.example/a.png', 'images/commonHead/head101'],
  ['https://heads.example@stranger.example/a.png', 'images/commonHead/head101'],
  ['https://stranger.example/heads.example/', 'images/commonHead/head101'],
])('shows for the head %j the picture %s', (head, picture) => {
  // May be set this late because the list is read on each call, not on import.
  settings.VITE_PICTURE_HOSTS = 'heads.example other.example';
  expect(paths.getHeadImg(head)).toBe(picture);
});
