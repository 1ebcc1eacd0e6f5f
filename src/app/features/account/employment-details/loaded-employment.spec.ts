import { TestBed } from '@angular/core/testing';
import { signedInTestBed } from '../../../../test/core';
import { LoadedEmployment } from './loaded-employment';

it('shows the details whether or not they repeat whose they are', async () => {
  const { http } = await signedInTestBed();
  http.on('/employeeDetails/7', { data: '{"employeeId":null,"jobGrade":7,"secSupervisorList":null}' });
  const fixture = TestBed.createComponent(LoadedEmployment);
  fixture.componentRef.setInput('employee', { id: 7, employeeCode: 'A1' });
  await fixture.whenStable();
  await vi.waitFor(() => expect(fixture.nativeElement.textContent).toMatch(/A1.*7/));
});
