import { TestBed } from '@angular/core/testing';
import { AppEvents } from '@core/events/app-events';
import { Navigator } from '@core/navigation/navigator';
import { signedInTestBed } from '../../../../test/core';
import type { ReviewSubordinate } from '../review.records';
import { KpiFeedbackReview } from './kpi-feedback.page';

const [calls, visits] = [
  { kpiId: 1, kpiName: 'Calls' },
  { kpiId: 2, kpiName: 'Visits' },
];

/** Opens "Calls" in the list of both. */
async function open(modal: (http: Awaited<ReturnType<typeof signedInTestBed>>['http']) => Promise<{ flag: true } | undefined>) {
  const { http } = await signedInTestBed();
  http.on('getKpiListForFeedback', { data: JSON.stringify({ kpiDataList: [calls, visits] }) });
  vi.spyOn(TestBed.inject(Navigator), 'openModal').mockImplementation(() => modal(http) as Promise<never>);
  const fixture = TestBed.createComponent(KpiFeedbackReview);
  const page = fixture.nativeElement as HTMLElement;
  page.checkVisibility = () => true;
  fixture.componentRef.setInput('params', { emp: { employeeId: 7, programId: 3, displayName: 'Ann' } as ReviewSubordinate });
  const names = () => [...page.querySelectorAll('li .name')].map(name => name.textContent);
  await vi.waitFor(() => expect(names()).toEqual(['Calls', 'Visits']));
  page.querySelector<HTMLElement>('li button')!.click();
  return names;
}

it('drops a KPI that has its feedback, also when the list was read again meanwhile', async () => {
  const names = await open(async http => {
    TestBed.inject(AppEvents).publish('backAfterAWhile');
    await vi.waitFor(() => expect(http.sent('programId/3')).toHaveLength(2));
    await new Promise(resolve => setTimeout(resolve, 50));
    return { flag: true };
  });
  await vi.waitFor(() => expect(names()).toEqual(['Visits']));
});

it('drops a KPI whose feedback has arrived although no answer came', async () => {
  const names = await open(async http => {
    http.on('getKpiListForFeedback', { data: JSON.stringify({ kpiDataList: [visits] }) });
    return undefined;
  });
  await vi.waitFor(() => expect(names()).toEqual(['Visits']));
});
