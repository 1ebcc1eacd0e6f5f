import { addIcons } from './icons';

it('names an icon that nobody has added, and draws it once somebody does', () => {
  const complain = vi.spyOn(console, 'error').mockReturnValue();
  const icons = [1, 2].map(() => document.createElement('ion-icon'));
  icons.forEach(icon => icon.setAttribute('name', 'late-bird'));
  document.body.append(...icons);
  expect(complain.mock.calls).toEqual([[expect.stringContaining('"late-bird"')]]);
  addIcons({ lateBird: 'data:image/svg+xml;utf8,<svg></svg>' });
  expect(icons.map(icon => icon.children.length)).toEqual([1, 1]);
});
