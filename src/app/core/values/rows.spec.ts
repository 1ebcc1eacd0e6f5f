import { changedRow, rowKey, withoutRow } from './rows';

it('a row is the same one however it was changed, and goes alone when it is taken away twice', () => {
  const opened = [{ name: '' }, { name: '' }, { name: 'Third' }];
  // Two letters, and two taps, before the screen has followed.
  const typed = changedRow(changedRow(opened, opened[0], { name: 'F' }), opened[0], { name: 'Fi' });
  expect(typed).toEqual([{ name: 'Fi' }, { name: '' }, { name: 'Third' }]);
  expect(typed.map(rowKey)).toEqual(opened.map(rowKey));
  expect(withoutRow(withoutRow(typed, opened[0]), typed[0])).toEqual([{ name: '' }, { name: 'Third' }]);
});
