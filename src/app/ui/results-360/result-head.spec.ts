import { TestBed } from '@angular/core/testing';
import { signedInTestBed } from '../../../test/core';
import { ResultHead } from './result-head';

it.each(['2026-03-01', '2026-03-01T00:00:00', +new Date(2026, 2, 1, 12), '01 Mar 2026'])(
  'writes %s as a day',
  async startDate => {
    await signedInTestBed();
    const fixture = TestBed.createComponent(ResultHead);
    fixture.componentRef.setInput('result', { scorecardId: 1, scorecardName: 'Spring', startDate, endDate: '30-Jun-2026' });
    await fixture.whenStable();
    expect((fixture.nativeElement as HTMLElement).querySelector('p')?.textContent).toMatch(
      /^\s*01 Mar 2026 \S+ 30-Jun-2026\s*$/,
    );
  },
);
