/*
 * Builds one skeleton whose acts drift over a landscape: gulls, dust, embers, snow and three
 * colours of wandering lights. An act holds a length in seconds and its specks, and a speck pairs
 * an SVG picture with a function from the share of its life, 0 to 1, to its look at that moment.
 * Scattered places and sizes come from the speck's index and a salt, so no state or real
 * randomness is involved. In a look y grows upwards, while inside the SVG pictures it grows
 * downwards.
 */
import type { Recipe } from '../pipeline/recipe';
import { type Act, fade, type Look, makeEffect, many } from '../rig/effect';
import { glow } from '../rig/ink';

const { sin, cos, PI } = Math;
/**
 * One turn in radians. The sways below use whole multiples of it, so a sway ends where it began.
 */
const full = 2 * PI;

/** A number between 0 and 1 that looks thrown, the same for the same speck in each build. */
const thrown = (i: number, salt: number): number => Math.abs(sin(i * 12.9898 + salt * 78.233) * 43758.5453) % 1;
/**
 * The result can equal from but stays short of to. Each use has its own salt, or the place and
 * size of a speck would rise and fall together.
 */
const between = (i: number, salt: number, from: number, to: number) => from + (to - from) * thrown(i, salt);

const wings = (color: string) =>
  `<path d="M-26 2 Q-16 -15 0 2 Q16 -15 26 2 Q15 -7 0 7 Q-15 -7 -26 2Z" fill="${color}" stroke="#4a4468" stroke-opacity=".35" stroke-width="2"/>`;

const gulls: Act = {
  seconds: 22,
  specks: many(5, (i) => ({
    svg: wings('#ffffff'),
    // Nine sine waves under abs give 18 wing beats in a crossing, with tall between 0.35 and 1.1.
    life: (share): Look => ({
      x: -470 + share * 940,
      y: between(i, 1, 210, 470) + sin(share * full * 2 + i) * 26,
      size: between(i, 2, 0.5, 1.05),
      tall: 0.35 + 0.75 * Math.abs(sin(share * full * 9 + i)) ** 0.7,
      alpha: 0.95,
    }),
  })),
};

/** Lights that wander about and go dim and bright. */
const fireflies = (color: string): Act => ({
  seconds: 14,
  specks: many(16, (i) => ({
    svg: `${glow(0, 0, 22, color)}<circle r="3.5" fill="#fffbe0"/>`,
    glows: true,
    // The blinking factor runs from 0.1 to 1, so it never turns alpha negative.
    life: (share): Look => ({
      x: between(i, 3, -360, 360) + sin(share * full + i) * 46,
      y: between(i, 4, -120, 330) + cos(share * full * 2 + i * 2) * 34,
      size: between(i, 5, 0.55, 1.25),
      alpha: fade(share, 0.25, 0.3) * (0.55 + 0.45 * sin(share * full * 4 + i)),
    }),
  })),
});

const dust: Act = {
  seconds: 7,
  specks: many(18, (i) => ({
    svg: '<ellipse rx="11" ry="2.6" fill="#ffe6b0" fill-opacity=".85"/>',
    life: (share): Look => ({
      x: 430 - share * 860,
      y: between(i, 6, -150, 300) + sin(share * full + i * 3) * 18,
      size: between(i, 7, 0.5, 1.3),
      alpha: fade(share, 0.15, 0.2) * 0.7,
    }),
  })),
};

const embers: Act = {
  seconds: 9,
  specks: many(18, (i) => ({
    svg: `${glow(0, 0, 16, '#ff8a3c')}<circle r="3.4" fill="#ffe08a"/>`,
    glows: true,
    // Starts at -190 and climbs 520 to 780, shrinking to half its size on the way.
    life: (share): Look => ({
      x: between(i, 8, -370, 370) + sin(share * full * 2 + i) * 24,
      y: -190 + share * between(i, 9, 520, 780),
      size: between(i, 10, 0.5, 1.2) * (1 - share * 0.5),
      alpha: fade(share, 0.1, 0.5),
    }),
  })),
};

const snow: Act = {
  seconds: 12,
  specks: many(26, (i) => ({
    svg: '<circle r="6" fill="#ffffff"/>',
    life: (share): Look => ({
      x: between(i, 11, -340, 440) - share * 90 + sin(share * full * 2 + i) * 20,
      y: 820 - share * 1080,
      size: between(i, 12, 0.4, 1.15),
      alpha: fade(share, 0.05, 0.12) * 0.9,
    }),
  })),
};

/** What moves in the air over the hub's landscapes. */
const recipe: Recipe = function* () {
  yield makeEffect('spine/windows/main/air', {
    gulls,
    dust,
    embers,
    snow,
    fireflies: fireflies('#d8ff7a'),
    wisps: fireflies('#9affd8'),
    moths: fireflies('#ffdf9a'),
  });
};
export default recipe;
