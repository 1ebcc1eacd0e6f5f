import { signal } from '@angular/core';
import { changeStored, draftFrom } from './stored-record';

const asForm = ({ name, text }: Record<'name' | 'text', string>) => ({ name: name.trim(), text });

describe('a stored record', () => {
  it('reaches a form, which keeps what was typed and gives only that away', () => {
    const record = signal({ name: 'Bees ', text: 'Find some' });
    const draft = draftFrom(record, asForm);
    draft.update(form => ({ ...form, name: 'Wasps' }));
    record.set({ name: 'Bees', text: 'Find many' });
    expect(draft()).toEqual({ name: 'Wasps', text: 'Find many' });
    expect(draft.over({ name: 'Ants', text: 'Find all' })).toEqual({ name: 'Wasps', text: 'Find all' });
    record.set({ name: 'Wasps', text: 'Find all' });
    expect(draft.over({ name: 'Ants', text: 'Find all' })).toEqual({ name: 'Ants', text: 'Find all' });
  });

  it.each([[null], ['Please sign in to this network'], [{ success: false }]])(
    'is not written when %j was read',
    async answer => {
      const write = vi.fn();
      await expect(changeStored(Promise.resolve(answer), stored => stored, write)).rejects.toThrow();
      expect(write).not.toHaveBeenCalled();
    },
  );
});
