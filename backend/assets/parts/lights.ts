/*
 * Holds the palettes that scenes are painted with, each a complete Light, so a scene changes its
 * hour by taking another one. Write colours as # and six hex digits: the mist is mixed by reading
 * the digits in pairs, which a short form or a colour name would break.
 */
import type { Light } from './canvas.ts';

/**
 * The mist of the haze ridge is half haze, half horizon: #e59a70 and #ffe3b3 give #f2bf92.
 */
export const sunset: Light = {
  sky: ['#e9825a', '#f8b273', '#ffe3b3'],
  sun: '#fff4d6',
  glow: '#ffd9a0',
  water: ['#f5b27c', '#7c3350'],
  haze: '#e59a70',
  far: '#c7645a',
  mid: '#8f3f57',
  near: '#5a2848',
  ground: '#341a33',
};

export const sea: Light = {
  sky: ['#74c0d6', '#b5e0ea', '#f1faf6'],
  sun: '#ffffff',
  glow: '#f4fbf7',
  water: ['#8fdad6', '#14708a'],
  haze: '#a5d3da',
  far: '#65adbd',
  mid: '#2f8298',
  near: '#155f74',
  ground: '#0a3d50',
};

export const forest: Light = {
  sky: ['#9fd2ae', '#d0eac9', '#fafadf'],
  sun: '#fffbe3',
  glow: '#fbf6d6',
  water: ['#cfe9d2', '#2f7d59'],
  haze: '#b9dbad',
  far: '#7dba7e',
  mid: '#439559',
  near: '#1f6a3d',
  ground: '#0c4026',
};

export const savanna: Light = {
  sky: ['#f0bb76', '#fadbaa', '#fff5df'],
  sun: '#fffaf0',
  glow: '#fff3da',
  water: ['#bfe5dc', '#23808c'],
  haze: '#ecc996',
  far: '#d39f5f',
  mid: '#a86e34',
  near: '#74461f',
  ground: '#452611',
};

export const dawn: Light = {
  sky: ['#ef9f8b', '#f9cdb0', '#fff3df'],
  sun: '#fffaf0',
  glow: '#fff0d6',
  water: ['#f9d5bb', '#3f717b'],
  haze: '#e3b7a6',
  far: '#a89c9d',
  mid: '#5f8488',
  near: '#2f5f69',
  ground: '#133842',
};

export const dusk: Light = {
  sky: ['#0f4a56', '#3f8f8d', '#fbcb98'],
  sun: '#ffe9c2',
  glow: '#ffdc9c',
  water: ['#e0b98f', '#0f4450'],
  haze: '#6da39a',
  far: '#2f787b',
  mid: '#195a62',
  near: '#0d3f49',
  ground: '#06242c',
};
