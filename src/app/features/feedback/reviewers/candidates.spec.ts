import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { signedInTestBed } from '../../../../test/core';
import { Candidates } from './candidates';

it('nobody is found where the server answers nothing', async () => {
  const { http } = await signedInTestBed();
  http.on('/competency/', { data: '' });
  const params = signal({ programId: 1, subordinateId: 3 });
  const candidates = TestBed.runInInjectionContext(() => new Candidates(params, () => true));
  for (const category of ['RECENT', 'EXTERNAL'] as const) {
    candidates.category.set(category);
    TestBed.tick();
    await candidates.found.reload();
    expect(candidates.found.value()).toEqual({ all: [] });
  }
});
