import { addIcons } from './icons';

it('draws an icon that was asked for before its page brought it', () => {
  const draw = () => {
    const icon = document.createElement('ion-icon');
    icon.setAttribute('name', 'late-bird');
    return icon.children.length;
  };
  expect(draw()).toBe(0);
  addIcons({ lateBird: 'data:image/svg+xml;utf8,<svg></svg>' });
  expect([draw(), draw()]).toEqual([1, 1]);
});
