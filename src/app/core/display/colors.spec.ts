import { describe, expect, it } from 'vitest';
import { colorGradient, createGradientColor, hexToRgb, opacity } from './colors';

describe('colours', () => {
  it('move towards white and black, and stay when they cannot be read', () => {
    expect([opacity('#000000', 0.25), opacity('#FFFFFF', -0.08), opacity('grey', 0.5)]).toEqual(['#404040', '#ebebeb', 'grey']);
    expect(createGradientColor('#0d233a')?.stops).toEqual([
      [0, '#4a5a6b'],
      [1, '#0c2035'],
    ]);
    expect(hexToRgb('#fff')).toBeNull();
  });

  it.each<[string, Parameters<typeof colorGradient>, string]>([
    ['one colour starts at white', [5, 0, 10, '#000000'], '#7f7f7f'],
    ['below the median', [1, 0, 10, '#ff0000', '#ffff00', '#00ff00', 2], '#ff7f00'],
    ['at the median', [2, 0, 10, '#ff0000', '#FFFF00', '#00ff00', 2], '#FFFF00'],
    ['above the median', [6, 0, 10, '#ff0000', '#ffff00', '#00ff00', 2], '#7fff00'],
    ['outside rounded limits', [10.4, 0, 10, '#ff0000', '#00ff00'], '#00ff00'],
    ['all values the same', [3, 3, 3, '#ff0000', '#00ff00'], '#ff0000'],
  ])('on a scale: %s', (_, scale, color) => expect(colorGradient(...scale)).toBe(color));
});
